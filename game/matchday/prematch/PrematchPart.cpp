/*
 * Gives the parts of the presentation their shared bookkeeping. Run adds to the list of tasks, and
 * Record, on which Later, Fade and SlideTo rest, to the list of tweens. Stopping the load empties
 * the first list, while disabling the part cancels the second.
 */
#include "game/matchday/prematch/PrematchPart.h"

#include "engine/ui/CanvasGroup.h"
#include "game/economy/TacticCard.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchPart, Component)

std::string PrematchPart::GetTextFromMapIdentifier(std::string_view identifier) {
  const std::string name = TacticCard::GetMapName(identifier);
  return name.empty() ? "" : LocalizeHelper::Get("Game/" + name);
}

// The standings use this colour as a faint ground; text needs it solid.
Color PrematchPart::Highlight() {
  return ColorUtility::Instance().GetColor("MajorSwissStandingHighlightedAdvanced", 1.f);
}

void PrematchPart::StopLoading(Callback<> loadingStoppedCallback) {
  stoppingLoad = true;
  // The exchange empties the member before any task is stopped, so the loop runs over a list that
  // nobody else can change.
  for (const TaskHandle& task : std::exchange(tasks, {})) task.Stop();
  loadingStoppedCallback();
}

Task PrematchPart::StopLoadingRoutine() {
  for (const TaskHandle& task : std::exchange(tasks, {})) {
    task.Stop();
    co_await EndOfFrame();
  }
  // Cleared again at the end, whereas StopLoading leaves the flag set.
  stoppingLoad = false;
}

void PrematchPart::StopInTurn(std::vector<Ref<PrematchPart>> parts, Callback<> done) {
  if (parts.empty()) return done();
  // Each callback carries the parts still to come: of A, B and C, A's callback stops B and holds
  // C. A part that calls back late holds up all those after it.
  parts.front()->StopLoading([rest = std::vector(parts.begin() + 1, parts.end()), done] { StopInTurn(rest, done); });
}

Tween PrematchPart::Record(Tween tween) {
  // The slides loop for as long as the player looks on.
  std::erase_if(tweenIDs, [](TweenId id) { return !Tween::IsRunning(id); });
  tweenIDs.push_back(tween);
  return tween;
}

Tween PrematchPart::Fade(const Ref<CanvasGroup>& group, float alpha, float seconds) {
  return Record(Tween::Alpha(group, alpha, seconds));
}

Tween PrematchPart::SlideTo(const Ref<Object>& object, float x) {
  return Record(Tween::MoveAnchored(object, Axis::X, x, kBeat).With(Ease::OutCubic));
}

}  // namespace vexa
