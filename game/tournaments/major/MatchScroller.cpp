#include "game/tournaments/major/MatchScroller.h"

#include "engine/core/Clock.h"
#include "engine/ui/Layout.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchScroller, Component, nextTournamentStageNameTxt, firstMatchScollerElement,
                   lastMatchScollerElement, elementTemplate, content, scrollRect)

namespace {

/// As the templates have them.
constexpr float kFirstWidth = 206.325f, kPitch = 146.17f;
constexpr int kRoundsInView = 6;

}  // namespace

void MatchScroller::SetData(std::span<const Fixture* const> rounds, std::string_view nextStage) {
  nextTournamentStageNameTxt->SetText(LocalizeHelper::Get(
      nextStage == "minor_groups" ? "Game/Winner Qualifies For Minor" : "Game/Winner Qualifies For Closed Qualifiers"));
  const int count = static_cast<int>(rounds.size());
  firstMatchScollerElement->SetActive(count > 0);
  lastMatchScollerElement->SetActive(count > 0);
  if (count > 0) firstMatchScollerElement->SetData(rounds.front());

  int nextMatchIndex = 0;
  for (int index = 1; index + 1 < count; ++index) {
    const Ref<MatchScrollerElement> element = elementTemplate->Instantiate<MatchScrollerElement>(content);
    element->GetObject().SetName("MatchScrollerElement" + std::to_string(index));
    element->SetData(rounds[index]);
    if (element->matchTileState == MatchTileState::Upcoming) nextMatchIndex = index;
  }

  lastMatchScollerElement->GetObject().MoveToLast();
  if (count > 1)
    lastMatchScollerElement->SetData(rounds.back());
  else
    lastMatchScollerElement->HideRound();
  SetUpScrolling(count, nextMatchIndex);
}

void MatchScroller::SetUpScrolling(int rounds, int nextMatchIndex) {
  if (rounds <= kRoundsInView) return scrollRect->SetEnabled(false);
  scrollRect->SetHorizontalPosition(0);
  if (nextMatchIndex <= 4) return;

  const float view = scrollRect->GetObject().Width();
  const float centre = kFirstWidth + (static_cast<float>(nextMatchIndex) - 0.5f) * kPitch;
  const float end = (centre - view / 2) / (content->Width() - view);
  StartTask(nextMatchIndex > rounds - 3 ? ScrollIntro(0.9f, 1) : ScrollIntro(end + 0.05f, end));
}

Task MatchScroller::ScrollIntro(float middle, float end) {
  scrollRect->SetEnabled(false);
  co_await Seconds(1.5f);
  for (const float target : {middle, end})
    for (int frame = 0; frame < 30; ++frame) {
      scrollRect->SetHorizontalPosition(Lerp(scrollRect->HorizontalPosition(), target, Clock::DeltaTime() * 10));
      co_await EndOfFrame();
    }
  scrollRect->SetHorizontalPosition(end);
  co_await EndOfFrame();
  scrollRect->SetEnabled(true);
}

}  // namespace vexa
