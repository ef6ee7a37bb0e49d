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
  /// Made at the first call, and from then on the same for every copy, such as those in the room's lists.
  Player& GetAsPlayer() const;

  std::optional<GameRoomTeamDAO> team;

 private:
  std::shared_ptr<std::optional<Player>> asPlayer = std::make_shared<std::optional<Player>>();
};

}  // namespace vexa
