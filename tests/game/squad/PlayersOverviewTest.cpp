/*
 * Drives the squad's overview page by its buttons and compares what it shows with the state the
 * test server holds. Expected orders, values and counts are worked out anew from the server's
 * team, so a test reads that team after the change it wants reflected. Tab 0 carries the skills
 * and the sorting heads, tab 1 the streaming switches and tab 2 the skins with their equip
 * buttons. Tests of failures queue a fault first and then tap, because a fault is used up by the
 * next requests for its path.
 */
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "game/squad/SquadTexts.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "tests/game/squad/SquadTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::Contains;
using testing::Each;
using testing::IsEmpty;

class PlayersOverviewTest : public SquadTest {
 protected:
  void OpenWith(const server::Skin& skin) {
    Open(PageState::PLAYERSOVERVIEW, PageOptions().Add("selectedSkinID", skin.id));
  }
  // The pause gives the tab time to change, so callers may read rows or tap in it straight away.
  void ShowTab(int tab) {
    driver.Tap("tabs " + std::to_string(tab));
    driver.Wait(0.8);
  }
  std::vector<std::string> Order() { return TextsOfAll("playerBtn"); }
  static std::vector<std::string> NamesOf(const std::vector<server::Player>& players) {
    std::vector<std::string> names;
    for (const server::Player& player : players) names.push_back(player.nickname);
    return names;
  }

  // Both lists follow the server's order of players and are compared whole, so a missing row fails
  // as well as a wrong figure. It holds only while the page is unsorted and the skins tab is open.
  void ExpectRowsAsOnTheServer() {
    const server::Team team = OwnTeam();
    std::vector<std::string> values, counts;
    for (const server::Player& player : team.players) {
      values.push_back(SquadTexts::Money(team.EquipmentValue(player)));
      counts.push_back(std::to_string(std::ranges::count(team.skins, player.id, &server::Skin::playerId)));
    }
    EXPECT_EQ(TextsOfAll("totalEquipmentValueTxt"), values);
    EXPECT_EQ(TextsOfAll("totalSkinEquippedTxt"), counts);
  }
};

TEST_F(PlayersOverviewTest, SortsStablyAndSharesTheOrderBetweenTabs) {
  ChangeOwnTeam([](server::Team& team) { team.players[3].lastGains[0] = 1.2; });
  // Copied after the change and then sorted step by step along with the page, so that ties can be
  // followed through all the sorts.
  std::vector<server::Player> players = OwnTeam().players;
  Open(PageState::PLAYERSOVERVIEW);
  EXPECT_EQ(Order(), NamesOf(players));
  EXPECT_EQ(driver.Text("totalTrainingDone[3]"), "+1.2");

  const auto enthusiasm = [](const server::Player& player) { return player.skills[11]; };
  driver.Tap("ByEnthusiasm");
  // Must be stable like the page's own sort: players with equal values keep the order they had
  // before the tap.
  std::ranges::stable_sort(players, std::less(), enthusiasm);
  EXPECT_EQ(Order(), NamesOf(players));

  driver.Tap("BySkillsTrainingIntensity");
  driver.Tap("BySkillsTrainingIntensity");
  // Two taps sort downwards by gain, which puts player 3 with his 1.2 first. The rest must stay in
  // their order by enthusiasm; a page that merely reversed its list on the second tap would turn
  // them round and fail here.
  std::ranges::stable_partition(players, [](const server::Player& player) { return player.lastGains[0] > 0; });
  // Tab 0 comes last, so the order has to survive leaving the tab and returning to it as well.
  for (const int tab : {1, 2, 0}) {
    ShowTab(tab);
    EXPECT_EQ(Order(), NamesOf(players)) << tab;
  }
}

TEST_F(PlayersOverviewTest, TheSortColumnOutlivesThePage) {
  Open(PageState::PLAYERSOVERVIEW);
  driver.Tap("ByControl");
  const std::vector<std::string> upwards = Order();
  Open(PageState::PLAYERSOVERVIEW);
  EXPECT_FALSE(driver.Sees("arrowIcon"));
  // The reopened page shows no arrow, yet it still knows the column, so this first tap counts as
  // the second one and sorts downwards. An exact mirror image needs a squad without ties in this
  // column, since a stable sort wouldn't turn those round.
  driver.Tap("ByControl");
  EXPECT_EQ(Order(), std::vector(upwards.rbegin(), upwards.rend()));
}

