#pragma once

#include <string>

#include "engine/core/Json.h"
#include "game/Engine.h"

namespace vexa {

struct Staff {
  /// The older tree's categories, by their numbers on the wire.
  enum class StaffType { BusinessManager = 1, Coach, Analyst };
};

/// A talent of the older tree.
struct Talent {
  /// Never fails: it keeps what it had read by then.
  static Talent TalentFromToken(const Json& data, Staff::StaffType staffType);

  Staff::StaffType staff = Staff::StaffType::BusinessManager;
  int tier = 0;
  int owned = 0;
  int maxPoints = 0;
  std::string type;
  bool canUpgrade = false;
};

}  // namespace vexa
