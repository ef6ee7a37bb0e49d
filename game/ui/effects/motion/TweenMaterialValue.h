#pragma once

#include <string>

#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "game/Engine.h"

namespace vexa {

/// Swings a property of its image's own material between two values, a second each way, while it is enabled.
class TweenMaterialValue : public Component {
  COMPONENT(TweenMaterialValue)

 public:
  /// Starts the next swing, at the end that the last one was heading for.
  void FireTween();

 private:
  void Enable() override { FireTween(); }
  void Disable() override { Tween::Cancel(tweenId); }

  Ease ease = Ease::Linear;
  std::string matProperty;
  float topValue = 0, bottomValue = 0;
  Needed<Image> image;

  /// Whether the next swing goes up.
  bool bounce = false;
  TweenId tweenId = 0;
};

}  // namespace vexa