TEST_F(PlayersOverviewTest, BackFromTheShopTheOrderIsAsItWas) {
  for (const int tab : {0, 1}) {
    // Each round starts from another page, so that the overview is opened afresh and not found as
    // the last round left it.
    Open(PageState::HOME);
    Open(PageState::PLAYERSOVERVIEW);
    driver.Tap("ByMorale");
    ShowTab(tab);
    // The order is read from the page and not worked out, because the second round's tap on the
    // same head may sort the other way.
    const std::vector<std::string> sorted = Order();
    // Without this, a page that forgot its sorting could pass by showing the server's order.
    ASSERT_NE(sorted, NamesOf(OwnTeam().players));
    Open(PageState::SHOP);
    driver.Key("escape");
    WaitForPage(PageState::PLAYERSOVERVIEW);
    EXPECT_EQ(Order(), sorted) << tab;
    EXPECT_EQ(driver.Sees("arrowIcon"), tab == 0) << "the column is on the first tab";
  }
}

TEST_F(PlayersOverviewTest, ASortingHeadLightsUpUnderTheFinger) {
  Open(PageState::PLAYERSOVERVIEW);
  const Ref<Image> head = driver.Find("ByControl")->Get<Image>();
  EXPECT_EQ(head->Tint().a, 0);
  driver.Press("ByControl");
  driver.Wait(0.2);
  // Only a lower bound is checked, so the test doesn't depend on the final tint or on how far a
  // fade has come after 0.2 seconds.
  EXPECT_GT(head->Tint().a, 0.1f);
  EXPECT_FALSE(driver.Sees("arrowIcon")) << "it sorts only when the finger is lifted";
  driver.Release();
}

TEST_F(PlayersOverviewTest, OnlyAFlipOfTheSwitchIsPosted) {
  Open(PageState::PLAYERSOVERVIEW);
  ShowTab(1);
  // Showing the tab puts every switch into its player's state, and that must not be taken for a
  // flip.
  EXPECT_THAT(server.Requests("player/set-streaming"), IsEmpty());
  // Player 1 starts switched off and player 5 switched on, so there is one flip in each direction
  // and one request for each.
  driver.Tap("switchUIElementBtn[1]");
  driver.Tap("switchUIElementBtn[5]");
  driver.Wait(0.2);
  EXPECT_TRUE(OwnTeam().players[1].isStreaming);
  EXPECT_FALSE(OwnTeam().players[5].isStreaming);
  EXPECT_EQ(server.Requests("player/set-streaming").size(), 2);
}

TEST_F(PlayersOverviewTest, ReloadSendsAFailedFlipAgain) {
  Open(PageState::PLAYERSOVERVIEW);
  ShowTab(1);
  // The fault serves one request only, so the one that Reload sends gets through. The failed one
  // leaves the server's team as it was.
  server.Answer("player/set-streaming", server::Fault::Status(500), 1);
  driver.Tap("switchUIElementBtn[1]");
  driver.WaitFor("text:Reload");
  EXPECT_FALSE(OwnTeam().players[1].isStreaming);
  driver.Wait(0.6);
  driver.Tap("text:Reload");
  driver.Wait(2);
  EXPECT_TRUE(OwnTeam().players[1].isStreaming);
  TakeErrors();
}

TEST_F(PlayersOverviewTest, ReloadSendsAllFlipsThatFailed) {
  Open(PageState::PLAYERSOVERVIEW);
  ShowTab(1);
  server.Answer("player/set-streaming", server::Fault::Status(500), 2);
  // The answers to generate_204 are held back too, and the wait of 3 seconds outlasts them. One
  // tap on Reload then has to send both flips, which makes four requests: two failed and two
  // repeated.
  server.Answer("generate_204", server::Fault::Late(2), 2);
  for (const char* flip : {"switchUIElementBtn[1]", "switchUIElementBtn[2]"}) driver.Tap(flip);
  driver.Wait(3);
  driver.Tap("text:Reload");
  driver.Wait(2);
  EXPECT_TRUE(OwnTeam().players[1].isStreaming && OwnTeam().players[2].isStreaming);
  EXPECT_EQ(server.Requests("player/set-streaming").size(), 4);
  TakeErrors();
}

TEST_F(PlayersOverviewTest, AFlipThatNeverArrivedDoesNotUndoTheNextOne) {
  Open(PageState::PLAYERSOVERVIEW);
  ShowTab(1);
  // The first flip, to on, hangs for 3 seconds and is lost, while the second, to off, follows
  // after 1. If the lost one were simply sent again afterwards, the player would end up streaming.
  server.Answer("player/set-streaming", server::Fault::Drop().After(3), 1);
  for (int flip = 0; flip < 2; ++flip) {
    driver.Tap("switchUIElementBtn[1]");
    driver.Wait(1);
  }
  driver.Wait(3);
  EXPECT_FALSE(OwnTeam().players[1].isStreaming);
}

