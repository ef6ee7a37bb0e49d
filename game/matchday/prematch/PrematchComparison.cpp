/*
 * Compares two figures through count-up labels and a bar for the higher one. InitAll puts several
 * displays on one scale and gives each its end values through Init, which also resets the picture.
 * Reveal fires the animator and starts the count a beat later. PrepareToRedoSequence goes back to
 * zero but keeps the end values, so the same comparison can be revealed again.
 */
#include "game/matchday/prematch/PrematchComparison.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

// Floors each figure first, so that the gap fits the whole numbers on display: 7.9 against 7.1 is
// 7 against 7, a gap of 0.
float GapOf(PrematchComparison::Values values) { return std::abs(std::floor(values.left) - std::floor(values.right)); }

/// The server's figures may be of any size.
int WholeOf(float value) { return static_cast<int>(std::floor(std::clamp(value, -1e9f, 1e9f))); }

}  // namespace

DESCRIBE_COMPONENT(PrematchComparison, PrematchPart, isPercentage, animator, leftTeamTxt, rightTeamTxt, leftBarFill,
                   rightBarFill)

void PrematchComparison::InitAll(const std::vector<std::pair<Ref<PrematchComparison>, Values>>& displays,
                                 float mostPoints, float unitsPerPoint) {
  // Starting from mostPoints leaves small gaps at full scale. With mostPoints 10 and 5 units a
  // point, gaps of 4 and 20 make widest 20, and the bars 10 and 50 units long.
  float widest = mostPoints;
  for (const auto& [display, values] : displays) widest = std::max(widest, GapOf(values));
  for (const auto& [display, values] : displays)
    display->Init(WholeOf(values.left), WholeOf(values.right), values.left > values.right,
                  mostPoints / widest * GapOf(values) * unitsPerPoint);
}

void PrematchComparison::Init(int leftValue, int rightValue, bool goesLeft, float barSize) {
  leftTeamTextEndValue = leftValue;
  rightTeamTextEndValue = rightValue;
  barGoLeft = goesLeft;
  barEndXSize = barSize;
  valuesAreEqual = leftValue == rightValue;
  ShowStart();
}

void PrematchComparison::Reveal() {
  animator->SetTrigger("reveal");
  Later(kBeat, [this] { BarAndCountUpSequence(); });
}

void PrematchComparison::BarAndCountUpSequence() {
  CountUp(leftTeamTxt, leftTeamTextEndValue);
  CountUp(rightTeamTxt, rightTeamTextEndValue);
  // Equal figures still count up, but neither side gets a bar or the highlight.
  if (valuesAreEqual) return;
  const Ref<Object> bar = barGoLeft ? leftBarFill : rightBarFill;
  bar->SetActive(true);
  Record(Tween::Resize(bar, Axis::X, barEndXSize, 1));
  // Waits one beat and lasts one beat, so the colour is complete just as the count and the bar
  // end, after 1 second.
  Record(Tween::Tint<Label>(barGoLeft ? leftTeamTxt : rightTeamTxt, Highlight(), kBeat).After(kBeat));
}

void PrematchComparison::CountUp(const Ref<Label>& label, int endValue) {
  const auto show = [this, label](float value) {
    const int whole = WholeOf(value);
    label->SetText(isPercentage ? LocalizeHelper::Percent(whole) : std::to_string(whole));
  };
  Record(Tween::Value(label, 0.f, static_cast<float>(endValue), 1, {this, show}));
}

void PrematchComparison::PrepareToRedoSequence() {
  animator->SetTrigger("reset");
  ShowStart();
}

void PrematchComparison::ShowStart() {
  for (const Ref<Object>& bar : {leftBarFill, rightBarFill}) {
    bar->SetWidth(0);
    bar->SetActive(false);
  }
  for (const Ref<Label>& label : {leftTeamTxt, rightTeamTxt}) {
    label->SetText("0");
    label->SetColor(Color());
  }
}

}  // namespace vexa
