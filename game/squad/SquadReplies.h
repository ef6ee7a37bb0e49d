#pragma once

#include "game/squad/Player.h"

namespace vexa {

/// The "players" of a reply's "data"; none when either is missing.
std::vector<Player> PlayersIn(const Json& reply);
/// Its "skins" likewise.
std::vector<Skin> SkinsIn(const Json& reply);

}  // namespace vexa
