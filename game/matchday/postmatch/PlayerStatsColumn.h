#pragma once

#include <string>

#include "game/matchday/PlayerStats.h"

namespace vexa {

ENUM(PlayerStatsEnum, None, Kills, Asssists, Deaths, ADR, HS, PlusOne, OK, OneVX, KAST, Rating);

/// One of the ten statistics that the tabs show.
struct PlayerStatsColumn {
  /// From left to right.
  static std::span<const PlayerStatsColumn> All();
  /// Null for `None`.
  static const PlayerStatsColumn* Of(PlayerStatsEnum id);

  std::string TextOf(const PlayerStats& stats) const;

  PlayerStatsEnum id;
  /// Its heading is the term "Game/" and this.
  std::string key;
  /// What the server calls it in an accolade.
  std::string accoladeType;
  double (*valueOf)(const PlayerStats&);
  bool isPercentage = false;
};

}  // namespace vexa
