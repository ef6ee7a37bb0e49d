#pragma once

#include <vector>

#include "game/matchday/prematch/PrematchPart.h"

namespace engine {
class Animator;
class Label;
}  // namespace engine

namespace vexa {

/// A figure of each team, side by side: both count up, a bar grows towards the higher, and that one lights up.
class PrematchComparison : public PrematchPart {
  COMPONENT(PrematchComparison)

 public:
  struct Values {
    float left = 0, right = 0;
  };
  /// Fills displays that share a scale: `unitsPerPoint` wide, unless the widest gap would pass `mostPoints`.
  static void InitAll(const std::vector<std::pair<Ref<PrematchComparison>, Values>>& displays, float mostPoints,
                      float unitsPerPoint);

  void Init(int leftTeamTextEndValue, int rightTeamTextEndValue, bool barGoLeft, float barEndXSize);
  virtual void BarAndCountUpSequence();
  virtual void PrepareToRedoSequence();

 protected:
  void Reveal();

  bool valuesAreEqual = true;

 private:
  void ShowStart();
  void CountUp(const Ref<Label>& label, int endValue);

  int leftTeamTextEndValue = 0, rightTeamTextEndValue = 0;
  bool barGoLeft = false;
  float barEndXSize = 0;

  bool isPercentage = false;
  Needed<Animator> animator;
  Needed<Label> leftTeamTxt, rightTeamTxt;
  Needed<Object> leftBarFill, rightBarFill;
};

}  // namespace vexa
