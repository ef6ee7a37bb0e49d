#pragma once

#include <optional>
#include <vector>

#include "game/squad/Player.h"

namespace vexa {

/// Who stands where on the intro stage, and as what.
struct IntroLineUp {
  /// The star is the last of the squad who plays; the academy stays away.
  explicit IntroLineUp(std::vector<Player> squad);

  std::optional<Player> star;
  /// Rifler, sniper or support.
  RoleSkillTypes starRole = RoleSkillTypes::Rifle;
  /// In stage order.
  std::vector<Player> others;
  /// What their plates say: what each is best at, as all later pages have it.
  std::vector<RoleSkillTypes> roles;
};

}  // namespace vexa
