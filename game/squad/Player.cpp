#include "game/squad/Player.h"

#include <cmath>

#include "game/squad/Team.h"

namespace vexa {

Player::Player(std::shared_ptr<PlayerDTO> record) : PlayerBase(std::move(record)) {
  if (dto->team) SetTeam(Team(dto->team));
}

Player::Player(PlayerDTO&& record) : Player(std::make_shared<PlayerDTO>(std::move(record))) {}

Player::Player(const Team& team, std::shared_ptr<PlayerDTO> record) : PlayerBase(std::move(record)) { SetTeam(team); }

void Player::SetTeam(const Team& team) {
  DressFor(team);
  this->team = std::make_shared<Team>(team);
}

float Player::GetSkinValueSum() const {
  constexpr float kFullLoadout = 385.40295f;  // 2,916,000 to the power of 0.4
  float total = 0;
  for (const Skin& skin : playerEquipment.skins) total += static_cast<float>(skin.value());
  return total > 0 ? std::pow(total, 0.4f) / kFullLoadout : 0;
}

}  // namespace vexa
