/*
 * Plays through the page of a single player against a simulated server: moving him between line-up
 * and academy, selling him, equipping skins, and coming back to the page. Many cases spoil or
 * delay one reply and then check that the server's team and the screen agree and that the action
 * took effect once. The first five players form the line-up and can be moved out but not sold;
 * those behind them are the academy. The last cases open the choice dialogs directly, without
 * going through the page's buttons.
 */
#include "engine/core/Text.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "game/skins/tiles/SkinHolder.h"
#include "game/squad/alteration/TeamAlteration_Modal.h"
#include "game/squad/older/MovePlayer.h"
#include "game/squad/player/Player_Page.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/squad/SquadTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

class PlayerPageTest : public SquadTest {
 protected:
  void Settle(double seconds = 0.5) {
    // Time has to pass before the check, or a load that is about to start would be missed.
    driver.Wait(seconds);
    driver.WaitUntil([] { return !IsLoading(); });
  }
  void Strip() {
    // One skin is left in stock, worn by nobody, so what a player wears afterwards comes from the
    // test alone.
    ChangeOwnTeam([](server::Team& team) { team.skins.resize(1), team.skins[0].playerId = 0; });
  }
  std::string WeaponInSlot(int slot) {
    const auto& skin = driver.Get("TabSkinOwn/skinHolders " + std::to_string(slot))->Get<SkinHolder>()->data;
    // An empty slot has no skin behind it and gives an empty string, which the tests compare with
    // directly.
    return skin ? skin->weaponSubtype : "";
  }

  // Both are copies taken when the fixture is built, one from the line-up and one from the
  // academy. They keep the old values when a test changes the team, so the base class must have
  // its server ready by then.
  const server::Player regular = OwnTeam().players[0], reserve = OwnTeam().players[5];
};

TEST_F(PlayerPageTest, MovesAnAcademyPlayerUpAndSellsWhoWentDown) {
  const Json squad = Ask("player/get-players");
  // Asking for the squad above was itself a request and has to be forgotten, or the check for none
  // would fail.
  server.ForgetRequests();
  // The squad is handed over with the page options, so the page has no need to fetch it.
  Open(PageState::PLAYER, PageOptions().Add("player_id", reserve.id).Add("players", squad["players"]));
  EXPECT_THAT(server.Requests("player/get-players"), IsEmpty());

  driver.Tap("MoveBtn");
  Settle();
  EXPECT_EQ(driver.Text("TitleLabel"), "Choose a player from your main team");
  EXPECT_EQ(driver.FindAll("ActionButton").size(), 5);
  Confirm("ActionButton[0]");
  Settle(1);
  EXPECT_EQ(OwnTeam().LineUp().front()->id, reserve.id);
  // He is in the line-up now, where a player can't be sold.
  EXPECT_FALSE(driver.Sees("SellBtn"));
  driver.Tap("MoveBtn");
  Settle();
  // The choice now offers the academy, and the player who was just replaced is found there.
  EXPECT_EQ(driver.Text("PlayerHolder/NameLabel"), regular.nickname);
  driver.Tap("CloseBtn");
  driver.Wait(0.5);

  const std::int64_t cash = OwnTeam().cash;
  OpenPlayer(regular.id);
  EXPECT_EQ(driver.Text("SellBtn"), "Sell " + FormatGrouped(regular.SellValue()));
  // The sale is booked but its reply breaks off. The cash is compared exactly, so a sale paid
  // twice or not at all would show.
  server.Answer("transfer/sell-player", Fault::Cut(), 1);
  Confirm("SellBtn");
  WaitForPage(PageState::GAMEROOM);
  OpenPlayer(regular.id);
  EXPECT_EQ(DataManager::Instance().CASH(), cash + regular.SellValue());
  EXPECT_EQ(driver.Text("teamName"), "Without a team");
  for (const char* part : {"SellBtn", "MoveBtn", "LikeBtn", "teamFlag", "SubMenuesHolder"})
    EXPECT_FALSE(driver.Sees(part));

  // Thirty days later the sold player no longer counts as being without a team but as retired.
  server.Wind(30 * server::kDay);
  OpenPlayer(regular.id);
  EXPECT_EQ(driver.Text("teamName"), "Retired");
}

