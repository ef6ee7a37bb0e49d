#include "game/squad/roles/RoleRanking.h"

#include <algorithm>

namespace vexa {

float RoleAmount(const PlayerRoleSkillSum& roles, RoleSkillTypes role) {
  switch (role) {
    case RoleSkillTypes::Leader: return roles.igl;
    case RoleSkillTypes::Support: return roles.support;
    case RoleSkillTypes::Stream: return roles.streamer;
    case RoleSkillTypes::Rifle: return roles.rifler;
    case RoleSkillTypes::Sniper: return roles.awper;
  }
  return 0;
}

std::array<RoleSkill, 5> RankRoles(const PlayerRoleSkillSum& roles, const RoleOrder& order) {
  std::array<RoleSkill, 5> ranked;
  std::ranges::transform(order, ranked.begin(),
                         [&](RoleSkillTypes role) { return RoleSkill{role, RoleAmount(roles, role)}; });
  std::ranges::stable_sort(ranked, std::greater(), &RoleSkill::Amount);
  return ranked;
}

}  // namespace vexa
