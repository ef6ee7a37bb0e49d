#include <benchmark/benchmark.h>

#include <chrono>

#include "game/net/APICallManager.h"
#include "game/squad/TeamDTO.h"
#include "tests/game/support/RunningGame.h"

namespace vexa {
namespace {

/// The players of a squad, repeated until the reply has this many bytes.
std::string LargeSquad(server::SampleServer& server, size_t bytes) {
  server.AddTeam("token");
  const SharedJson squad = ParseJson(server.Ask("player/get-players", {{"token", "token"}}));
  std::string players;
  while (players.size() < bytes)
    for (const Json& player : Elements(Member(Member(*squad, "data"), "players"))) players += "," + TextOf(player);
  return R"({"data":{"players":[)" + players.substr(1) + "]}}";
}

/// One after another, with the whole game running and each reply passing its hooks.
void ThousandRequests(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  for (auto _ : state) {
    int answered = 0;
    for (int sent = 0; sent < 1000; ++sent) {
      APICallManager::Instance()->Post("user/get-languages", [&](const Json&) { ++answered; });
      game.app->Step();
    }
    if (answered != 1000) state.SkipWithError("a request failed");
  }
}
BENCHMARK(ThousandRequests)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

/// From the send to the records, which should take 40 ms at most. A stepped app waits in `Post` while the web thread
/// fetches and parses, so "frame_ms" is all that a running frame loop would feel.
void MegabyteReply(benchmark::State& state) {
  RunningGame game;
  game.server.Answer("large", server::Fault::Reply(200, LargeSquad(game.server, 1 << 20)));
  std::chrono::duration<double, std::milli> inFrame{};
  for (auto _ : state) {
    TeamDTO team;
    APICallManager::Instance()->Post("large", [&](const Json& reply) { team = Read<TeamDTO>(reply, "data"); });
    const auto begin = std::chrono::steady_clock::now();
    game.app->Step();
    inFrame += std::chrono::steady_clock::now() - begin;
    if (team.players.empty()) state.SkipWithError("the reply wasn't read");
  }
  state.counters["frame_ms"] = {inFrame.count(), benchmark::Counter::kAvgIterations};
}
BENCHMARK(MegabyteReply)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

/// What the fixture costs a test: a server, an app, the login and the home page.
void StartAndLogIn(benchmark::State& state) {
  for (auto _ : state) RunningGame().LogIn();
}
BENCHMARK(StartAndLogIn)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

}  // namespace
}  // namespace vexa
