/*
 * Puts the two teams' scores, maps, clock, cash and equipment on the page. Left and right are
 * places on the screen, and the match says which team and which side stands there, so it must
 * already be on the right round when these methods run. ReadRoundInfo sets the money at a round's
 * start, and UpdateCash and SetCash change the cash afterwards. Cash is kept by side but equipment
 * by team, so each finds its place on the screen by a different test.
 */
#include "game/viewer/hud/ViewerScoreboard.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerScoreboard, Component, match, ScoreLeftTeamTxt, ScoreRightTeamTxt, TimeElapsed, roundCountTxt,
                   LeftCash, RightCash, leftTeamEquipmentValueTxt, rightTeamEquipmentValueTxt, eqBalanceFill,
                   eqBalanceBackground, leftPips, rightPips, pipColor, wonPipColor)

namespace {

void ShowMoney(Label& label, float amount) { label.SetText(Format("{0}$", amount)); }

}  // namespace

void ViewerScoreboard::ShowScore() {
  const auto [left, right] = match->StartScore(match->Round());
  ScoreLeftTeamTxt->SetText(match->TxtTCTColor(std::to_string(left), match->LeftIsTerrorist()));
  ScoreRightTeamTxt->SetText(match->TxtTCTColor(std::to_string(right), match->RightIsTerrorist()));
}

void ViewerScoreboard::ShowFinalScore(LeftAndRight score) {
  ScoreLeftTeamTxt->SetText(std::to_string(score.left));
  ScoreRightTeamTxt->SetText(std::to_string(score.right));
}

void ViewerScoreboard::ShowRoundNumber(int number) { roundCountTxt->SetText(std::to_string(number)); }

void ViewerScoreboard::ShowClock(int secondsPlayed) {
  // The clamp holds the clock at 0:00 once the time is up, and at 1:55 for a negative count. With
  // 50 seconds played 65 are left, shown as 1:05.
  const int roundTime = roundTimeStart - std::clamp(secondsPlayed, 0, roundTimeStart);
  ShowOnClock(Format("<mspace=0.7em>{0}:{1}</mspace>", roundTime / 60, FormatPadded(roundTime % 60, 2)));
}

void ViewerScoreboard::ShowOnClock(std::string text) { TimeElapsed->SetText(std::move(text)); }

void ViewerScoreboard::SetUpMapPips(int bestOf) {
  for (const auto* pips : {&leftPips, &rightPips}) {
    for (const Ref<Image>& pip : *pips) {
      pip->SetActive(bestOf == 3);
      // Takes back the colour of pips that were lit before.
      pip->SetColor(pipColor);
    }
  }
}

void ViewerScoreboard::UpdateMapScore() {
  const auto light = [this](const std::vector<Needed<Image>>& pips, int mapsWon) {
    if (mapsWon <= 0) return;
    for (size_t index = mapsWon; index < pips.size(); ++index) pips[index]->SetColor(wonPipColor);
  };
  const auto [left, right] = match->Arrange(match->Map().team1Score(), match->Map().team2Score());
  light(leftPips, left);
  light(rightPips, right);
}

void ViewerScoreboard::ReadRoundInfo(const MapRoundInfoDAO& info) {
  UpdateEQ(info.team1EquipmentValue(), true);
  UpdateEQ(info.team2EquipmentValue(), false);
  SetEquipmentColors();
  // The loop only adds, so without this the previous cash would stay in the sums. Each amount
  // belongs to the player at the same position in playerIDs.
  T1Cash = T2Cash = 0;
  for (size_t index = 0; index < info.playerCash.size(); ++index)
    (match->GetTCTFromPlayerID(info.playerIDs[index]) ? T1Cash : T2Cash) += info.playerCash[index];
  SetCashTexts();
}

void ViewerScoreboard::UpdateCash(float value, bool isTerrorist) {
  LogUtil::Log("Cash Value is", value);
  // The value is a change here, but a total in SetCash: 500 on top of 2000 is passed on as 2500.
  SetCash((isTerrorist ? T1Cash : T2Cash) + value, isTerrorist);
}

void ViewerScoreboard::SetCash(float value, bool isTerrorist) {
  (isTerrorist ? T1Cash : T2Cash) = value;
  SetCashTexts();
}

void ViewerScoreboard::SetCashTexts() {
  const bool leftAttacks = match->LeftIsTerrorist();
  ShowMoney(*LeftCash, leftAttacks ? T1Cash : T2Cash);
  ShowMoney(*RightCash, leftAttacks ? T2Cash : T1Cash);
}

void ViewerScoreboard::UpdateEQ(float value, bool isTeam1) {
  (isTeam1 ? T1EQ : T2EQ) = value;
  // Team 1 stands on the left unless the user is team 2, whatever sides they play.
  const float left = match->userIsTeam2 ? T2EQ : T1EQ;
  const float right = match->userIsTeam2 ? T1EQ : T2EQ;
  ShowMoney(*leftTeamEquipmentValueTxt, left);
  ShowMoney(*rightTeamEquipmentValueTxt, right);
  // Equal values take the middle, which also keeps two zeros from being divided. 3000 on the left
  // against 1000 fills 0.75.
  eqBalanceFill->SetFillAmount(left == right ? 0.5f : left / (left + right));
}

void ViewerScoreboard::SetEquipmentColors() {
  const Color left = match->LeftIsTerrorist() ? match->TColor : match->CTColor;
  const Color right = match->LeftIsTerrorist() ? match->CTColor : match->TColor;
  eqBalanceFill->SetColor(left);
  leftTeamEquipmentValueTxt->SetColor(left);
  eqBalanceBackground->SetColor(right);
  rightTeamEquipmentValueTxt->SetColor(right);
}

}  // namespace vexa
