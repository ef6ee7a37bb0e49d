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
  roles = RolesBeside(starRole);

  // By the value in the first plate's role; of equals, by that in the next one's.
  std::ranges::stable_sort(others, std::greater(), [this](const Player& player) {
    std::array<float, 4> keys;
    std::ranges::transform(roles, keys.begin(),
                           [&](RoleSkillTypes role) { return RoleAmount(player.GetRoleSkillSum(), role); });
    return keys;
  });
}

}  // namespace vexa