TEST_F(PlayersOverviewTest, APageThatOpensMeanwhileShowsALateFlip) {
  Open(PageState::PLAYERSOVERVIEW);
  ShowTab(1);
  for (const PageState page : {PageState::PLAYERSOVERVIEW, PageState::GAMEROOM}) {
    // Read anew each round, because the round before has flipped it: the first goes from off to
    // on, the second back to off.
    const bool before = OwnTeam().players[1].isStreaming;
    server.Answer("player/set-streaming", server::Fault::Late(2), 1);
    driver.Tap("switchUIElementBtn[1]");
    Open(page);
    // The other page has a switch of the same name, so one check serves both, but here the tab
    // must be opened first.
    if (page == PageState::PLAYERSOVERVIEW) ShowTab(1);
    EXPECT_EQ(driver.Get("switchUIElementBtn[1]")->Get<Toggle>()->IsOn(), !before) << NameOf(page);
  }
}

TEST_F(PlayersOverviewTest, AFlipThatFailedIsNotToldOfAfterTheNextOne) {
  Open(PageState::PLAYERSOVERVIEW);
  ShowTab(1);
  server.Answer("player/set-streaming", server::Fault::Status(500), 1);
  // The first flip fails at once, but the answer to generate_204 takes 2 seconds. The second flip
  // succeeds after 1, so by the time that answer comes there is nothing left to reload.
  server.Answer("generate_204", server::Fault::Late(2), 1);
  for (int flip = 0; flip < 2; ++flip) {
    driver.Tap("switchUIElementBtn[1]");
    driver.Wait(1);
  }
  driver.Wait(2);
  EXPECT_FALSE(driver.Sees("text:Reload"));
  TakeErrors();
}

TEST_F(PlayersOverviewTest, BothRowsCountToTheServersFiguresWhenASkinChangesHands) {
  const std::vector<server::Player> players = OwnTeam().players;
  // One skin must stay, because GiveSkin copies the first one. Nobody wears it, so the only worn
  // skins are those the test hands out.
  ChangeOwnTeam([](server::Team& team) { team.skins.resize(1), team.skins[0].playerId = 0; });
  const server::Skin moved = GiveSkin("awp", players[0].id);
  GiveSkin("awp", players[1].id);
  OpenWith(moved);
  EXPECT_FALSE(driver.Sees("totalEquippedHeader"));
  EXPECT_FALSE(driver.Sees("skinsTopEquipSkinBtn"));

  // Takes the skin from row 0 and puts it in the place of row 1's own, so the figures of both rows
  // change.
  driver.Tap("SkinRow[1]/equippedSkinEquipBtn");
  driver.Wait(0.3);
  // Leaving in mid-count must not leave half a figure.
  ShowTab(0);
  ShowTab(2);

  EXPECT_EQ(OwnTeam().Equipped(players[1], "awp")->id, moved.id);
  ExpectRowsAsOnTheServer();
}

TEST_F(PlayersOverviewTest, ShowsWhatWillComeOffAlsoWhenItIsOfAnotherKind) {
  const server::Player player = OwnTeam().players[0];
  // The two weapons of a pair have different keys but share one place on the player, so putting on
  // the first takes off the second.
  for (const auto& [chosen, worn] : {std::pair("viper", "driv"), {"kara", "butt"}}) {
    ChangeOwnTeam([](server::Team& team) { team.skins.resize(1), team.skins[0].playerId = 0; });
    const server::Skin old = GiveSkin(worn, player.id);
    OpenWith(GiveSkin(chosen));
    EXPECT_THAT(driver.Text("SkinRow[0]/equippedSkinElement"), testing::HasSubstr(std::string(old.type->name)));
    EXPECT_FALSE(driver.Sees("SkinRow[1]/equippedSkinElement"));
    driver.Tap("SkinRow[0]/equippedSkinEquipBtn");
    driver.Wait(1);
    // Place 0 is the skin that was kept, 1 the old one and 2 the chosen one, in the order they
    // were added.
    EXPECT_EQ(OwnTeam().skins[1].playerId, 0);
  }
}

TEST_F(PlayersOverviewTest, EquipsWhatTheSelectorChose) {
  Open(PageState::PLAYERSOVERVIEW);
  ShowTab(2);
  driver.Tap("skinsTopEquipSkinBtn");
  driver.Wait(2);
  driver.Tap("collumnView0");
  driver.Wait(0.5);
  // A row offers this button when its player has nothing in the chosen skin's place; otherwise it
  // is equippedSkinEquipBtn.
  driver.Tap("SkinRow[5]/noEquippedEquipBtn");
  driver.Wait(1);
  EXPECT_GT(OwnTeam().EquipmentValue(OwnTeam().players[5]), 0);
  ExpectRowsAsOnTheServer();
}

