#pragma once

#include <array>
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
  /// What their plates say. It follows from the star's role, not from their own values.
  std::array<RoleSkillTypes, 4> roles;
};

}  // namespace vexa
