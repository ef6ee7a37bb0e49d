#pragma once

#include "game/Engine.h"

namespace vexa {

ENUM(RoleSkillTypes, Leader, Support, Stream, Rifle, Sniper);

/// A player's value in one role.
struct RoleSkill {
  RoleSkillTypes Type = RoleSkillTypes::Leader;
  float Amount = 0;
};

/// The same under the name that is shown, for ranking roles.
struct RoleValue {
  float value = 0;
  std::string name;
};

/// A player's values in all five roles, in the order in which they are shown.
struct PlayerRoleSkillSum {
  float rifler = 0;
  float awper = 0;
  float igl = 0;
  float support = 0;
  float streamer = 0;
};

}  // namespace vexa
