#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class ScrollView;
}

namespace vexa {

/// Lets the page background drift with a page's scroll view.
class BackgroundParallax : public Component {
  COMPONENT(BackgroundParallax)

 public:
  /// Follows this view from now on; without one, the background rests at its top.
  void Follow(Ref<ScrollView> view);

 private:
  void Update() override;
  void GlideTo(float position);

  Needed<ScrollView> scroller;

  Ref<ScrollView> followed;
  std::optional<float> contentHeight;
  /// The first change of height is the page filling itself, which isn't smoothed.
  bool contentIsFilled = false;
  TweenId smoothing = 0;
};

}  // namespace vexa
