#include "game/matchday/prematch/PrematchBottomBar.h"

#include "engine/ui/Label.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/toolkit/Countdown.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchBottomBar, PrematchPart, leftTeamHolder, rightTeamHolder, beginMatchBtn, skipToPostmatchBtn,
                   nextMatchInParent, nextMatchInLabel, nextMatchStartsInCountdown)

void PrematchBottomBar::Init(const Team& leftTeam, const Team& rightTeam, std::int64_t matchStartIn, Callback<> skip,
                             Callback<> begin) {
  SkipToPostMatchCallback = std::move(skip);
  BeginMatchCallback = std::move(begin);
  leftTeamHolder->Init(leftTeam);
  rightTeamHolder->Init(rightTeam);
  if (matchStartIn <= 0) return ShowButtons();

  nextMatchInLabel->SetText(LocalizeHelper::Get("Game/Starts In"));
  nextMatchStartsInCountdown->SetSeconds(static_cast<float>(matchStartIn)).Play();
  nextMatchStartsInCountdown->OnCountdownEnd = {this, &PrematchBottomBar::PrematchCountDownEndEvent};
  nextMatchInParent->SetActive(true);
  beginMatchBtn->SetActive(false);
  skipToPostmatchBtn->SetActive(false);
}

void PrematchBottomBar::ShowButtons() {
  beginMatchBtn->Setup("Matchviewer/Begin Match", MainButtonColorPreset::ORANGE_IMPORTANT,
                       {this, &PrematchBottomBar::BeginClick});
  skipToPostmatchBtn->SetupWithoutTextChanges(SkipToPostMatchCallback);
  skipToPostmatchBtn->SetActive(!TutorialManager::IsRunning());
  nextMatchInParent->SetActive(false);
  beginMatchBtn->SetActive(true);
}

void PrematchBottomBar::BeginClick() {
  if (!TutorialManager::IsRunning()) return BeginMatchCallback();
  // A second tap while the step closes would complete the next one too.
  SetButtonsUninteractable();
  TutorialManager::Instance()->CloseTutorialStep({this, [this] {
                                                    TutorialManager::Instance()->CompleteTutorialStep();
                                                    BeginMatchCallback();
                                                  }});
}

void PrematchBottomBar::IntroSequence(Callback<> SequenceDoneCallback) {
  leftTeamHolder->LogosFlyIntoPositionSequence();
  rightTeamHolder->LogosFlyIntoPositionSequence();
  Later(2.5f, std::move(SequenceDoneCallback));
}

void PrematchBottomBar::SetButtonsUninteractable() {
  beginMatchBtn->SetInteractable(false);
  skipToPostmatchBtn->SetInteractable(false);
}

}  // namespace vexa
