#pragma once

#include <algorithm>

#include "server/save/Saved.h"
#include "server/world/Units.h"

namespace server {

/// One turn of something that begins anew at fixed intervals.
struct Season {
  /// The one that `now` lies in, of a series whose season `first` begins at `firstStart`.
  static Season At(Time now, int first, Time firstStart, Time length) {
    const Time passed = std::max<Time>(0, now - firstStart) / length;
    return {first + static_cast<int>(passed), firstStart + passed * length, length};
  }

  Time End() const { return start + length; }
  Season Previous() const { return {number - 1, start - length, length}; }

  int number;
  Time start;
  Time length;
};
SAVED(Season, number, start, length)

}  // namespace server
