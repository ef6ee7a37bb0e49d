#pragma once

#include "game/squad/Player.h"

namespace vexa {

/// Begins the name of each setting (`APICallManager::PostSetting`) that changes the squad. What loads the whole squad
/// waits for them.
constexpr const char* kSquadSettings = "squad: ";

/// The "players" of a reply's "data"; none when either is missing.
std::vector<Player> PlayersIn(const Json& reply);
/// Its "skins" likewise.
std::vector<Skin> SkinsIn(const Json& reply);

}  // namespace vexa
