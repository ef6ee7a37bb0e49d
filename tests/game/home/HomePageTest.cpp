#include "engine/draw/Sprite.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Settings.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/home/HomeCrates.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/net/APICallManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "tests/game/home/HomeTest.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {
namespace {

using testing::ElementsAre;

class HomePageTest : public HomeTest {
 protected:
  float BarWidth() { return driver.Get(OnCard("barFill"))->Width(); }
};

TEST_F(HomePageTest, ButtonsLeadToTheirPages) {
  ShowHome(Json::object());
  const std::pair<const char*, PageState> buttons[] = {{"trainBtn", PageState::GAMEROOM},
                                                       {"youthRollBtn", PageState::YOUTH},
                                                       {"ladderBtn", PageState::TOURNAMENTS_LADDER},
                                                       {"keyCrateArea", PageState::TRADEOFFERS},
                                                       {"tournamentRedirectBtn", PageState::TOURNAMENTS_OVERVIEW},
                                                       {"ladderRedirectBtn", PageState::TOURNAMENTS_LADDER}};
  for (const auto& [button, page] : buttons) {
    driver.Tap(button);
    EXPECT_EQ(PageManager::Instance()->DestinationPageState(), page) << button;
    Open(PageState::HOME);
  }
}

TEST_F(HomePageTest, ShowsItsMatchesThoughNoOpponentsShirtCanBeRead) {
  server.Change([](server::World& world) {
    for (server::Team& team : world.teams) {
      Json shirt = Json::parse(team.shirt);
      shirt["CanvasColor"] = 900;
      team.shirt = shirt.dump();
    }
  });
  LogIn();
  EXPECT_THAT(TextOf(Ask("team/get-home")), testing::HasSubstr(R"("CanvasColor":900)"));
  EXPECT_EQ(CurrentPage(), PageState::HOME);
  EXPECT_FALSE(driver.Sees("text:Reload"));
  EXPECT_GT(Feed()->slides.size(), 1);
}

TEST_F(HomePageTest, AWaitEndsInOneOfTheMaximum) {
  const Json waiting = {{"max_tokens", 6}, {"next_token_in", 3}, {"next_token_in_max", 60}};
  ShowHome({{"training", waiting}, {"ladder_info", {{"max_tokens", 5}}}});
  EXPECT_TRUE(driver.Sees("trainBtn/countdown"));
  driver.Tap("ladderBtn");
  ServeHome({{"training", {{"tokens", 1}, {"max_tokens", 6}}}, {"ladder_info", {{"max_tokens", 5}}}});
  driver.Wait(3.5);
  EXPECT_EQ(driver.Text("trainBtn"), "Ready 1/6");
  EXPECT_EQ(CurrentPage(), PageState::HOME) << "a button with neither token nor wait does nothing";
}

TEST_F(HomePageTest, ATokenThatComesCountsInTheTopBarToo) {
  ChangeOwnTeam([](server::Team& team) {
    for (server::Tokens* tokens : {&team.trainingTokens, &team.ladderTokens}) {
      tokens->counted = 0;
      tokens->countedAt = kStartUtc + 10 - tokens->period;
    }
  });
  LogIn();
  EXPECT_EQ(driver.Text("ladderTokens/amount"), "0");
  driver.Wait(11);
  EXPECT_EQ(driver.Text("trainBtn"), "Ready 1/6");
  EXPECT_EQ(driver.Text("trainingTokens/amount"), "1");
  EXPECT_EQ(driver.Text("ladderBtn"), "Ready 1/5");
  EXPECT_EQ(driver.Text("ladderTokens/amount"), "1");
}

TEST_F(HomePageTest, TheAcademyIsReadyOnceASpinCanBePaid) {
  const auto isMarked = [&] {
    driver.Tap("buttonMainMenu");
    driver.Wait(1);
    const bool isMarked = driver.Sees("youthBtn/mainMenuHighlight");
    driver.Key("escape");
    driver.Wait(1);
    return isMarked;
  };
  ChangeOwnTeam([](server::Team& team) {
    team.academy.spin.clear();
    team.youthTokens.counted = 1;
    team.youthTokens.countedAt = kStartUtc + 10 - team.youthTokens.period;
  });
  LogIn();
  EXPECT_EQ(driver.Text("youth/header"), "Next spin");
  EXPECT_FALSE(isMarked());
  driver.Wait(10);
  EXPECT_EQ(driver.Text("youth"), "Youth spin tokens Ready 2/12");
  EXPECT_TRUE(isMarked());
}

TEST_F(HomePageTest, ANightInTheBackgroundBringsTheNewDaysTokensAndMissionsOnceNoDialogIsOpen) {
  constexpr double kNight = 30'000;  // past midnight, and four tokens come
  const auto asked = [&] { return server.Requests("team/get-home").size(); };
  const auto missions = [&] {
    std::set<std::string> names;
    for (const auto& card : Feed()->slides)
      if (const Ref<Object> name = card->GetObject().FindBelow("questNameTxt"))
        names.insert(name->Get<Label>()->Text());
    return names;
  };
  driver.PauseFor(8 * 3600);
  ChangeOwnTeam([&](server::Team& team) {
    const auto now = static_cast<server::Time>(server.Now());
    team.trainingTokens.Add(2 - team.trainingTokens.Count(now), now);
  });
  LogIn();
  EXPECT_EQ(driver.Text("trainBtn"), "Ready 2/6");
  const std::set<std::string> today = missions();

  driver.PauseFor(290);
  driver.Wait(1);
  EXPECT_EQ(asked(), 1);
  driver.PauseFor(10);
  driver.Wait(2);
  EXPECT_EQ(asked(), 2) << "the page is five minutes old, however short the last pause was";
  driver.PauseFor(kNight);
  driver.Wait(2);
  EXPECT_EQ(asked(), 3);
  EXPECT_EQ(driver.Text("trainBtn"), "Ready 6/6");
  EXPECT_NE(missions(), today);

  ModalManager::Instance()->SetModalAndShow(ModalType::CONFIRM);
  driver.PauseFor(kNight);
  driver.Wait(2);
  EXPECT_EQ(asked(), 3);
  ModalManager::Instance()->Hide();
  driver.Wait(2);
  EXPECT_EQ(asked(), 4);
}

TEST_F(HomePageTest, LoadsAnewOnceADeedOfAPageThatHasGoneIsAnsweredAndForNothingElse) {
  LogIn();
  server.Answer("staff/get", server::Fault::Reply(200, R"({"data":{}})"));
  const auto loadsAfter = [&](const std::function<void(APICallManager::SuccessCallback)>& post) {
    server.ForgetRequests();
    const Ref<Object> page = Object::Create("page");
    post({page.Get(), [](const Json&) {}});
    page->Destroy();
    for (const double end = Clock::GameTime() + 7; Clock::GameTime() < end; app->Step()) EXPECT_FALSE(IsLoading());
    return server.Requests("team/get-home").size();
  };
  const Ref<APICallManager> api = APICallManager::Instance();
  EXPECT_EQ(loadsAfter([&](auto onReply) { api->Post("staff/get", onReply); }), 0);
  EXPECT_EQ(loadsAfter([&](auto onReply) { api->PostSetting("switch", {}, "staff/get", onReply); }), 0);
  EXPECT_EQ(loadsAfter([&](auto onReply) { api->PostDeed("training", {}, "staff/get", onReply); }), 1);
}

TEST_F(HomePageTest, ASwipeOverTheNewsOpensNothing) {
  ShowHome({{"missions", {Mission(6, 0, 2), Mission(5, 0, 2)}}});
  driver.Wait(2);
  driver.Swipe("newsFeedController", {-200, 0});
  driver.Wait(1);
  EXPECT_EQ(CurrentPage(), PageState::HOME);
  driver.Tap("newsFeedController");
  WaitForPage(PageState::TOURNAMENTS_LADDER);
}

TEST_F(HomePageTest, TheKeyCratePanelTellsWhatATapDoes) {
  const struct {
    int keys, most;
    float fill;
    const char* label;
  } cases[] = {{7, 5, 1, "Claim"}, {2, 5, 0.4f, "Trade offers"}, {-1, 5, 0, "Trade offers"}, {0, 0, 0, "Claim"}};
  for (const auto& [keys, most, fill, label] : cases) {
    ShowHome({{"trade_offers", {{"keys", keys}, {"keys_max", most}, {"reward", {{"type", "skin"}, {"rarity", 2}}}}}});
    EXPECT_FLOAT_EQ(driver.Get("LootBoxProgress")->Get<Image>()->FillAmount(), fill) << keys;
    EXPECT_EQ(driver.Text("tradeOffersBtn"), label) << keys;
    EXPECT_TRUE(driver.Sees("keyCrate/crate_skin_uncommon"));
  }
  EXPECT_EQ(HomeCrates::Model(4, "ladder"), "unknown");
  EXPECT_EQ(HomeCrates::Model(1, "test"), "unknown");
  EXPECT_EQ(HomeCrates::Model(3, "trade_offer"), "crate_trade_offer");
  EXPECT_EQ(HomeCrates::Icon(3, "trade_offer"), "crate_standard_common");
}

TEST_F(HomePageTest, OnlyTheMostUrgentButtonIsSolid) {
  const Json fullCrate = {{"keys", 5}, {"keys_max", 5}};
  const std::pair<Json, std::string> cases[] = {
      {{{"trade_offers", {{"keys_max", 5}, {"trade_offers_available", 2}}}}, "ladderBtn"},
      {{{"trade_offers", fullCrate}}, "tradeOffersBtn"},
      {{{"trade_offers", fullCrate}, {"missions", Json::array({Mission(6, 1, 1, true)})}}, "the card's"},
      {{{"tournament_prizes", Json::array({Prize(1, 2)})}}, "the card's"},
  };
  for (const auto& [reply, solid] : cases) {
    ShowHome(reply);
    for (const std::string button : {"ladderBtn", "tradeOffersBtn"}) {
      const Ref<Sprite> face = driver.Get(button + "/buttonGraphics")->Get<Image>()->GetSprite();
      EXPECT_EQ(face == Sprite::Load("UI/button-slanted"), button == solid) << button << " in " << reply;
    }
  }
}

TEST_F(HomePageTest, CardsComeInTheirOrderAndAPrizeWaitsUntilItsMatchIsWatchedOrOld) {
  const auto match = [](const char* id, int tournament, int hoursAgo) {
    const int start = int(kStartUtc) - hoursAgo * 3600;
    return Json{
        {"id", id}, {"type", "doz"}, {"tournament_id", tournament}, {"time_start", start}, {"time_started", start}};
  };
  Settings::Set("chat-url", "https://chat.example/join");
  LogInWithoutMatches();
  PlayerPrefsManager::SetMatchIsWatched("seen");
  PlayerPrefsManager::TrySetNewestMatchInTournamentWatchedTimeStarted(FixtureType::DOZ, 3, int(kStartUtc) - 3600);
  ShowHome({{"has_available_update", true},
            {"matches", {match("fresh", 1, 47), match("old", 2, 49), match("before it", 3, 9), match("seen", 3, 1)}},
            {"tournament_prizes", {Prize(1, 9), Prize(2, 3, "major"), Prize(4, 1), Prize(3, 5, "major", "champions")}},
            {"missions", {Mission(2, 0, 0), Mission(3, 1, 4), Mission(5, 2, 4), Mission(7, 1, 9, true)}}});
  std::vector<std::string> cards;
  for (int card = 0; card < std::ssize(Feed()->slides); ++card) {
    ASSERT_EQ(Feed()->SlideIndex(), card);
    const std::vector<std::string> texts = driver.Texts(OnCard("holder"));
    cards.push_back(texts.at(1) + (texts[0] == "Tournament prize" ? " " + texts.back() : ""));
    driver.WaitUntil([&] { return !Feed()->GetBlockSliding(); });
    Turn(card % 2 ? "nextSlideBtn" : "nextSlideBottomBtn");
  }
  EXPECT_THAT(cards, ElementsAre("#1 Claim", LocalizeHelper::GetTournamentStageFullName("champions") + " 300", "#3 200",
                                 "Home-grown", "Done deal", "Put in the hours", "Raw talent", "Update ready!",
                                 "The players' forum", "Join our chat"));
  EXPECT_TRUE(driver.Sees("nextSlideBtn/off") && driver.Sees("previousSlideBtn/on"));
  driver.Tap(OnCard("clickTrigger"));
  EXPECT_THAT(AppEvents::OpenedLinks(), ElementsAre("https://chat.example/join"));
}

TEST_F(HomePageTest, ACardGlidesIntoItsFrameThoughTheScreenChangesMeanwhile) {
  ShowHome({{"missions", {Mission(2, 0, 1), Mission(3, 0, 1), Mission(5, 0, 1)}}});
  driver.SetScreenSize(1600, 720);
  for (int card = 1; card < 3; ++card) {
    driver.Tap("nextSlideBtn");
    driver.Wait(0.1);
    driver.SetScreenSize(960, 720);
    driver.Wait(0.6);
    EXPECT_NEAR(driver.PointOf(OnCard("holder")).x, driver.PointOf("newsFeedController").x, 1);
  }
}

TEST_F(HomePageTest, ASingleCardHasNeitherArrowsNorDots) {
  ShowHome(Json::object());
  for (const char* part : {"nextSlideBtn", "previousSlideBtn", "nextSlideBottomBtn", "activeDot"})
    EXPECT_FALSE(driver.Sees(part)) << part;
}

TEST_F(HomePageTest, EveryMissionHasItsTextsAndItsPage) {
  using enum PageState;
  const PageState pages[] = {YOUTH,
                             GAMEROOM,
                             GAMEROOM,
                             TRANSFER_FREEAGENTS,
                             TOURNAMENTS_LADDER,
                             YOUTH,
                             TRADEOFFERS,
                             TACTICSCARDINVENTORY,
                             MAPTACTICS,
                             SKINOFFERS,
                             BANMAPS,
                             MAPTACTICS,
                             SKINTRADE,
                             GAMEROOM,
                             STAFFTALENTTREE,
                             TOURNAMENTS_LADDER};  // of a newer server
  for (int type = 2; type <= 17; ++type) {
    ShowHome({{"missions", {Mission(type, 0, 1)}}});
    EXPECT_THAT(driver.Text(OnCard("holder")), testing::Not(testing::HasSubstr("Quests/")));
    driver.Tap(OnCard("clickTrigger"));
    EXPECT_EQ(PageManager::Instance()->DestinationPageState(), pages[type - 2]) << type;
  }
}

TEST_F(HomePageTest, ABarFillsOnceWhenItsCardComesIntoFocusAndStartsAnewForANewMission) {
  const Json home = {{"missions", {Mission(2, 9, 10), Mission(3, 3, 10)}}};
  ShowHome(home);
  driver.Wait(2);
  ShowHome(home);
  EXPECT_EQ(driver.Text(OnCard("barAmountTxt")), "9/10");
  Turn();
  EXPECT_EQ(driver.Text(OnCard("barAmountTxt")), "0/10");
  EXPECT_EQ(BarWidth(), 0);
  driver.Wait(1.5);
  EXPECT_EQ(driver.Text(OnCard("barAmountTxt")), "3/10");
  EXPECT_NEAR(BarWidth(), 0.3 * 244, 0.01);
  EXPECT_FALSE(driver.Sees("claimRewardButton") || Feed()->GetBlockSliding());

  for (const int progress : {0, 9}) {
    ShowHome({{"missions", {Mission(2, progress, 10)}}});
    EXPECT_EQ(BarWidth(), 0) << progress;
  }
}

TEST_F(HomePageTest, AClaimableCardHoldsTheFeedUntilItsButtonIsThere) {
  // New progress, the same again, and one that is claimable below its maximum with nothing to show.
  for (const auto& [mission, seconds] : {std::pair(Mission(6, 1, 1, true), 1.8), std::pair(Mission(6, 1, 1, true), 0.5),
                                         std::pair(Mission(3, 0, 5, true), 0.5)}) {
    ShowHome({{"missions", {mission}}});
    driver.Tap("nextSlideBtn");
    driver.Tap(OnCard("clickTrigger"));
    EXPECT_EQ(Feed()->SlideIndex(), 0) << mission;
    EXPECT_EQ(PageManager::Instance()->DestinationPageState(), PageState::HOME);
    driver.WaitUntil([&] { return !Feed()->GetBlockSliding(); }, seconds);
    EXPECT_TRUE(driver.Sees("claimRewardButton") && !driver.Sees("animatedProgressBar"));
    Turn();
    Turn("previousSlideBtn");
    EXPECT_FALSE(Feed()->GetBlockSliding()) << "a button that is there already holds nothing";
  }
}

TEST_F(HomePageTest, TheTutorialHidesPrizesAndSideWaysAndTakesTheTokenButtons) {
  ShowHome({{"tournament_prizes", {Prize(1, 2)}}, {"missions", {Mission(3, 0, 1)}}});
  BeginTutorial(R"(<use template='Tutorial/Steps/None' Index='0' pageState='HOME'/>
                   <use template='Tutorial/Steps/None' Index='1' pageState='HOME'/>
                   <use template='Tutorial/Steps/None' Index='2' pageState='HOME'/>)");
  Open(PageState::HOME);
  EXPECT_EQ(Feed()->slides.size(), 2);
  EXPECT_FALSE(driver.Sees("tournamentRedirectBtn") || driver.Sees("ladderRedirectBtn"));
  server.ForgetRequests();
  driver.PauseFor(30'000);
  driver.Wait(1);
  EXPECT_TRUE(server.Requests("team/get-home").empty()) << "its steps know the page as it is";
  int step = 0;
  for (const char* button : {"ladderBtn", "youthRollBtn"}) {
    driver.Tap(OnCard("clickTrigger"));
    driver.Tap(button);
    driver.Wait(1);
    EXPECT_EQ(TutorialManager::Instance()->CurrentStepNumber, ++step);
    EXPECT_EQ(CurrentPage(), PageState::HOME);
  }
}

}  // namespace
}  // namespace vexa
