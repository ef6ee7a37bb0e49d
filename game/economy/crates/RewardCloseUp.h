#pragma once

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class Image;
}

namespace vexa {

/// Holds the crate dialog's row. While the rarest rewards spin, it closes in on them, and all else goes dark.
class RewardCloseUp : public Component {
  COMPONENT(RewardCloseUp)

 public:
  /// From one element of the row to its last. It comes closer until they burst, and shakes in a flash of this light.
  void CloseIn(const Ref<Object>& first, const Ref<Object>& last, float delay, float secondsToBurst, Color light);
  /// When there has been time to look.
  void PullBack();
  /// Shows the whole row at once.
  void Reset();

 private:
  void Burst(Color light);
  void FadeOthers(float alpha, float seconds, float delay);

  Needed<Image> backdrop, wash;
  Ref<Object> subject;
  float scale = 1;
};

}  // namespace vexa
