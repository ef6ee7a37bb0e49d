// With names as long as another server may send, no label runs over what is beside it.

#include "engine/core/Text.h"
#include "engine/driving/Misfits.h"
#include "game/app/Preview.h"
#include "server/world/Scenes.h"
#include "tests/engine/support/CaseName.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class LongTextsTest : public GameTest, public testing::WithParamInterface<std::string> {};

TEST_P(LongTextsTest, NoNameRunsOverItsNeighbour) {
  server.Change([](server::World& world) { server::StageScene(world, "long-texts"); });
  LogIn();
  const Ref<Preview> preview = Preview::Open(GetParam());
  driver.WaitUntil([&] { return preview->IsDone(); });
  driver.Wait(3);
  // A name may shrink or end in dots, but a team's has 20 letters at most, for which there is room.
  for (const std::string& misfit : FindMisfits())
    EXPECT_TRUE(misfit.starts_with("tiny") || (misfit.starts_with("cut") && !Contains(misfit, "eamName"))) << misfit;
}

INSTANTIATE_TEST_SUITE_P(Pages, LongTextsTest,
                         testing::Values("Pages/Player_Page", "Pages/SkinOffers_Page", "Pages/SkinCollections_Page",
                                         "Pages/TransferFreeAgents_Page", "Pages/PostMatchPage",
                                         "Pages/LadderRankings_Page", "Pages/PlayersOverview_Page",
                                         "Pages/GameRoom_Page", "Pages/Inbox_Page"),
                         CaseNameOfPath);

}  // namespace
}  // namespace vexa
