/*
 * Measures what a match costs at each stage: simulated, answered by a sample server, parsed from
 * text, read into data objects and written back to JSON. The fixture finds a match that ended 2-1
 * and asks for its details; the benchmarks of reading and writing fetch that reply before their
 * loops, so the server's work stays out of their figures. Two others do without the fixture and
 * time one simulated map and a new server's first home page.
 */
#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>

#include "game/matchday/MatchDAO.h"
#include "game/matchday/PostMatchDAO.h"
#include "game/matchday/PostMatchDataEntity.h"
#include "game/viewer/MatchViewerDataEntity.h"
#include "server/SampleServer.h"
#include "server/match/Simulation.h"
#include "server/world/World.h"

namespace vexa {
namespace {

/// A server, and on it a best of three that went to its third map.
struct ThreeMaps {
  ThreeMaps() {
    server.AddTeam("bench");
    const SharedJson tournament = ParseJson(server.Ask("aux/get-status", {{"token", "bench"}}));
    // A score of 2-1 means that three maps were played. The loop does not stop at a hit, so the
    // last such match counts; without one the id stays empty.
    for (const Json& match : tournament->at("data").at("preliminary_round").at("matches"))
      if (match.value("score", "") == "2-1") id = match.at("id");
  }

  std::string Reply() { return server.Ask("match/get-info", {{"token", "bench"}, {"match_id", id}}); }

  server::SampleServer server;
  std::string id;
};

// The sizes are added up only to give the caller a value that depends on the reading, so that the
// compiler can't drop the work. A match without a third map throws at maps.at(2) and never yields
// a figure.
size_t ReadAll(const Json& reply) {
  const auto data = Read<MatchViewerDataEntity>(reply, "data");
  return MatchDAO(data.match).maps.at(2).rounds.size() + PostMatchDAO(data.postmatch).playersKilled().size();
}

void MatchOfThreeMapsFromText(benchmark::State& state) {
  const std::string text = ThreeMaps().Reply();
  // Parses anew in each pass; what this takes beyond the benchmark of the parsed reply is the
  // price of parsing.
  for (auto _ : state) benchmark::DoNotOptimize(ReadAll(*ParseJson(text)));
  state.counters["bytes"] = static_cast<double>(text.size());
}
BENCHMARK(MatchOfThreeMapsFromText)->Unit(benchmark::kMillisecond);

/// The frame loop's share: a reply is parsed on the web thread.
void MatchOfThreeMapsFromAParsedReply(benchmark::State& state) {
  const SharedJson reply = ParseJson(ThreeMaps().Reply());
  for (auto _ : state) benchmark::DoNotOptimize(ReadAll(*reply));
}
BENCHMARK(MatchOfThreeMapsFromAParsedReply)->Unit(benchmark::kMillisecond);

void MatchOfThreeMapsIntoAPageOption(benchmark::State& state) {
  // The way from JSON to the entity is gone once, here, and only the way back is timed.
  const auto entity = PostMatchDataEntity::FromJson(ParseJson(ThreeMaps().Reply())->at("data"));
  for (auto _ : state) benchmark::DoNotOptimize(entity.ToJson());
}
BENCHMARK(MatchOfThreeMapsIntoAPageOption)->Unit(benchmark::kMillisecond);

void MatchOfThreeMapsOnTheSampleServer(benchmark::State& state) {
  ThreeMaps match;
  for (auto _ : state) benchmark::DoNotOptimize(match.Reply());
}
BENCHMARK(MatchOfThreeMapsOnTheSampleServer)->Unit(benchmark::kMillisecond);

void SimulatedMap(benchmark::State& state) {
  const server::World world = server::MakeWorld(1, 1'780'000'000);
  std::uint64_t seed = 0;
  // Each pass rolls from a new seed, 1, 2, 3 and so on, so the figure averages over different
  // matches instead of repeating one.
  for (auto _ : state)
    benchmark::DoNotOptimize(
        server::Simulate(world.teams[34], world.teams[35], std::span(server::kMaps).first(1), server::Dice(++seed)));
}
BENCHMARK(SimulatedMap)->Unit(benchmark::kMillisecond);

/// The first request for the home page plays every match that is behind it.
void SampleServerToItsFirstHomePage(benchmark::State& state) {
  for (auto _ : state) {
    // The server has to be new in each pass, since a second request would find the matches already
    // played. Making it, adding the team and destroying it are timed too.
    server::SampleServer server;
    server.AddTeam("bench");
    benchmark::DoNotOptimize(server.Ask("team/get-home", {{"token", "bench"}}));
  }
}
BENCHMARK(SampleServerToItsFirstHomePage)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace vexa
