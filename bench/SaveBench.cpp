#include <benchmark/benchmark.h>

#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/platform/TemporaryFolder.h"
#include "server/SampleServer.h"

namespace {

using nlohmann::json;

/// A saved world in which a team has played five ladder matches a day for 90 days, and claimed its prizes.
struct NinetyDays {
  NinetyDays() {
    for (int day = 0; day < 90; ++day) {
      server.Wind(24 * 60 * 60);
      const json home = Data("team/get-home");
      for (const json& prize : home.at("tournament_prizes"))
        Data("team/claim-reward", {{"reward_id", prize.at("reward_id").dump()}});
      for (int match = 0; match < 5; ++match)
        Data("match/play", {{"match_id", Data("ladder/create-match").at("match_id").get<std::string>()}});
    }
  }

  static NinetyDays& Shared() {
    static NinetyDays played;
    return played;
  }

  json Data(const std::string& path, server::Fields fields = {}) {
    fields.emplace_back("token", "bench");
    return json::parse(server.Ask(path, fields)).at("data");
  }

  engine::TemporaryFolder folder;
  const server::Options options = {.adoptUnknownTokens = true, .saveFolder = folder.Path()};
  server::SampleServer server{options};
};

/// The deed itself takes microseconds.
void DeedSavedAfter90Days(benchmark::State& state) {
  NinetyDays& played = NinetyDays::Shared();
  for (int turn = 0; auto _ : state)
    played.Data("settings/set-language", {{"language", ++turn % 2 ? "de-DE" : "en-GB"}});
  state.counters["bytes"] = static_cast<double>(std::filesystem::file_size(played.folder.Path() + "/world.json"));
}
BENCHMARK(DeedSavedAfter90Days)->Unit(benchmark::kMillisecond);

void QuestionAfter90Days(benchmark::State& state) {
  NinetyDays& played = NinetyDays::Shared();
  for (auto _ : state) played.Data("user/get-languages");
}
BENCHMARK(QuestionAfter90Days)->Unit(benchmark::kMillisecond);

void WorldLoadedAfter90Days(benchmark::State& state) {
  const server::Options& options = NinetyDays::Shared().options;
  for (auto _ : state) server::SampleServer loaded(options);
}
BENCHMARK(WorldLoadedAfter90Days)->Unit(benchmark::kMillisecond);

}  // namespace
