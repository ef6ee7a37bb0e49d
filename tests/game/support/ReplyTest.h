#pragma once

#include <nlohmann/json.hpp>

#include "game/Engine.h"
#include "server/SampleServer.h"
#include "server/world/World.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {

/// For reading the sample server's replies into records: an app with no pages, signed in as the home team. The server's
/// clock stands still.
class ReplyTest : public DrivenTest {
 protected:
  ReplyTest();

  /// The "data" of the reply, asked for through the game's own API client. Throws when none comes.
  Json Fetch(std::string path, server::Fields fields = {});
  /// What the server knows of the home team now.
  server::Team HomeTeam() const { return *server.Snapshot().FindTeam(homeTeamID); }

  server::SampleServer server{{.clock = [] { return kStartUtc; }}};
  const std::int64_t homeTeamID = server.AddTeam(kToken);

 private:
  static constexpr const char* kToken = "token of the home team";
};

}  // namespace vexa
