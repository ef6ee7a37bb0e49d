/*
 * Plays through the free agents page against a simulated server: signing, selling a player to make
 * room, the change of offers at midnight, and replies that are refused, late or odd. A test
 * usually sets up the team or a prepared reply first, opens the page so that it loads that state,
 * taps through it, and then compares the screen with the server's team and its log of requests.
 * The number of requests matters as much as the screen, since it shows unwanted reloads and double
 * purchases.
 */
#include "engine/core/Text.h"
#include "engine/draw/text/TextLayout.h"
#include "engine/platform/Settings.h"
#include "engine/ui/Label.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/pointers/FFArrow.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/squad/SquadTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::IsEmpty;

constexpr char kOffers[] = "transfer/get-daily-free-agents", kBuy[] = "transfer/buy-free-agent";

class FreeAgentsTest : public SquadTest {
 protected:
  // Builds the path of the sign button at a place counted from zero: Price(2) gives
  // "freeAgentHolders 2/signPlayerBtn".
  static std::string Price(int place) { return "freeAgentHolders " + std::to_string(place) + "/signPlayerBtn"; }
  void Settle() {
    // The fixed wait comes first, because a load that hasn't started yet would make the check
    // below pass at once.
    driver.Wait(0.7);
    driver.WaitUntil([] { return !IsLoading(); });
  }
};

TEST_F(FreeAgentsTest, AFullSquadSellsAnyOfItsEightButOnlyOne) {
  ChangeOwnTeam([](server::Team& team) { team.cash = 1'000'000; });
  const server::Team before = OwnTeam();
  Open(PageState::TRANSFER_FREEAGENTS);
  const std::string agent = driver.Text("playerNicknameTxt");
  // The squad has eight players, so this purchase is refused and leads to the dialog in which one
  // of them must be sold.
  Confirm(Price(0));
  Settle();
  EXPECT_EQ(driver.Text("playerBeingAlteratedPanel/NameLabel"), agent);
  for (int place = 0; place < 8; ++place) {
    // The rows are dragged along before place 5 is tapped, and the second of waiting lets them
    // come to rest.
    if (place == 5) {
      driver.Drag("PlayerHolder/NameLabel[4]", Vec2(40, 300));
      driver.Wait(1);
    }
    const std::string button = "ActionButton[" + std::to_string(place) + "]";
    EXPECT_EQ(driver.Text(button), FormatGrouped(before.players[place].SellValue()));
    driver.Tap(button);
  }

  driver.Wait(0.4);
  // The point is taken before the first tap, so that the second tap follows at once, without
  // looking up a button that may be gone by then.
  const Vec2 neighbour = driver.PointOf("ActionButton[6]");
  driver.Tap("ActionButton[7]");
  driver.Tap(neighbour);
  Settle();

  // One request is the purchase that was refused for lack of room, the other the purchase with the
  // sale. A second sale from the quick extra tap would make it three.
  EXPECT_EQ(server.Requests(kBuy).size(), 2);
  // The last of the eight was sold and the agent joins at the end, so he is found at index 7.
  EXPECT_EQ(OwnTeam().players[7].nickname, agent);
  EXPECT_EQ(driver.Text("freeAgentHolders 0/soldOutLabel"), "Signed");
  EXPECT_EQ(driver.Get("characterParent")->ChildCount(), 4);
}

TEST_F(FreeAgentsTest, ALongNameIsCutBeforeTheAge) {
  server.Change([](server::World& world) {
    server::Player& agent = FreeAgentsOf(world, world.teams.front(), world.madeAt).front().thing;
    agent.firstName = "Maxi<b>milian";
    agent.lastName = "Alexander Weatherington";
    // 23 * 366 is 8418 days, a little over 23 years and well short of 24, so the age is 23
    // whatever leap years fall in between.
    agent.born = world.madeAt - 23 * 366 * server::kDay;
  });
  Open(PageState::TRANSFER_FREEAGENTS);
  std::u32string shown;
  // The characters are taken from the layout because the cut is made there. The "<b>" in the name
  // has to appear as plain letters, not act as markup.
  for (const auto& character : driver.Get("playerFullNameAndAgeTxt")->Get<Label>()->GetLayout().characters)
    shown += character.code;
  EXPECT_THAT(Encode(shown), testing::AllOf(testing::StartsWith("Maxi<b>mil"), testing::EndsWith("…, 23")));
}

TEST_F(FreeAgentsTest, OneShortOfThePriceLeadsToTheShop) {
  Open(PageState::TRANSFER_FREEAGENTS);
  ChangeOwnTeam([](server::Team& team) {
    // Dropping a player makes room, so the purchase needs no sale. Cash and first price are both
    // 1000, which leaves exactly 0, and the second agent at 1 is then one short.
    team.players.pop_back();
    team.cash = team.freeAgents.offers[0].price = 1000;
    team.freeAgents.offers[1].price = 1;
  });
  // Opening the page again makes it load the prices set above.
  Open(PageState::TRANSFER_FREEAGENTS);
  Confirm(Price(0));
  Settle();
  EXPECT_EQ(OwnTeam().cash, 0);
  driver.Tap(Price(1));
  WaitForPage(PageState::SHOP);
}

TEST_F(FreeAgentsTest, NewOnesComeAtEachMidnight) {
  Open(PageState::TRANSFER_FREEAGENTS);
  // Opening made the first request, and each day that passes may add exactly one: 2 after the
  // first midnight, 3 after the second.
  for (const size_t loads : {2, 3}) {
    const std::vector<std::string> yesterday = TextsOfAll("playerNicknameTxt");
    driver.PauseFor(server::kDay);
    Settle();
    EXPECT_NE(TextsOfAll("playerNicknameTxt"), yesterday);
    EXPECT_EQ(server.Requests(kOffers).size(), loads);
  }
}

