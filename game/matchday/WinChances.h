#pragma once

#include "game/net/Required.h"

namespace vexa {

/// For each map, team 1's and team 2's chance in percent.
using WinChances = std::optional<std::vector<std::vector<int>>>;

/// One team's chance on each map; `team` is 0 or 1. Throws `JsonError` when there are none or a pair is short.
inline std::vector<int> WinChancesOf(const WinChances& chances, size_t team) {
  return MakeEach(chances, "win_chance",
                  [team](const std::vector<int>& pair, int) { return RequiredAt(pair, team, ""); });
}

}  // namespace vexa
