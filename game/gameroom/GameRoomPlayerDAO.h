#pragma once

#include "game/gameroom/GameRoomTeamDAO.h"

namespace vexa {

/// A player in the game room or in a training's result. `appearance` is null for one who came without it.
class GameRoomPlayerDAO : public PlayerBase {
 public:
  /// A team nested in the record becomes the player's team.
  explicit GameRoomPlayerDAO(std::shared_ptr<PlayerDTO> record);

  /// Also dresses `appearance` in the team's shirt and logo.
  void SetTeam(const GameRoomTeamDAO& team);
  /// Made at the first call, and the same from then on.
  Player& GetAsPlayer() const;

  std::optional<GameRoomTeamDAO> team;

 private:
  mutable std::shared_ptr<Player> asPlayer;
};

}  // namespace vexa
