#pragma once

#include "server/SampleServer.h"
#include "server/world/World.h"

namespace vexa {

/// Gives the home team this many further skins, of all designs and wear classes in turn.
inline void GiveSkins(server::SampleServer& server, int count) {
  server.Change([count](server::World& world) {
    const auto types = server::SkinTypes();
    for (int number = 0; number < count; ++number)
      world.teams.front().skins.push_back({world.NextId(), &types[number % types.size()], number * 37 % 100 + 0.5});
  });
}

}  // namespace vexa
