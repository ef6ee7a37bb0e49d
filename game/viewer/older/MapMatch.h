#pragma once

#include <map>

#include "engine/core/Json.h"
#include "game/viewer/RoundActions.h"

// The round log as it was read before `MatchMapDAO`: field by field. Each reader throws `JsonError` for a wrong kind.

namespace vexa::viewer {

struct RoundInfo {
  static RoundInfo RoundInfoFromToken(const Json& info);

  int team1EquipmentValue = 0, team2EquipmentValue = 0;
  /// They go together by position.
  std::vector<int> player_cash, playerIds;
  std::map<int, std::vector<int>> playerWeapons;
  int whatTeamIsTerrorist = 2;
};

struct Round {
  /// Also throws without a score, a winner or the way he won.
  static Round RoundFromToken(const Json& round, int roundNr);
  static std::vector<RoundActions> GetRoundActionsFromJArray(const Json& actions);

  int current = 0;
  /// At its start.
  int team1_round_score = 0, team2_round_score = 0;
  bool highlight = false;
  bool isOvertime = false;
  int winner = 0;
  std::string winType;
  RoundInfo info;
  std::vector<RoundActions> roundActions;
};

struct MapMatch {
  /// A round that can't be read leaves the map without any.
  static MapMatch MapFromToken(const Json& mapToken, int mapNr);
  static std::vector<Round> GetRoundsFromJArray(const Json& rounds);

  int MapIndex = 0;
  int T1MapScore = 0, T2MapScore = 0;
  /// Whether team 1 attacks first.
  bool terrorist_first = false;
  std::vector<Round> Rounds;
  std::string mapName;
};

}  // namespace vexa::viewer
