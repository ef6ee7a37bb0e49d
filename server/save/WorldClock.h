#pragma once

#include <algorithm>

#include "server/save/Saved.h"
#include "server/world/Units.h"

namespace server {

/// A saved world's time, which never runs backwards. When the machine's clock has gone back, it goes on from where it
/// was, at the same pace, and is the machine's again once that has caught up.
struct WorldClock {
  Time latest = 0;
  Time lead = 0;  // over the machine's clock

  Time At(Time machineTime) {
    lead = machineTime >= latest ? 0 : std::max(lead, latest - machineTime);
    return latest = machineTime + lead;
  }
};
SAVED(WorldClock, latest, lead)

}  // namespace server
