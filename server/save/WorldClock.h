#pragma once

#include <algorithm>

#include "server/save/Saved.h"
#include "server/world/Units.h"

namespace server {

/// A saved world's time, which never runs backwards. When the machine's clock has gone back, it goes on from where it
/// was, at the same pace, and is the machine's again once that has caught up.
struct WorldClock {
  /// A clock that goes on by more than this at a stroke was wrong and has been set, so the lead over it no longer
  /// holds.
  static constexpr Time kLongestBreak = 30 * kDay;

  Time latest = 0;
  Time lead = 0;  // over the machine's clock

  Time At(Time machineTime) {
    const Time passed = machineTime - (latest - lead);
    const Time missing = std::max<Time>(0, latest - machineTime);
    const bool wasSet = passed < 0 || passed > kLongestBreak;
    if (wasSet || missing == 0) lead = missing;
    return latest = machineTime + lead;
  }
};
SAVED(WorldClock, latest, lead)

}  // namespace server
