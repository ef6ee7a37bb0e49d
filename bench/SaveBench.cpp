/*
 * Measures what a long history costs a server that saves its world: a request that changes
 * something, one that only asks, and the start of a new server from the saved folder. The world of
 * each scene is played on first use and kept for the rest of the process, so the benchmarks of one
 * scene share a server and its folder. Whichever runs first plays the 90 days, before its timed
 * loop begins.
 */
#include <benchmark/benchmark.h>

#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/platform/TemporaryFolder.h"
#include "server/SampleServer.h"

namespace {

using nlohmann::json;

/// A saved world that began with this scene, and in which a team has then played five ladder matches a day for 90 days,
/// and claimed its prizes.
struct NinetyDays {
  explicit NinetyDays(const char* scene) : options{.adoptUnknownTokens = true, .scene = scene} {
    // The server is made from a finished set of options, so the folder must be entered first. That
    // is why the server is an optional, filled in the body.
    options.saveFolder = folder.Path();
    server.emplace(options);
    for (int day = 0; day < 90; ++day) {
      server->Wind(24 * 60 * 60);
      const json home = Data("team/get-home");
      for (const json& prize : home.at("tournament_prizes"))
        Data("team/claim-reward", {{"reward_id", prize.at("reward_id").dump()}});
      for (int match = 0; match < 5; ++match)
        Data("match/play", {{"match_id", Data("ladder/create-match").at("match_id").get<std::string>()}});
    }
  }

  static NinetyDays& After(const char* scene) {
    static std::map<std::string, NinetyDays> played;
    // Plays the 90 days only if the scene is not in the map yet, and builds them in place, without
    // a copy or move. A std::map keeps its elements where they are, so references handed out
    // earlier stay valid.
    return played.try_emplace(scene, scene).first->second;
  }

  // Adds the token that all requests share and returns the reply's data. A reply without data
  // throws, so a failed request ends the run and is not timed as if it had worked.
  json Data(const std::string& path, server::Fields fields = {}) {
    fields.emplace_back("token", "bench");
    return json::parse(server->Ask(path, fields)).at("data");
  }

  // Declared before the server and so destroyed after it: the folder is there for as long as the
  // server may write to it.
  engine::TemporaryFolder folder;
  server::Options options;
  std::optional<server::SampleServer> server;
};

/// The deed itself takes microseconds.
void DeedSaved(benchmark::State& state, const char* scene) {
  NinetyDays& played = NinetyDays::After(scene);
  // Switches between two languages, so that no pass asks for the one that the pass before it has
  // set.
  for (int turn = 0; auto _ : state)
    played.Data("settings/set-language", {{"language", ++turn % 2 ? "de-DE" : "en-GB"}});
  state.counters["bytes"] = static_cast<double>(std::filesystem::file_size(played.folder.Path() + "/world.json"));
}

// The counterpart to DeedSaved: it takes the same way through Data, but with a request that only
// reads.
void Question(benchmark::State& state, const char* scene) {
  NinetyDays& played = NinetyDays::After(scene);
  for (auto _ : state) played.Data("user/get-languages");
}

void WorldLoaded(benchmark::State& state, const char* scene) {
  const server::Options& options = NinetyDays::After(scene).options;
  // The new server is given the save folder of the played one, which is still alive. Both its
  // construction and its destruction are timed.
  for (auto _ : state) server::SampleServer loaded(options);
}

BENCHMARK_CAPTURE(DeedSaved, After90Days, "")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Question, After90Days, "")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WorldLoaded, After90Days, "")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DeedSaved, AfterTwoYears, "veteran")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Question, AfterTwoYears, "veteran")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WorldLoaded, AfterTwoYears, "veteran")->Unit(benchmark::kMillisecond);

}  // namespace
