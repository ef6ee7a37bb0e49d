#pragma once

#include <vector>

#include "engine/core/FunctionRef.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "game/Engine.h"

namespace vexa {

/// A bar of up to seven steps that ends in a star. It shows a wear class, or a level.
class StarSteppedProgressBar : public Component {
  COMPONENT(StarSteppedProgressBar)

 public:
  /// "bs" fills one step, "fn" five; what is no wear class changes nothing.
  void Init(std::string_view wearAndTearName);
  /// Fills this many steps; none for more than seven.
  void Init(int upgradeIndex) { ShowStep(upgradeIndex - 1); }
  void GoUpOneStep() { ShowStep(currentProgress + 1); }
  /// Fills any steps, also with gaps between them.
  void FillSteps(FunctionRef<bool(int step)> isFilled);

  /// The last step that is filled, from 0.
  int currentProgress = 0;
  std::vector<Needed<Image>> progressSteps;

 private:
  void ShowStep(int step);

  Needed<Object> reachedMaxParticle;
  Needed<Sprite> startEmptySprite, midEmptySprite, starEmptySprite, startFilledSprite, midFilledSprite,
      starFilledSprite;
};

}  // namespace vexa
