#pragma once

#include "game/net/DataAccessObject.h"
#include "game/squad/PlayerDTO.h"

namespace vexa {

/// A player's statistics, over their career or on one map.
class PlayerStat : public DataAccessObject<PlayerStatsDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  float rating() const { return dto->rating.value_or(0); }
  float averageRating() const { return dto->avg_rating.value_or(0); }
  int kills() const { return dto->kills; }
  int damage() const { return dto->damage; }
  int kast() const { return dto->kast; }
  int traded() const { return dto->traded; }
  int clutchesWon() const { return dto->clutches_won; }
  int survived() const { return dto->survived; }
  int headshots() const { return dto->headshots; }
  int assists() const { return dto->assists; }
  int multiKills() const { return dto->multi_kills; }
  int openingKills() const { return dto->opening_kills; }
  int deaths() const { return dto->deaths; }
};

}  // namespace vexa