TEST_F(FreeAgentsTest, NobodyIsSoldForAnAgentWhoHasGoneAtMidnight) {
  ChangeOwnTeam([](server::Team& team) { team.cash = 1'000'000; });
  // The server's day starts out at noon, so this stops 30 seconds before midnight. The 30 seconds
  // waited below then carry the open dialog past it.
  driver.PauseFor(12 * 3600 - 30);
  Open(PageState::TRANSFER_FREEAGENTS);
  Confirm(Price(0));
  driver.WaitFor("TeamAlteration_Modal");
  driver.Wait(30);
  EXPECT_FALSE(driver.Sees("TeamAlteration_Modal"));
  EXPECT_EQ(server.Requests(kOffers).size(), 2);

  // The last midnight is already some moments past, so this ends less than ten seconds before the
  // next one. The reply, held back for eight, arrives after the offers have changed and must not
  // open the dialog.
  driver.PauseFor(server::kDay - 10);
  server.Answer(kBuy, Fault::Reply(200, R"({"data": {"success": false}, "error": "too_many_players"})").After(8), 1);
  Confirm(Price(0));
  driver.Wait(12);
  EXPECT_FALSE(driver.Sees("TeamAlteration_Modal")) << "the reply came after midnight";
  EXPECT_EQ(server.Requests(kOffers).size(), 3);
}

TEST_F(FreeAgentsTest, BearsTooFewTooManyAndExpiredOffers) {
  // A surplus offer is ignored: four characters are shown, as without it.
  Doctor(kOffers, [](Json& data) { data["players"].push_back(Json(data["players"][0])); });
  Open(PageState::TRANSFER_FREEAGENTS);
  EXPECT_EQ(driver.Get("characterParent")->ChildCount(), 4);

  Doctor(kOffers, [](Json& data) {
    data["players"] = Json::array({data["players"][0]});
    // An offer that has already expired asks for a reload at once. The times compared below show
    // that the page still leaves about five seconds between two loads instead of asking without
    // pause.
    data["players"][0]["free_agent"]["expires_in"] = -3;
  });
  server.ForgetRequests();
  Open(PageState::TRANSFER_FREEAGENTS);
  EXPECT_EQ(driver.FindAll("playerNicknameTxt").size(), 1);
  // The second load brings no offers at all, and the page then gives way to the home page.
  AnswerOnce(kOffers, R"({"data": {"players": []}})");
  WaitForPage(PageState::HOME);
  const auto loads = server.Requests(kOffers);
  ASSERT_EQ(loads.size(), 2);
  EXPECT_GE(loads[1].time - loads[0].time, 4.99);
}

TEST_F(FreeAgentsTest, OnlyStaleOffersReloadThePage) {
  ChangeOwnTeam([](server::Team& team) { team.cash = 1'000'000; });
  Open(PageState::TRANSFER_FREEAGENTS);
  // Each error is paired with the number of reloads it causes. Lack of cash says nothing about the
  // offers, so they stay; the other two cause a fresh load.
  const std::pair<std::string, size_t> errors[] = {{"not_enough_cash", 0}, {"not_available", 1}, {"save_error", 1}};
  for (int place = 0; const auto& [error, reloads] : errors) {
    server.ForgetRequests();
    AnswerOnce(kBuy, R"({"data": {"success": false}, "error": ")" + error + "\"}");
    Confirm(Price(place++));
    Settle();
    EXPECT_EQ(server.Requests(kOffers).size(), reloads) << error;
  }
}

TEST_F(FreeAgentsTest, AGuidedSigningCompletesTheHintOfThatOffer) {
  Settings::Set("hints", "on");
  const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance();
  hints->DeleteSaves();
  hints->Init();
  ChangeOwnTeam([](server::Team& team) { team.cash = 0; });
  Open(PageState::TRANSFER_FREEAGENTS);
  ASSERT_TRUE(hints->OnPageEntryNotCompleted("Transferagent1buy"));
  // While the hint is showing, the button at place 0 sends nothing. The purchase goes through at
  // place 2.
  Confirm(Price(0));
  EXPECT_THAT(server.Requests(kBuy), IsEmpty());

  Confirm(Price(2));
  Settle();
  const auto arrows = driver.Get("PlayerHolder")->GetAllBelow<FFArrow>();
  const auto isHidden = [](const Ref<FFArrow>& arrow) { return arrow->IsHidden; };
  // Exactly one arrow may be visible. It points at the player to sell, and the row it belongs to
  // supplies the button tapped below.
  ASSERT_EQ(std::ranges::count(arrows, false, isHidden), 1);
  const Ref<Object> weakest = (*std::ranges::find(arrows, false, isHidden))->GetObject().Parent();
  EXPECT_EQ(driver.Text("PlayerHolder/NameLabel[7]"), weakest->Find("NameLabel")->Get<Label>()->Text());
  Confirm(weakest->Find("ActionButton"));
  Settle();

  driver.WaitFor("text:Fantastic. His streams can earn us money!");
  // The hint asked about before the signing is still open after it, so signing one agent doesn't
  // complete the hints of the others.
  EXPECT_TRUE(hints->OnPageEntryNotCompleted("Transferagent1buy"));
  EXPECT_EQ(OwnTeam().players.back().role, server::Role::Streamer);
}

}  // namespace
}  // namespace vexa
