#pragma once

#include "server/SampleServer.h"
#include "server/world/competitions/Circuit.h"

namespace vexa {

/// To the server, all players have seen how each of their matches up to now ended. The device doesn't know.
inline void SeeAllResults(server::SampleServer& server) {
  const auto now = static_cast<server::Time>(server.Now());
  server.Change([now](server::World& world) {
    server::PlayMatchesDueBy(world, now, now);
    for (auto& [id, match] : world.matches) match.isSeen.fill(match.result != nullptr);
  });
}

}  // namespace vexa
