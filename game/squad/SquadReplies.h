#pragma once

#include "game/squad/Player.h"

namespace vexa {

/// Begins the topic of all that changes the squad. What loads the whole squad waits for it
/// (`APICallManager::PostAfter`).
constexpr const char* kSquadChanges = "squad: ";
/// The same of what a player's own page shows.
constexpr const char* kPlayerChanges = "squad: player's ";
constexpr const char *kLineUp = "squad: player's place", *kEquippedSkins = "squad: player's skins",
                     *kTraining = "squad: player's training", *kSignings = "squad: signing of ";

/// The "players" of a reply's "data"; none when either is missing.
std::vector<Player> PlayersIn(const Json& reply);
/// Its "skins" likewise.
std::vector<Skin> SkinsIn(const Json& reply);

}  // namespace vexa
