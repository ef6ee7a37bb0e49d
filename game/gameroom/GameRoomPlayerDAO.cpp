#include "game/gameroom/GameRoomPlayerDAO.h"

namespace vexa {

GameRoomPlayerDAO::GameRoomPlayerDAO(std::shared_ptr<PlayerDTO> record) : PlayerBase(std::move(record)) {
  if (!dto->HasAppearance()) appearance = nullptr;
  if (dto->team) SetTeam(GameRoomTeamDAO(dto->team));
}

void GameRoomPlayerDAO::SetTeam(const GameRoomTeamDAO& team) {
  this->team = team;
  DressFor(team);
}

Player& GameRoomPlayerDAO::GetAsPlayer() const {
  if (!*asPlayer) asPlayer->emplace(dto);
  return **asPlayer;
}

}  // namespace vexa
