#pragma once

#include <map>
#include <string>

#include "game/app/Singleton.h"

namespace vexa {

/// The way to the attribution service. None of its failures reaches the caller.
class Vornix_Analytics : public Singleton<Vornix_Analytics> {
  COMPONENT(Vornix_Analytics)

 public:
  /// Made at first use.
  static Ref<Vornix_Analytics> Instance();

  /// Once a run.
  void Init(bool debug);
  void LogApsFlyerEvent(const std::string& eventName, const std::map<std::string, std::string>& evnt = {});
};

}  // namespace vexa
