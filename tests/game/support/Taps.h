#pragma once

#include "engine/platform/Driver.h"

namespace vexa {

/// False, and nothing happens, when it isn't there or a finger can't reach it.
inline bool TryToTap(engine::Driver& driver, const std::string& path) {
  try {
    driver.Tap(path);
    return true;
  } catch (const engine::DriverError&) {
    return false;
  }
}

}  // namespace vexa
