/*
 * Holds the older match model and its kill feed against the current ones. The first test reads the
 * same match JSON through both models and compares them round by round. The second puts the older
 * feed alone on the page, compares its recycling list with the plain rows, and then fills the list
 * with new entries to see that reused cells carry nothing over.
 */
#include "engine/assets/Template.h"
#include "engine/ui/RecyclingList.h"
#include "game/matchday/MatchDAO.h"
#include "game/ui/framework/PageManager.h"
#include "game/viewer/older/KillFeedScrollerController.h"
#include "game/viewer/older/MapMatch.h"
#include "tests/game/viewer/ViewerTest.h"

namespace vexa {
namespace {

class OlderFeedTest : public ViewerTest {};

TEST_F(OlderFeedTest, TheOlderModelReadsWhatTheCurrentOneDoes) {
  const MatchMapDAO current = MatchDAO(Read<MatchDTO>(Match())).maps.at(0);
  const auto older = viewer::MapMatch::MapFromToken(Match()["maps"][0], 0);
  EXPECT_EQ(older.mapName, current.name());
  EXPECT_EQ(older.terrorist_first, current.isTerroristsFirst());
  // Has to hold before the loop, which uses each older round's own number as an index into the
  // current rounds.
  ASSERT_EQ(older.Rounds.size(), current.rounds.size());
  for (const viewer::Round& round : older.Rounds) {
    const MapRoundDAO& same = current.rounds.at(round.current);
    const MapRoundInfoDAO& info = same.roundInfo;
    EXPECT_EQ(std::tuple(round.team2_round_score, round.winner, round.winType, round.roundActions.size()),
              std::tuple(same.team2Score(), info.winner(), info.winTypeString(), same.roundActions.size()));
    EXPECT_EQ(
        std::tuple(round.info.whatTeamIsTerrorist, round.info.team2EquipmentValue, round.info.playerIds,
                   round.info.player_cash, round.info.playerWeapons),
        std::tuple(info.terrorist(), info.team2EquipmentValue(), info.playerIDs, info.playerCash, info.playerWeapons));
  }

  // One round without its win type empties the whole list of rounds, not just that round.
  Match()["maps"][0]["rounds"][3]["round_info"].erase("win_type");
  EXPECT_TRUE(viewer::MapMatch::MapFromToken(Match()["maps"][0], 0).Rounds.empty());
}

TEST_F(OlderFeedTest, BothRowsShowTheSameRoundAndAReusedCellKeepsNothing) {
  PageManager::Instance()->ClearPageHolder();
  Template::Load("Samples/OlderFeed")->Instantiate(PageManager::Instance()->pageHolder);
  driver.WaitFor("FeedPost");
  driver.Wait(1);
  const auto names = [&](const char* list) {
    // Labels that hold nothing but empty brackets are dropped, so that both displays can be
    // compared by their real texts.
    std::vector<std::string> texts = driver.Texts(list);
    std::erase(texts, "()");
    return texts;
  };
  // The list has cells only for the end of a long round.
  const std::vector<std::string> cells = names("feedController");
  // Guards the next check, because every text ends with an empty one and a list without cells
  // would pass.
  EXPECT_GT(cells.size(), 10);
  EXPECT_THAT(Join(names("rows"), " "), testing::EndsWith(Join(cells, " ")));

  const auto controller = Scene::FindFirst<KillFeedScrollerController>();
  for (int index = 0; index < 30; ++index) {
    // Only the type and the middle text are set, so any other text that shows up afterwards must
    // come from a cell's earlier use.
    const auto entry = std::make_shared<FeedPostHandler>();
    entry->msgTypeID = MatchTypes::Type::MAP_CTRL;
    entry->middle = std::to_string(index);
    controller->SetData(entry);
  }
  driver.Wait(1);
  EXPECT_EQ(names("feedController").back(), "29");
  // Reads the raw texts, not those from names, so even leftover empty brackets would fail as not
  // being a number.
  for (const std::string& text : driver.Texts("feedController")) EXPECT_TRUE(ParseInteger(text)) << text;
}

}  // namespace
}  // namespace vexa
