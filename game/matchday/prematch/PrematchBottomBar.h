#pragma once

#include <cstdint>

#include "game/matchday/prematch/PrematchBottomBarTeamHolder.h"
#include "game/matchday/prematch/PrematchPart.h"
#include "game/squad/Team.h"

namespace engine {
class Label;
}  // namespace engine

namespace vexa {

class Countdown;
class MainButton;

/// Both teams, and between them a countdown or the two buttons.
class PrematchBottomBar : public PrematchPart {
  COMPONENT(PrematchBottomBar)

 public:
  void Init(const Team& leftTeam, const Team& rightTeam, std::int64_t matchStartIn, Callback<> skip, Callback<> begin);
  /// The logos fly into place, and the callback follows.
  void IntroSequence(Callback<> SequenceDoneCallback);
  void SetButtonsUninteractable();

  Needed<PrematchBottomBarTeamHolder> leftTeamHolder, rightTeamHolder;

 private:
  void PrematchCountDownEndEvent(float) { ShowButtons(); }
  void ShowButtons();
  void BeginClick();

  Callback<> SkipToPostMatchCallback, BeginMatchCallback;
  Needed<MainButton> beginMatchBtn, skipToPostmatchBtn;
  Needed<Object> nextMatchInParent;
  Needed<Label> nextMatchInLabel;
  Needed<Countdown> nextMatchStartsInCountdown;
};

}  // namespace vexa
