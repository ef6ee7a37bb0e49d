/*
 * Ranks players by a value function and finds the icon for a role. TakeBest removes its choice
 * from the caller's list, so calls in a row give different players; Best works on a copy.
 */
#include "game/matchday/prematch/PrematchRoles.h"

#include <algorithm>
#include <functional>

#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"

namespace vexa {

std::vector<Player> PrematchRoles::ByRating(std::vector<Player> players) {
  std::ranges::stable_sort(players, std::greater(), Rating);
  return players;
}

std::optional<Player> PrematchRoles::TakeBest(std::vector<Player>& remaining, ValueOf value) {
  const auto best = std::ranges::max_element(remaining, {}, value);
  if (best == remaining.end()) return std::nullopt;
  // The player is moved out before the erase, which makes the iterator invalid.
  Player player = std::move(*best);
  remaining.erase(best);
  return player;
}

Ref<Sprite> PrematchRoles::GetRoleIcon(const SpriteAtlas& roleAtlas, std::string_view identifier) {
  // The match is exact: "Sniper" gives role_sniper, but "sniper" falls through to the streamer.
  for (const std::string_view role : {"Sniper", "Rifler", "Leader", "Support"})
    if (identifier == role) return roleAtlas.GetSprite(Format("role_{0}", ToLower(role)));
  return roleAtlas.GetSprite("role_streamer");
}

}  // namespace vexa