TEST_F(PlayerPageTest, ASoldPlayerHasLeftTheGamerRoomHoweverHisSaleGoes) {
  // Every load of the room takes a second, which leaves time to see that the old room, with the
  // sold player in it, isn't shown meanwhile.
  server.Answer("team/get-game-room", Fault::Late(1));
  for (const Fault& fault : {Fault::Late(1.5), Fault::Status(500), Fault::Never()}) {
    const server::Player sold = OwnTeam().players.back();
    OpenPlayer(sold.id);
    server.Answer("transfer/sell-player", fault, 1);
    Confirm("SellBtn");
    // Depending on the fault, the page either offers a reload or goes straight on to the room, so
    // both outcomes end the wait.
    driver.WaitUntil([&] { return driver.Sees("text:Reload") || !server.Requests("team/get-game-room").empty(); });
    if (driver.Sees("text:Reload")) driver.Tap("text:Reload");
    driver.Wait(0.5);
    EXPECT_TRUE(IsLoading()) << "the room is still empty";
    WaitForPage(PageState::GAMEROOM);
    driver.Wait(2);
    // The next round waits for a request for the room, and one left over from this round would end
    // that wait too early.
    server.ForgetRequests();
    EXPECT_THAT(driver.Texts("GameRoom_Page"), Contains(OwnTeam().players.back().nickname));
    EXPECT_THAT(driver.Texts("GameRoom_Page"), Not(Contains(sold.nickname)));
  }
  // Going back leads home, not to the page of a player who is gone.
  driver.Key("escape");
  WaitForPage(PageState::HOME);
  TakeErrors();
}

TEST_F(PlayerPageTest, WhoGoesBackDuringALateMoveOrSaleFindsItDone) {
  const server::Player moved = OwnTeam().players.front(), sold = OwnTeam().players.back();
  OpenPlayer(moved.id);
  server.Answer("player/swap-players-in-out", Fault::Late(4), 1);
  driver.Tap("MoveBtn");
  Settle();
  Confirm("ActionButton[0]");
  // The page is left once the request is out but its reply is still four seconds away. When it
  // opens again, it must show the outcome of the move, not the squad from before it.
  driver.WaitUntil([&] { return !server.Requests("player/swap-players-in-out").empty(); });
  OpenPlayer(moved.id);
  EXPECT_TRUE(driver.Sees("SellBtn")) << "he is in the academy";

  OpenPlayer(sold.id);
  server.Answer("transfer/sell-player", Fault::Late(3), 1);
  Confirm("SellBtn");
  OpenPlayer(sold.id);
  EXPECT_EQ(driver.Text("teamName"), "Without a team");
}

TEST_F(PlayerPageTest, ComesBackWithItsTabAndPlace) {
  OpenPlayer(regular.id);
  // The view is looked up at each use, because the page is left and opened again within the loop
  // and an object kept from before might be stale.
  const auto scroll = [&] { return driver.Get("scroll")->Get<ScrollView>(); };
  for (const auto& [tab, place] : {std::pair("statsTab", 0.f), std::pair("awardsTab", 1.f)}) {
    scroll()->SetVerticalPosition(1);
    driver.Wait(0.1);
    driver.Tap(tab);
    driver.Wait(3);
    scroll()->SetVerticalPosition(place);
    driver.Wait(0.1);
    // The camera moves with the scrolling, so its height has to come back along with the position.
    const float cameraHeight = driver.Get("stage/camera")->LocalPosition().y;
    Open(PageState::SHOP);
    driver.Key("escape");
    WaitForPage(PageState::PLAYER);
    driver.Wait(1);
    EXPECT_TRUE(driver.Get(tab)->Get<Toggle>()->IsOn());
    EXPECT_NEAR(scroll()->VerticalPosition(), place, 0.001f);
    EXPECT_NEAR(driver.Get("stage/camera")->LocalPosition().y, cameraHeight, 0.1f);
  }
  // Tab and place are remembered for the player they belong to; a different one starts on the
  // skins tab.
  OpenPlayer(reserve.id);
  EXPECT_TRUE(driver.Get("skinsTab")->Get<Toggle>()->IsOn()) << "another player";
}

TEST_F(PlayerPageTest, ASwapThatFailsIsMadeOnceInTheEnd) {
  for (const Fault& fault : {Fault::Status(500), Fault::Garbage(), Fault::Cut()}) {
    SCOPED_TRACE(Format("{0} {1}", fault.status, fault.body));
    const server::Team before = OwnTeam();
    // Chosen anew in each round, since the round before changed who is in the academy.
    const server::Id comer = std::ranges::find(before.players, false, &server::Player::onTeam)->id;
    OpenPlayer(comer);
    server.Answer("player/swap-players-in-out", fault, 1);
    driver.Tap("MoveBtn");
    Settle();
    Confirm("ActionButton[0]");
    driver.Wait(1.5);
    // Some faults end in an offer to reload and others don't; the result has to be the same either
    // way.
    if (driver.Sees("text:Reload")) driver.Tap("text:Reload");
    Settle(2);

    const server::Team after = OwnTeam();
    // Five in the line-up, with the newcomer among them, shows that the swap was neither left half
    // done nor undone by a repetition.
    EXPECT_EQ(std::ranges::count(after.players, true, &server::Player::onTeam), 5);
    EXPECT_TRUE(std::ranges::find(after.players, comer, &server::Player::id)->onTeam);
    EXPECT_TRUE(driver.Sees("MoveBtn"));
    EXPECT_FALSE(driver.Sees("SellBtn"));
  }
  TakeErrors();
}

