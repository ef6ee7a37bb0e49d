#pragma once

#include "game/squad/PlayerBase.h"
#include "game/squad/roles/RoleRanking.h"

namespace vexa {

/// What a player's last training brought.
struct TrainingGains {
  static PlayerRoleSkillSum ByRole(const PlayerBase& player) {
    return {player.lastTrainedRiflerRoleUp(), player.lastTrainedAwperRoleUp(), player.lastTrainedIglRoleUp(),
            player.lastTrainedSupportRoleUp(), player.lastTrainedStreamerRoleUp()};
  }

  static float OfAllRoles(const PlayerBase& player) {
    const PlayerRoleSkillSum gains = ByRole(player);
    return gains.igl + gains.awper + gains.rifler + gains.support + gains.streamer;
  }

  static float OfAllSkills(const PlayerBase& player) {
    float sum = 0;
    for (int index = 1; index <= 12; ++index) sum += player.lastTrainedSkillUps.GetSkillFromIndex(index);
    return sum;
  }
};

}  // namespace vexa
