#pragma once

#include <nlohmann/json.hpp>

#include "game/app/DataManager.h"
#include "game/home/news/NewsFeedPaginationController.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "server/world/Scenes.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

class HomeTest : public GameTest {
 protected:
  using Fault = server::Fault;

  void Stage(const char* scene) {
    server.Change([&](server::World& world) { server::StageScene(world, scene); });
  }

  /// Opens home with these members in a reply that has nothing else to show.
  void ShowHome(const Json& members) {
    ServeHome(members);
    PageManager::IsInstantiated() ? Open(PageState::HOME) : LogIn();
  }
  void ServeHome(const Json& members) {
    const Json stock = {{"tokens", 1}, {"max_tokens", 4}};
    Json data = {{"training", stock}, {"ladder_info", stock}, {"youth", stock}, {"trade_offers", {{"keys_max", 5}}}};
    data.update(members);
    Serve("team/get-home", data);
  }
  void Serve(const char* path, const Json& data) {
    server.Mend(path);
    server.Answer(path, Fault::Reply(200, Json{{"data", data}}.dump()));
  }

  static Json Mission(int type, int progress, int goal, bool claimable = false) {
    return {{"mission_type", type}, {"progress", progress}, {"progress_max", goal}, {"is_claimable", claimable}};
  }
  static Json Prize(int id, int place, const char* tournament = "doz", const char* stage = "") {
    return {{"type", "cash"},
            {"amount", 100 * id},
            {"reward_id", id},
            {"reward_type", tournament == std::string("major") ? "major_place" : "aux_place"},
            {"tournament_reference",
             {{"tournament_id", id}, {"place", place}, {"tournament", tournament}, {"stage", stage}}}};
  }

  Ref<NewsFeedPaginationController> Feed() {
    return driver.Get("newsFeedController")->Get<NewsFeedPaginationController>();
  }
  /// The path of a part of the current card.
  std::string OnCard(std::string_view part) { return Format("SlideContainer/{0}/{1}", Feed()->SlideIndex(), part); }
  void Turn(const char* arrow = "nextSlideBtn") {
    driver.Tap(arrow);
    driver.Wait(0.6);
  }
  void TapClaim() {
    driver.WaitUntil([&] { return driver.Sees(OnCard("claimRewardButton")) && !Feed()->GetBlockSliding(); });
    driver.Wait(0.6);
    driver.Tap(OnCard("claimRewardButton"));
  }

  static bool CountersAreFrozen() { return PageManager::Instance()->topBar->PendingCurrencyReward(); }
};

}  // namespace vexa
