#pragma once

#include <vector>

#include "game/viewer/clips/maps/SpawnLocations.h"

namespace vexa {

class Actor;

/// The actors of one side, in the order in which they take their routes.
struct TeamSpawnOrder {
  /// The first mention counts.
  void AddUnique(const Ref<Actor>& actor, bool afterKeyEvent);

  std::vector<Ref<Actor>> actorsToSpawnAtStart, actorsToSpawnAfterKeyEvent;
};

struct SpawnOrder {
  /// On the side that he plays for.
  void Add(const Ref<Actor>& actor, bool afterKeyEvent);
  /// Draws a route for each from the shared generator, and puts him on its start. Answers those who got none.
  std::vector<Ref<Actor>> PlaceActorsOnLocations(const SpawnLocations& locations) const;

  TeamSpawnOrder counterTerrorists, terrorists;
};

}  // namespace vexa
