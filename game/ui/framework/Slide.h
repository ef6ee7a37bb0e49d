#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// The base of a page's sub-screens. From its first enable to its end, it runs `OnShow` whenever the page announces
/// itself.
class Slide : public Component {
  COMPONENT(Slide)

 public:
  /// Loads and shows the slide's content.
  virtual void OnShow() {}
  virtual std::string GetSlideName() const { return GetObject().Name(); }
  void UnsubscribePageUpdate();

  // By the alpha of the group on its object, if it has one.
  void ShowSlide();
  void HideSlide();

  void ShowLoadingOverlay();
  void HideLoadingOverlay();

 protected:
  /// A slide that overrides it calls it too.
  void Enable() override;

 private:
  ListenerId subscription = 0;
};

}  // namespace vexa
