#pragma once

#include "game/Engine.h"

namespace vexa {

/// One row of the statistics after a match.
struct PlayerStats {
  int ID = 0;
  std::int64_t TeamID = 0;
  std::string PlayerName;
  int Kills = 0;
  int Assists = 0;
  int Deaths = 0;
  int ADR = 0;      ///< damage a round
  int HS = 0;       ///< headshots, in percent
  int PlusOne = 0;  ///< rounds with several kills
  int OK = 0;       ///< opening kills
  int OneVX = 0;    ///< rounds won as the last one standing
  int KAST = 0;     ///< rounds with a kill, an assist, survival or a traded death, in percent
  float Rating = 0;
};

struct TeamBrand {
  Color TeamColor;
};

struct PostMatchTeamStats {
  vexa::TeamBrand TeamBrand;
  std::vector<PlayerStats> TeamStats;
  std::int64_t RoundsWon = 0;  ///< on all maps
  int Score = 0;
};

}  // namespace vexa
