#include "game/gameroom/GameRoomDAO.h"

namespace vexa {

void GameRoomDAO::UpdateLevelDataFromTraining(const StaffLevelDAO& level) {
  dto->staff = StaffDTO{.level = level.level(), .xp = level.currentXP()};
}

std::vector<GameRoomPlayerDAO> GameRoomDAO::Squad(bool onTeam) const {
  std::vector<GameRoomPlayerDAO> squad = players;
  std::erase_if(squad, [&](const GameRoomPlayerDAO& player) { return player.onTeam() != onTeam; });
  return squad;
}

GameRoomDAO::Appearances GameRoomDAO::AppearancesOf(bool onTeam) const {
  Appearances appearances;
  for (const GameRoomPlayerDAO& player : Squad(onTeam)) appearances.push_back(player.appearance);
  return appearances;
}

}  // namespace vexa
