#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "server/world/Dice.h"

// Invented names. People are put together from a country's given names and family names, teams and nicknames from
// words.

namespace server {

struct Nation {
  std::string_view country;
  std::string_view region;  // as in majors: "europe", "americas", "asia" or "cis"
  std::string_view language;
  std::array<std::string_view, 8> firstNames;
  std::array<std::string_view, 8> lastNames;
};

std::span<const Nation> Nations();
/// The first nation for a country that has none.
const Nation& NationOf(std::string_view country);

/// As many as there are, all different, in random order.
std::vector<std::string> TeamNames(Dice dice);

/// The team name at a place of an order that `dice` fixes. Two thousand places in a row have different ones.
std::string TeamName(Dice dice, int place);

/// The place of the ramp, from 0, that suits a team name of ours which begins with a colour.
std::optional<int> ColorIn(std::string_view teamName);
/// The number of the illustration that shows what such a name speaks of.
std::optional<int> MascotIn(std::string_view teamName);

/// The nickname at a place of an order that `dice` fixes. No two places have the same one.
std::string Nickname(Dice dice, int place);

}  // namespace server
