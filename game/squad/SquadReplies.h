#pragma once

#include "game/squad/Player.h"

namespace vexa {

/// Begins the name of each setting and turn (see `APICallManager`) that changes the squad. What loads the whole squad
/// waits for them.
constexpr const char* kSquadSettings = "squad: ";
/// Of these, of each that a player's own page shows.
constexpr const char* kPlayerSettings = "squad: player's ";
constexpr const char *kLineUp = "squad: player's place", *kEquippedSkins = "squad: player's skins";

/// The "players" of a reply's "data"; none when either is missing.
std::vector<Player> PlayersIn(const Json& reply);
/// Its "skins" likewise.
std::vector<Skin> SkinsIn(const Json& reply);

}  // namespace vexa
