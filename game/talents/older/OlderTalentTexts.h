#pragma once

#include <array>
#include <string_view>

#include "game/talents/older/Talent.h"

namespace vexa {

/// What the older tree says of a talent. It speaks English only.
struct OlderTalentTexts {
  using Levels = std::array<std::string_view, 6>;

  /// Name and description are "Not found" outside the talent's own category; an unknown one has no level texts either.
  static OlderTalentTexts Of(Staff::StaffType category, std::string_view type);

  std::string_view name, description;
  Levels levels = {};
};

}  // namespace vexa
