#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// What the attribution service calls back. It finds the object and these methods by their names.
class AppsFlyerTrackerCallbacks : public Component {
  COMPONENT(AppsFlyerTrackerCallbacks)

 public:
  void didReceiveConversionData(const std::string& data);
  void didReceiveConversionDataWithError(const std::string& error);
  void onAppOpenAttribution(const std::string& data);
  void onAppOpenAttributionFailure(const std::string& error);
  void onInviteLinkGenerated(const std::string& link);
  /// Opens it, if it is an https or a store link.
  void onOpenStoreLinkGenerated(const std::string& link);

 private:
  void Start() override;
};

}  // namespace vexa