TEST_F(PlayersOverviewTest, BackFromAPlayerTheTabIsOpenAndAnEquippedSkinIsNotOfferedAgain) {
  ChangeOwnTeam([](server::Team& team) { team.skins.resize(1), team.skins[0].playerId = 0; });
  // Goes to a player and back by the escape key, and expects the skins tab to be open still.
  const auto visitAPlayer = [&] {
    driver.Tap("playerBtn");
    WaitForPage(PageState::PLAYER);
    driver.Key("escape");
    WaitForPage(PageState::PLAYERSOVERVIEW);
    EXPECT_TRUE(driver.Sees("skinsSubmenu"));
  };
  OpenWith(OwnTeam().skins[0]);
  visitAPlayer();
  ASSERT_TRUE(driver.Sees("skinChosenTop")) << "it hasn't been equipped yet";
  driver.Tap("noEquippedEquipBtn");
  driver.Wait(1);
  visitAPlayer();
  EXPECT_FALSE(driver.Sees("skinChosenTop"));
}

TEST_F(PlayersOverviewTest, AnOpenEquipLocksThePageAndAnyReplyFreesIt) {
  ChangeOwnTeam([](server::Team& team) { team.skins.resize(1), team.skins[0].playerId = 0; });
  OpenWith(OwnTeam().skins[0]);
  // The reply has a good status but no data, and takes 3 seconds. Of the four taps only the first
  // may act; the second equip, the change of tab and the dropping of the skin all fall into the
  // wait.
  server.Answer("player/set-skin", Fault::Reply(200, "{}").After(3), 1);
  for (const char* place : {"noEquippedEquipBtn[0]", "noEquippedEquipBtn[1]", "tabs 0", "skinX"}) driver.Tap(place);
  driver.Wait(4);
  EXPECT_EQ(server.Requests("player/set-skin").size(), 1);
  ASSERT_TRUE(driver.Sees("skinChosenTop"));

  driver.Tap("noEquippedEquipBtn[1]");
  driver.Wait(1);
  ExpectRowsAsOnTheServer();
  ShowTab(0);
  EXPECT_TRUE(driver.Sees("skillSubmenu"));
}

TEST_F(PlayersOverviewTest, OfTwoSkinsForOnePlaceTheSecondWaitsForTheFirst) {
  const server::Player player = OwnTeam().players[0];
  ChangeOwnTeam([](server::Team& team) { team.skins.resize(1), team.skins[0].playerId = 0; });
  const server::Skin first = GiveSkin("awp"), second = GiveSkin("awp");
  // The first is lost, and sent again. Until then the page doesn't open for the second.
  server.Answer("player/set-skin", Fault::Drop().After(3), 1);
  OpenWith(first);
  driver.Tap("SkinRow[0]/noEquippedEquipBtn");
  OpenWith(second);
  driver.Tap("SkinRow[0]/equippedSkinEquipBtn");
  driver.Wait(1);
  // The lost request, its repetition and the second skin's make three. Had the second gone ahead
  // of the repetition, the first skin would have come back on top of it.
  EXPECT_EQ(server.Requests("player/set-skin").size(), 3);
  EXPECT_EQ(OwnTeam().Equipped(player, "awp")->id, second.id);
}

TEST_F(PlayersOverviewTest, BearsAnUnknownSkinAnEmptySquadAndTagsInNames) {
  ChangeOwnTeam([](server::Team& team) { team.players[0].nickname = "<b>Confirm"; });
  Open(PageState::PLAYERSOVERVIEW, PageOptions().Add("selectedSkinID", 7));
  EXPECT_TRUE(driver.Sees("skillSubmenu"));
  EXPECT_THAT(Order(), Contains("<b>Confirm"));

  // The reply holds no players at all. Averages must read 0, and sorting or asking for the
  // selector must do nothing.
  AnswerOnce("player/get-player-overview", "{}");
  Open(PageState::PLAYERSOVERVIEW);
  EXPECT_EQ(driver.Text("roleAverageTxts 0"), "0");
  driver.Tap("ByControl");
  ShowTab(2);
  driver.Tap("skinsTopEquipSkinBtn");
  EXPECT_FALSE(ModalManager::Instance()->CurrentModal());
}

}  // namespace
}  // namespace vexa
