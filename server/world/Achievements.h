#pragma once

#include <array>
#include <map>
#include <string_view>
#include <vector>

#include "server/world/Units.h"

namespace server {

struct Team;
struct World;

/// What is counted for achievements. Saved by number: add at the end.
enum class Deed { PlayMatch, WinMatch, PlayLadderMatch, Train, SpinYouth, HireYouth, SignSponsor };

/// A team's count for one achievement, which has three levels.
struct Achievement {
  std::string_view key;
  std::array<int, 3> goals;
  int count = 0;

  int Level() const;
};

void CountDeed(World& world, const Team& team, Deed deed);

/// All that there are. Matches whose time has come are played first.
std::vector<Achievement> AchievementsOf(World& world, const Team& team, Time now);

}  // namespace server
