/*
 * Times how 500 players are read into game objects and their derived values computed, once from
 * text and once from a document that is already parsed. The list is gathered from a sample server
 * on first use and then shared, so the server's work is in neither figure. The gap between the two
 * is the cost of parsing.
 */
#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>

#include "game/squad/Team.h"
#include "server/SampleServer.h"
#include "server/world/World.h"

namespace vexa {

namespace {

/// A list of the sample world's first 500 players, each whole: weapon slots, skins, team and appearance.
const std::string& FiveHundredPlayers() {
  // The static local runs this once per process, however many benchmarks and repetitions ask for
  // the text.
  static const std::string text = [] {
    server::SampleServer server;
    server.AddTeam("bench");
    Json players = Json::array();
    for (const server::Team& team : server.Snapshot().teams) {
      for (const server::Player& player : team.players) {
        // Leaves only the inner loop. Each later team stops here at its first player, so the list
        // stays at 500.
        if (players.size() == 500) break;
        const std::string reply =
            server.Ask("player/get-player", {{"token", "bench"}, {"player_id", std::to_string(player.id)}});
        players.push_back(ParseJson(reply)->at("data").at("player"));
      }
    }
    return players.dump();
  }();
  return text;
}

// Touches several parts of each player, so that none of the reading can be skipped. The sum has no
// meaning of its own. Skill indices count from 1 to 12.
float DerivedValues(const Json& document) {
  float sum = 0;
  for (const Player& player : WrapAll<Player>(Read<Records<PlayerDTO>>(document))) {
    sum += player.GetSkinValueSum() + player.GetRoleSkillSum().rifler + player.appearance->heightModifier;
    for (int index = 1; index <= 12; ++index) sum += player.skills.GetSkillFromIndex(index);
  }
  return sum;
}

void FiveHundredPlayersFromText(benchmark::State& state) {
  const std::string& text = FiveHundredPlayers();
  for (auto _ : state) benchmark::DoNotOptimize(DerivedValues(*ParseJson(text)));
  state.counters["bytes"] = static_cast<double>(text.size());
}
BENCHMARK(FiveHundredPlayersFromText)->Unit(benchmark::kMillisecond);

/// The frame loop's share: a reply is parsed on the web thread.
void FiveHundredPlayersFromAParsedReply(benchmark::State& state) {
  const SharedJson document = ParseJson(FiveHundredPlayers());
  for (auto _ : state) benchmark::DoNotOptimize(DerivedValues(*document));
}
BENCHMARK(FiveHundredPlayersFromAParsedReply)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace vexa
