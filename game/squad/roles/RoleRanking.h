#pragma once

#include <array>

#include "game/squad/RoleSkill.h"

namespace vexa {

using RoleOrder = std::array<RoleSkillTypes, 5>;

/// As the screens list them.
inline constexpr RoleOrder kShownRoles = {RoleSkillTypes::Rifle, RoleSkillTypes::Sniper, RoleSkillTypes::Leader,
                                          RoleSkillTypes::Support, RoleSkillTypes::Stream};

float RoleAmount(const PlayerRoleSkillSum& roles, RoleSkillTypes role);
/// The highest first. Of equal values, the one that stands earlier in `order`.
std::array<RoleSkill, 5> RankRoles(const PlayerRoleSkillSum& roles, const RoleOrder& order = kShownRoles);

}  // namespace vexa
