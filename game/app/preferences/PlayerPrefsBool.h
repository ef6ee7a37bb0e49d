#pragma once

#include <string_view>

#include "engine/platform/Preferences.h"
#include "game/Engine.h"

namespace vexa {

/// Flags of the whole device, kept as 1 and 0. Any other number reads as false.
class PlayerPrefsBool {
 public:
  static void SetBool(std::string_view name, bool booleanValue) { Preferences::SetInt(name, booleanValue ? 1 : 0); }
  static bool GetBool(std::string_view name, bool defaultValue = false) {
    return Preferences::Has(name) ? Preferences::Int(name) == 1 : defaultValue;
  }
};

}  // namespace vexa
