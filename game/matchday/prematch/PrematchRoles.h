#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "game/squad/Player.h"

namespace engine {
class Sprite;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

/// How the slides choose and show the players of each role. Of two with equal values, the earlier in the list counts.
struct PrematchRoles {
  using ValueOf = float (*)(const Player&);
  static float Rifler(const Player& player) { return player.riflerRoleSkillSum(); }
  static float Support(const Player& player) { return player.supportRoleSkillSum(); }
  static float Sniper(const Player& player) { return player.awperRoleSkillSum(); }
  static float Leader(const Player& player) { return player.iglRoleSkillSum(); }
  static float Rating(const Player& player) { return player.stats.averageRating(); }

  /// The highest first.
  static std::vector<Player> ByRating(std::vector<Player> players);
  /// Takes the best out of the list; none from an empty one.
  static std::optional<Player> TakeBest(std::vector<Player>& remaining, ValueOf value);
  static std::optional<Player> Best(std::vector<Player> players, ValueOf value) { return TakeBest(players, value); }
  /// For "Sniper", "Rifler", "Leader" or "Support"; the streamer's for anything else.
  static Ref<Sprite> GetRoleIcon(const SpriteAtlas& roleAtlas, std::string_view identifier);
};

}  // namespace vexa
