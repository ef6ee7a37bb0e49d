#pragma once

#include "game/squad/Player.h"

namespace vexa {

/// The candidates for a new team's star, in the order shown.
struct StarPlayerInfoDTO : DataTransferObject {
  bool success = false;
  Records<PlayerDTO> players;
};
DESCRIBE(StarPlayerInfoDTO, success, players)

class StarPlayerInfoDAO : public DataAccessObject<StarPlayerInfoDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  bool Success() const { return dto->success; }

  std::vector<Player> players = WrapAll<Player>(dto->players);
};

}  // namespace vexa