TEST_F(PlayerPageTest, ShowsAnotherTeamsPlayerAsHisOwnManagerSeesHim) {
  OpenPlayer(regular.id);
  const std::string own = driver.Text("TabSkinOwn/value");
  Doctor("player/get-player",
         [&](Json& data) {
           data["player"]["team"] = {{"id", 7}, {"name", "<i>Rivals"}};
           // For a player of another team the percentage arrives mirrored: where his own manager
           // gets 30, this reply says 70. The page has to turn it back, so that both show the same
           // value.
           Json& top = data["player"]["equipment"]["top_percent"];
           top = 100 - top.get<double>();
         },
         {{"player_id", std::to_string(regular.id)}});
  OpenPlayer(regular.id);

  EXPECT_EQ(driver.Text("TabSkinOther/value"), own);
  EXPECT_EQ(driver.Text("teamName"), "<i>Rivals");
  EXPECT_TRUE(driver.Sees("LikeBtn"));
  EXPECT_FALSE(driver.Sees("MoveBtn"));
  std::vector<std::int64_t> values;
  // Each holder's data is used without a check, as this tab has holders for worn skins and no
  // empty slots. Their number must match the skins he wears, the most valuable first.
  for (const auto& holder : driver.Get("TabSkinOther")->GetAllBelow<SkinHolder>())
    values.push_back(holder->data->value());
  EXPECT_EQ(values.size(), std::ranges::count(OwnTeam().skins, regular.id, &server::Skin::playerId));
  EXPECT_TRUE(std::ranges::is_sorted(values, std::greater()));
}

TEST_F(PlayerPageTest, EquipsThroughASlotAndTakesOffAgain) {
  Strip();
  const server::Skin gun = GiveSkin("p90");
  GiveSkin("spor", regular.id);
  OpenPlayer(regular.id);
  driver.TurnWheel("scroll", -30);
  driver.Wait(1);
  // A thumb at its edge, which must not shrink away from under it.
  driver.Press(driver.PointOf("TabSkinOwn/skinHolders 11") + Vec2(88, 0));
  // The press is held for a moment, so that a thumb that shrinks when pressed has time to do so
  // before the release.
  driver.Wait(0.07);
  driver.Release();
  driver.Wait(1.5);
  driver.Tap("collumnView0");
  Settle(2);
  EXPECT_EQ(WeaponInSlot(11), "P90");
  EXPECT_EQ(WeaponInSlot(1), "Goalkeeper");
  EXPECT_EQ(WeaponInSlot(0), "");
  // Two slots are filled, yet there is a single weapon model on the stage: the skin in slot 1 adds
  // none.
  EXPECT_EQ(driver.Get("stage")->GetAllBelow<ModelReferenceScript>().size(), 1);
  EXPECT_EQ(driver.Get("characterParent")->ChildCount(), 1);

  driver.Get("Player_Page")->Get<Player_Page>()->UnsetSkinOnPlayer(gun.id);
  Settle();
  EXPECT_EQ(WeaponInSlot(11), "");
  EXPECT_THAT(driver.Get("stage")->GetAllBelow<ModelReferenceScript>(), IsEmpty());
}

/// With PICTURES=folder, it takes all the weapons and saves a picture of each pair.
TEST_F(PlayerPageTest, WeaponsLieInTheGripAtTheirRealSize) {
  const char* folder = std::getenv("PICTURES");
  std::vector<std::string> weapons = {"ak47", "glock", "kara", "ump"};
  if (folder)
    for (const server::SkinType& type : server::SkinTypes())
      if (type.weapon->category != "glo" && std::ranges::count(weapons, type.weapon->key) == 0)
        weapons.emplace_back(type.weapon->key);

  // Weapons are taken in pairs, one for each soldier on the stage. With an odd number the last is
  // paired with the first: of five, index 4 goes with (4 + 1) % 5 = 0.
  for (size_t first = 0; first < weapons.size(); first += 2) {
    // Removes the pair from the round before, which the player would otherwise still be wearing.
    Strip();
    GiveSkin(weapons[first], regular.id);
    GiveSkin(weapons[(first + 1) % weapons.size()], regular.id);
    OpenPlayer(regular.id);
    driver.Wait(1);
    for (const char* soldier : {"defenderSpawnPoint", "attackerSpawnPoint"}) {
      const Ref<Object> grip = driver.Get(soldier)->FindBelow("Grip");
      const auto wrapper = driver.Get(soldier)->GetBelow<ModelReferenceScript>();
      ASSERT_TRUE(wrapper) << weapons[first];
      // All four columns are compared, the three axes as well as the position, so a weapon that is
      // shifted, turned or wrongly scaled fails.
      const Mat4 held = wrapper->GetObject().Child(0)->LocalToWorld(), wanted = grip->LocalToWorld();
      for (int column = 0; column < 4; ++column)
        EXPECT_LT(glm::distance(held[column], wanted[column]), 0.5f) << weapons[first];
    }
    if (folder) driver.SavePicture(std::string(folder) + "/hand-" + weapons[first] + ".png");
  }
}

