#pragma once

#include <string>
#include <vector>

#include "game/Engine.h"

namespace vexa {

/// The ceremonies that the player's team has yet to see, kept on the device: he may leave, or close the game, before
/// one can open.
class DueCeremonies {
 public:
  struct Ceremony {
    /// The prize's "reward_id".
    std::int64_t prize = 0;
    std::string tournament;
  };

  static std::vector<Ceremony> All();
  /// When its prize is claimed. The same one again changes nothing.
  static void Add(const Ceremony& ceremony);
  /// When it is on stage.
  static void Remove(std::int64_t prize);
};
DESCRIBE(DueCeremonies::Ceremony, prize, tournament)

}  // namespace vexa
