/*
 * Opens each page of a table while its request is spoilt, and expects the Reload button to lead to
 * the finished page. Every page goes through three faults in turn: an error status, no answer, and
 * data of the wrong kinds. Each fault serves one request, so the reload gets the usual answer.
 */
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/squad/SquadTest.h"

namespace vexa {
namespace {

using server::Fault;

struct Load {
  const char* name;
  PageState page;
  const char* path;
  /// What is there once the page is whole.
  const char* sign;
};

// The player page is listed twice because either of its two requests can fail alone. The names end
// up in the test names, where googletest wants them unique and without spaces.
const Load kLoads[] = {
    {"Overview", PageState::PLAYERSOVERVIEW, "player/get-player-overview", "playerBtn[7]"},
    {"Player", PageState::PLAYER, "player/get-player", "MoveBtn"},
    {"PlayersSkins", PageState::PLAYER, "team/get-skins", "MoveBtn"},
    {"FreeAgents", PageState::TRANSFER_FREEAGENTS, "transfer/get-daily-free-agents", "signPlayerBtn[3]"},
    {"Search", PageState::TEAMSEARCH, "team/search", "teamNameTxt"},
    {"StarPick", PageState::STARPLAYER_SELECT, "tutorial/get-star-players", "mainButton[2]"},
    {"IntroStage", PageState::INTROSTAGE, "player/get-players", "starPlayerStageHolder"}};

class SquadFaultsTest : public SquadTest, public testing::WithParamInterface<Load> {};
INSTANTIATE_TEST_SUITE_P(Squad, SquadFaultsTest, testing::ValuesIn(kLoads),
                         [](const auto& load) { return load.param.name; });

TEST_P(SquadFaultsTest, ReloadLeadsOnFromAFailureSilenceAndNonsense) {
  const Load& load = GetParam();
  const Ref<PageManager> pages = PageManager::Instance();
  // This parses as JSON, but numbers stand where lists and records belong.
  const Fault wrongKinds = Fault::Reply(200, R"({"data": {"players": 1, "player": 1, "skins": 1, "teams": 1}})");
  for (const Fault& fault : {Fault::Status(500), Fault::Never(), wrongKinds}) {
    server.Answer(load.path, fault, 1);
    pages->ShowPage(load.page, PageOptions().Add("player_id", OwnTeam().players.front().id).Add("Query", "er"));
    driver.WaitFor("text:Reload");
    driver.Wait(0.6);
    driver.Tap("text:Reload");
    // The sign alone could still be the one from the round before, so the loading screen must be
    // gone too.
    driver.WaitUntil([&] { return driver.Sees(load.sign) && !pages->loadingSpinner->IsLoadScreenShown(); });
    EXPECT_FALSE(pages->errorMessageManager->IsVisible());
  }
  TakeErrors();
}

}  // namespace
}  // namespace vexa
