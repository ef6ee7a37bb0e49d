#pragma once

#include <optional>

#include "server/save/Saved.h"
#include "server/world/Units.h"

namespace server {

/// Where the first major and the first week lie. Left as it is, a new world is two rounds into both.
struct Calendar {
  std::optional<Time> firstMajorStart, firstWeekStart;
  int firstWeek = 41;                 // its number, which decides its brand
  bool playsFirstQualifiers = false;  // else everybody is prequalified for the first major
};
SAVED(Calendar, firstMajorStart, firstWeekStart, firstWeek, playsFirstQualifiers)

enum class Luck { Fair, Win, Lose };

/// How the tournament matches of teams that somebody plays end, before and after the world was made.
struct Fortune {
  Luck past = Luck::Fair, coming = Luck::Fair;
};
SAVED(Fortune, past, coming)

}  // namespace server
