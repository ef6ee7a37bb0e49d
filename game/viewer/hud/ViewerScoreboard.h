#pragma once

#include "game/viewer/ViewerMatch.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

/// The teams' figures on the viewer's page: score, maps won, clock, cash and equipment.
class ViewerScoreboard : public Component {
  COMPONENT(ViewerScoreboard)

 public:
  static constexpr int roundTimeStart = 115;

  /// That of the round's start, in the sides' colours.
  void ShowScore();
  void ShowFinalScore(LeftAndRight score);
  void ShowRoundNumber(int number);
  /// What is left of the round this many seconds into it.
  void ShowClock(int secondsPlayed);
  void ShowOnClock(std::string text);

  /// Only a best of three has pips.
  void SetUpMapPips(int bestOf);
  /// Lights the pips of the maps won before the one that is about to start.
  void UpdateMapScore();

  /// Takes the equipment values and the cash with which the round being played begins.
  void ReadRoundInfo(const MapRoundInfoDAO& info);
  void UpdateCash(float value, bool isTerrorist);
  void SetCash(float value, bool isTerrorist);
  void UpdateEQ(float value, bool isTeam1);
  /// By the sides of the round being played.
  void SetEquipmentColors();

  Needed<Label> ScoreLeftTeamTxt, ScoreRightTeamTxt;

 private:
  void SetCashTexts();

  Needed<ViewerMatch> match;
  Needed<Label> TimeElapsed, roundCountTxt, LeftCash, RightCash;
  Needed<Label> leftTeamEquipmentValueTxt, rightTeamEquipmentValueTxt;
  Needed<Image> eqBalanceFill, eqBalanceBackground;
  std::vector<Needed<Image>> leftPips, rightPips;
  Color pipColor, wonPipColor;

  /// The cash of the attackers, and of the defenders.
  float T1Cash = 0, T2Cash = 0;
  /// The equipment of team 1, and of team 2.
  float T1EQ = 0, T2EQ = 0;
};

}  // namespace vexa