TEST_F(PlayerPageTest, ThinRepliesNeverLeaveTheLoadScreenUp) {
  OpenPlayer(7);
  EXPECT_TRUE(driver.Sees("unknownPlayerHolder"));

  // Without the skins the rest of the page still works, including the button to sell.
  AnswerOnce("team/get-skins", "{}");
  OpenPlayer(reserve.id);
  EXPECT_TRUE(driver.Sees("SellBtn"));

  // When the squad can't be read, the page doesn't know him as a member of the academy and offers
  // no sale.
  AnswerOnce("player/get-players", "nonsense");
  OpenPlayer(reserve.id);
  EXPECT_FALSE(driver.Sees("SellBtn"));

  // A player with team 0 and no equipment still gets his figure, but neither of the two skin tabs.
  AnswerOnce("player/get-player", R"({"data": {"player": {"id": 5, "team": {"id": 0}}}})");
  OpenPlayer(5);
  EXPECT_EQ(driver.Get("characterParent")->ChildCount(), 1);
  EXPECT_FALSE(driver.Sees("TabSkinOwn") || driver.Sees("TabSkinOther"));
  TakeErrors();
}

TEST_F(PlayerPageTest, WithAnEmptyAcademyThereIsNobodyToMove) {
  // Cutting the team down to five leaves just the line-up.
  ChangeOwnTeam([](server::Team& team) { team.players.resize(5); });
  OpenPlayer(regular.id);
  EXPECT_FALSE(driver.Sees("MoveBtn"));

  const Ref<ModalManager> modals = ModalManager::Instance();
  // The dialog also has to open with empty lists, although the page offers no way to it in this
  // state.
  modals->SetModal<TeamAlteration_Modal>(ModalType::TEAM_ALTERATION)->Init(AlterationActions::Move, {}, {}, {}, {}, {});
  modals->Show();
  Settle();
  EXPECT_EQ(driver.Text("TeamAlteration_Modal"), "Choose a player from your main team");
}

TEST_F(PlayerPageTest, InANarrowerWindowALongChoiceKeepsItsPlaceAndAShortOneTheMiddle) {
  OpenPlayer(regular.id);
  const Ref<ModalManager> modals = ModalManager::Instance();
  for (const int players : {8, 3}) {
    // Set in each round, because the round before ended with the narrower window.
    driver.SetScreenSize(1600, 720);
    modals->SetModal<TeamAlteration_Modal>(ModalType::TEAM_ALTERATION)
        ->Init(AlterationActions::Move, std::vector<Player>(players), {}, {}, {}, {});
    modals->Show();
    Settle();
    const float first = driver.PointOf("PlayerHolder/NameLabel").x;
    driver.SetScreenSize(1280, 720);
    // Eight rows are wider than the window and must stay where they are, so a few frames are
    // enough to see a jump. Three fit and move to the middle of the area, which needs time to
    // settle.
    if (players == 8) {
      driver.WaitFrames();
      EXPECT_NEAR(driver.PointOf("PlayerHolder/NameLabel").x, first, 1);
    } else {
      Settle();
      EXPECT_NEAR(driver.PointOf("PlayerHolder").x, driver.PointOf("candidates").x, 1);
    }
  }
}

TEST_F(PlayerPageTest, TheOlderDialogSwapsOnce) {
  const Ref<ModalManager> modals = ModalManager::Instance();
  modals->SetModal<MovePlayer>(ModalType::MOVE_PLAYER)->Init(regular.id, true);
  modals->Show();
  Settle();
  std::vector<float> places;
  for (const Ref<Object>& character : driver.Get("characterParent")->Children())
    places.push_back(character->LocalPosition().x);
  // Eight players less the five of the line-up leave three candidates, spaced evenly around the
  // middle.
  EXPECT_THAT(places, ElementsAre(-400, 0, 400));
  EXPECT_TRUE(driver.Text("playerSpecs 0").starts_with("Streamer"));

  // Taken before the first tap, so that the second lands while the swap is under way. One request
  // in the log shows that it was ignored.
  const Vec2 other = driver.PointOf("moveButtons 1");
  driver.Tap("moveButtons 0");
  driver.Tap(other);
  driver.Wait(1);
  EXPECT_EQ(server.Requests("player/swap-players-in-out").size(), 1);
  EXPECT_EQ(OwnTeam().LineUp().front()->id, reserve.id);
}

}  // namespace
}  // namespace vexa
