#pragma once

#include "game/Engine.h"

namespace vexa {

ENUM(RoleSkillTypes, Leader, Support, Stream, Rifle, Sniper);

/// The term of a role's name.
constexpr std::string_view CaptionTermOf(RoleSkillTypes role) {
  switch (role) {
    case RoleSkillTypes::Leader: return "Game/Leader";
    case RoleSkillTypes::Support: return "Game/Support";
    case RoleSkillTypes::Stream: return "Game/Streamer";
    case RoleSkillTypes::Rifle: return "Game/Rifler";
    case RoleSkillTypes::Sniper: return "Game/Sniper";
  }
  return "";
}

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
