#pragma once

#include <vector>

namespace vexa {

/// A player on a position, and how strong he would be there.
struct AutoSetPlayerClass {
  int playerID = 0;
  int mapPosition = 0;
  float strength = 0;

  /// Takes the strongest candidate whose player and position are both free, again and again; of equal ones the first.
  /// The result is in the order of the positions.
  static std::vector<AutoSetPlayerClass> PlaceGreedily(std::vector<AutoSetPlayerClass> candidates);
};

}  // namespace vexa
