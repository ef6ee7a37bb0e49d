#pragma once

#include "engine/driving/Driver.h"

namespace vexa {

/// False, and nothing happens, when it isn't there or a finger can't reach it.
inline bool TryToTap(engine::Driver& driver, const engine::FingerTarget& target) {
  try {
    driver.Tap(target);
    return true;
  } catch (const engine::DriverError&) {
    return false;
  }
}

}  // namespace vexa
