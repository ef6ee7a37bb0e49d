#pragma once

#include "game/Engine.h"

namespace vexa {

ENUM(PlayerModelType, Gamer, Terrorist, Counter);

/// Which figure stands for a player.
struct PlayerModel {
  int id = 0;
  PlayerModelType playerModelType = PlayerModelType::Gamer;
};

}  // namespace vexa
