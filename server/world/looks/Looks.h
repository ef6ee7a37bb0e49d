#pragma once

#include <string>
#include <string_view>

#include "server/world/Dice.h"

// Designs that the game draws, each as the JSON text of its record.

namespace server {

/// They count from 1.
inline constexpr int kIllustrations = 24;

/// `serial` counts the teams from 0. Of the first 384, no two share both illustration and ramp.
std::string MakeLogo(Dice& dice, std::string_view teamName, int serial);
std::string MakeShirt(Dice& dice);

}  // namespace server
