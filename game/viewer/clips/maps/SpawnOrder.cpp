/*
 * Gathers actors by side and by moment of appearance, then pairs each group with routes drawn at
 * random from that side's offer. Add picks the side and the group, and PlaceActorsOnLocations
 * thins each offer to the group's size and matches by index. The order of adding therefore decides
 * who takes which surviving route.
 */
#include "game/viewer/clips/maps/SpawnOrder.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/viewer/clips/actors/Actor.h"

namespace vexa {
namespace {

using Routes = std::vector<Optional<clips::Path>>;

/// Those that are left keep their order, which is the order in which the viewpoint comes to see them.
Routes GetRandomLocations(Routes routes, std::size_t count) {
  if (routes.size() < count) Log::Error("Not enough spawn locations");
  // With 5 routes for 3 actors two are erased, one per pass. A null entry counts as a route here
  // and may survive the draw.
  while (routes.size() > count)
    routes.erase(routes.begin() + Random::Shared().Range(0, static_cast<int>(routes.size())));
  return routes;
}

void PlaceGroup(const std::vector<Ref<Actor>>& actors, const Routes& offered, std::vector<Ref<Actor>>& unplaced) {
  const Routes routes = GetRandomLocations(offered, actors.size());
  if (routes.size() != actors.size()) Log::Error("Not same number of actors to spawn and spawn locations");
  for (std::size_t index = 0; index < actors.size(); ++index) {
    // The size test comes first so that a shortage reads nothing past the end: with 3 actors and 2
    // routes, the third actor goes to unplaced.
    if (index < routes.size() && routes[index]) {
      routes[index]->PlaceActor(*actors[index]);
      continue;
    }
    Log::Error("Location is null when trying to place actor on spawn location");
    unplaced.push_back(actors[index]);
  }
}

}  // namespace

void TeamSpawnOrder::AddUnique(const Ref<Actor>& actor, bool afterKeyEvent) {
  // Both lists are searched, so a later call can't move an actor from one group to the other.
  if (std::ranges::count(actorsToSpawnAtStart, actor) || std::ranges::count(actorsToSpawnAfterKeyEvent, actor)) return;
  (afterKeyEvent ? actorsToSpawnAfterKeyEvent : actorsToSpawnAtStart).push_back(actor);
}

void SpawnOrder::Add(const Ref<Actor>& actor, bool afterKeyEvent) {
  if (!actor) return Log::Error("Disacarding actor, since affiliated to no team");
  (actor->GetTeam() == clips::Team::Counter ? counterTerrorists : terrorists).AddUnique(actor, afterKeyEvent);
}

std::vector<Ref<Actor>> SpawnOrder::PlaceActorsOnLocations(const SpawnLocations& locations) const {
  std::vector<Ref<Actor>> unplaced;
  const auto placeSide = [&](const TeamSpawnOrder& order, const TeamSpawnLocations& routes) {
    // The groups draw from one generator in turn, so changing their order changes the routes
    // drawn.
    PlaceGroup(order.actorsToSpawnAtStart, routes.paths, unplaced);
    PlaceGroup(order.actorsToSpawnAfterKeyEvent, routes.spawnLocationsAfterKeyEvent, unplaced);
  };
  placeSide(counterTerrorists, locations.counterTerrorists);
  placeSide(terrorists, locations.terrorists);
  return unplaced;
}

}  // namespace vexa
