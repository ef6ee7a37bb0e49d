#include "game/squad/onboarding/IntroLineUp.h"

#include <algorithm>

#include "game/squad/roles/RoleRanking.h"

namespace vexa {
namespace {

using enum RoleSkillTypes;

RoleSkillTypes RoleOfStar(const Player& star) {
  const RoleSkillTypes best = RankRoles(star.GetRoleSkillSum(), {Sniper, Leader, Support, Rifle, Stream}).front().Type;
  return best == Sniper || best == Support ? best : Rifle;
}

/// What the places beside the star are given for, the first one's first.
std::array<RoleSkillTypes, 4> RolesBeside(RoleSkillTypes starRole) {
  if (starRole == Sniper) return {Rifle, Leader, Support, Rifle};
  if (starRole == Support) return {Rifle, Leader, Sniper, Rifle};
  return {Rifle, Support, Sniper, Rifle};
}

}  // namespace

IntroLineUp::IntroLineUp(std::vector<Player> squad) : others(std::move(squad)) {
  std::erase_if(others, [](const Player& player) { return !player.onTeam(); });
  if (!others.empty()) {
    star = others.back();
    others.pop_back();
    starRole = RoleOfStar(*star);
  }

  // By the value in the first of these roles; of equals, by that in the next.
  std::ranges::stable_sort(others, std::greater(), [beside = RolesBeside(starRole)](const Player& player) {
    std::array<float, 4> keys;
    std::ranges::transform(beside, keys.begin(),
                           [&](RoleSkillTypes role) { return RoleAmount(player.GetRoleSkillSum(), role); });
    return keys;
  });
  for (const Player& player : others) roles.push_back(RankRoles(player.GetRoleSkillSum()).front().Type);
}

}  // namespace vexa
