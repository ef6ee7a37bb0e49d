#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "server/world/Dice.h"

// Designs that the game draws, each as the JSON text of its record.

namespace server {

/// They count from 1.
inline constexpr int kIllustrations = 24;

/// What tells logos apart at a glance.
struct Emblem {
  int illustration;
  int ramp;

  bool operator==(const Emblem&) const = default;
};
/// For up to 384 different names, all different. Each shows what its name speaks of.
std::vector<Emblem> EmblemsFor(std::span<const std::string> teamNames);

std::string MakeLogo(Dice& dice, std::string_view teamName, Emblem emblem);
/// The same logo with another name; one that can't be read stays as it is.
std::string WithName(const std::string& logo, std::string_view teamName);
std::string MakeShirt(Dice& dice);

}  // namespace server
