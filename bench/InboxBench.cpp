/*
 * Times two pieces of interface work in a logged-in game: opening the flag picker up to its first
 * drawn frame, and filling the inbox list with a hundred messages. Both pause the clock for the
 * steps that bring the page back to its starting state.
 */
#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "game/home/inbox/InboxScrollerController.h"
#include "game/home/settings/SettingsChangeNationality_ModalContent.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "server/world/World.h"

namespace vexa {
namespace {

/// Within 33 ms, until its first frame is drawn. The first opening also reads its templates.
void FlagPickerOpens(benchmark::State& state) {
  RunningGame game;
  game.LogInWithoutMatches();
  game.Open(PageState::SETTINGS);
  for (int frame = 0; frame < 10; ++frame) DrawFrame(game);
  for (auto _ : state) {
    SettingsChangeNationality_ModalContent::Open({});
    DrawFrame(game);
    state.PauseTiming();
    // The picker is closed and a frame drawn without it, so that each iteration opens it afresh.
    ModalManager::Instance()->HideInstantly();
    DrawFrame(game);
    state.ResumeTiming();
  }
}

/// Within 15 ms, from the parsed reply to rows that are laid out.
void HundredMessagesListed(benchmark::State& state) {
  RunningGame game;
  game.LogInWithoutMatches();
  game.Open(PageState::INBOX);
  game.server.Change([](server::World& world) {
    std::vector<server::Message>& messages = world.inboxes.begin()->second.messages;
    // The index runs on into the copies, so the list grows from any start but an empty one. With 8
    // messages, the ninth is the first made 10 days older, and the seventeenth is 20 days older.
    for (size_t index = 0; messages.size() < 100; ++index) {
      server::Message older = messages[index];
      older.id = world.NextId();
      older.time -= 10 * server::kDay;
      messages.push_back(older);
    }
  });
  SharedJson messages;
  APICallManager::Instance()->Post({{"limit", "100"}, {"offset", "0"}}, "message/get-messages", [&](const Json& reply) {
    messages = Share(Member(Member(reply, "data"), "messages"));
  });
  game.driver.WaitUntil([&] { return messages != nullptr; });

  // Must follow the request above, which needs the full reply. From here on the inbox page gets an
  // empty list when it opens, so the rows come from the timed call.
  game.server.Answer("message/get-messages", server::Fault::Reply(200, R"({"data": {"messages": []}})"));
  for (auto _ : state) {
    state.PauseTiming();
    game.Open(PageState::INBOX);
    const auto list = game.driver.Get("inboxScroller")->Get<InboxScrollerController>();
    state.ResumeTiming();
    list->FillData(*messages, false);
    game.driver.WaitFrames();
    state.counters["rows"] = list->Rows().size();
  }
}

// Registered ahead of the other row and held to one iteration, so the first opening is reported by
// itself.
BENCHMARK(FlagPickerOpens)->Name("FlagPickerOpensFirst")->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(1);
BENCHMARK(FlagPickerOpens)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(20);
BENCHMARK(HundredMessagesListed)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(20);

}  // namespace
}  // namespace vexa
