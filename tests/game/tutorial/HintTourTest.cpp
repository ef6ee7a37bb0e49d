// A team that has just finished the tutorial meets the hints on their real pages. PICTURES=folder saves each, with
// VEXA_LANGUAGE=ar where wanted.

#include "engine/platform/Settings.h"
#include "engine/ui/Image.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/pointers/FreeFlowObject.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/tutorial/NewTeam.h"

namespace vexa {
namespace {

using enum PageState;

constexpr const char* kPopUp = "StaffModal";

class HintTourTest : public GameTest {
 protected:
  HintTourTest() : GameTest(Device::New) {
    FoundTeamAndPlayUpTo(*this, "aux/create-entrance");
    LogInAnew();
  }

  void LogInAnew(double secondsLater = 0) {
    Reopen(secondsLater);
    if (folder) Settings::UseEnvironment("VEXA_");
    Settings::Set("hints", "on");
    LogIn();
    ModalManager::Instance()->HideInstantly();
    PlayerPrefsManager::SetHasSeenHelp(HOME);
  }

  /// The names of the pop-up, or else the pointers, that are up once the page has come to rest.
  std::string Shown() {
    driver.Wait(2);
    if (driver.Sees(kPopUp)) return kPopUp;
    std::vector<std::string> names;
    for (const auto& pointer : PageManager::Instance()->pageHolder->GetAllBelow<FreeFlowObject>())
      if (!pointer->IsHidden) names.push_back(pointer->GetObject().Name());
    return Join(names, " ");
  }
  void Meet(const std::string& title, const std::string& shown) {
    EXPECT_EQ(Shown(), shown) << title;
    if (folder) driver.SavePicture(Format("{0}/hint-{1}.png", folder, title));
    EXPECT_NE(StatusOf(title), FreeFlowEntryStatus::Completed) << title;
  }
  /// Meets a hint and does what it asks.
  void Follow(const std::string& title, const std::string& shown, const std::function<void()>& deed) {
    Meet(title, shown);
    deed();
    driver.Wait(1);
    EXPECT_EQ(StatusOf(title), FreeFlowEntryStatus::Completed) << title;
  }
  void Hear(const std::string& title) {
    Follow(title, kPopUp, [&] { driver.Tap("StaffModal/continueBtn"); });
  }
  void ExpectNoneAfterARestart(std::initializer_list<PageState> pages, double secondsLater = 0) {
    LogInAnew(secondsLater);
    for (const PageState page : pages) {
      Open(page);
      EXPECT_EQ(Shown(), "") << NameOf(page);
    }
  }

  /// From the middles of its sides, so that a turned arrow's empty corners don't count.
  static Rect BoundsOf(const Object& object) {
    const Rect local = object.LocalRect();
    const Vec2 middle = local.Center();
    Rect bounds{Vec2(INFINITY), Vec2(-INFINITY)};
    for (const Vec2& side : {Vec2(local.min.x, middle.y), Vec2(local.max.x, middle.y), Vec2(middle.x, local.min.y),
                             Vec2(middle.x, local.max.y)}) {
      const Vec2 point = object.PointToWorld({side, 0});
      bounds = {glm::min(bounds.min, point), glm::max(bounds.max, point)};
    }
    return bounds;
  }
  /// In any window, a box with its speaker and arrow leaves free who is for sale and at what price.
  void ExpectAgentsInSight(const std::string& box) {
    for (const int width : {960, 1600, 1280}) {
      driver.SetScreenSize(width, 720);
      driver.Wait(2);
      for (const Ref<Image>& part : driver.Get(box)->GetAllBelow<Image>())
        for (const char* name : {"playerNicknameTxt", "playerFullNameAndAgeTxt", "signPlayerBtn"})
          for (const Ref<Object>& covered : driver.FindAll(name))
            EXPECT_FALSE(BoundsOf(part->GetObject()).Overlaps(BoundsOf(*covered)))
                << part->GetObject().Path() << " covers " << covered->Path() << " at a width of " << width;
    }
  }

  void Confirm(const std::string& button) {
    driver.Tap(button);
    driver.Wait(0.4);
    driver.Tap(button);
  }
  static FreeFlowEntryStatus StatusOf(const std::string& title) {
    const auto& entries = FreeTutorialManager::Instance()->FreeFlowTutorials;
    return std::ranges::find(entries, title, &FreeFlowEntry::FreeFlowTitle)->Status;
  }

  const char* folder = std::getenv("PICTURES");
};

TEST_F(HintTourTest, FirstVisitsAreGreetedOnce) {
  for (const auto& [page, title] : {std::pair(TOURNAMENTS_LADDER, "Ladder2visit"),
                                    {TACTICSCARDINVENTORY, "Tacticcardinventory1visit"},
                                    {PLAYER_INVENTORY, "Skininventory1visit"},
                                    {SKINTRADE, "Skintradeup1visit"}}) {
    Open(page);
    Hear(title);
  }
  ExpectNoneAfterARestart({TOURNAMENTS_LADDER, TACTICSCARDINVENTORY, PLAYER_INVENTORY, SKINTRADE});
}

TEST_F(HintTourTest, APointerStaysUntilItIsFollowed) {
  Open(BANMAPS);
  LogInAnew();
  Open(BANMAPS);
  Follow("rearrangeMapBanList", "freeFlowHand", [&] { driver.Drag(Vec2(250, 400), Vec2(690, 400)); });
  Open(SKINOFFERS);
  Follow("Skinoffers1visit", "HighlightBox", [&] { driver.Tap("freeSkinBuyBtn_NotBought"); });
  Open(GAMEROOM);
  Follow("Players1visit", "HighlightBox", [&] { driver.Tap("runTeamTrainingBtn"); });
  ExpectNoneAfterARestart({BANMAPS, SKINOFFERS, GAMEROOM});
}

TEST_F(HintTourTest, ANewTeamsCashBuysBothFreeAgentsThatItIsShown) {
  Open(TRANSFER_FREEAGENTS);
  ExpectAgentsInSight("PlacementTwoHighlightBox");
  Follow("Transferagent1buy", "PlacementTwoHighlightBox", [&] { Confirm("freeAgentHolders 1/signPlayerBtn"); });
  Hear("Transferagent1buyBought");
  LogInAnew();
  Open(TRANSFER_FREEAGENTS);
  ExpectAgentsInSight("PlacementThreeHighlightBox");
  Follow("Transferagent2buy", "PlacementThreeHighlightBox", [&] { Confirm("freeAgentHolders 2/signPlayerBtn"); });
  Hear("Transferagent2buyBought");
  ExpectNoneAfterARestart({TRANSFER_FREEAGENTS});
}

TEST_F(HintTourTest, TheAcademysFourComeInTurn) {
  const auto comeBackWith = [&](int acceptedSpins) {
    server.Change([&](server::World& world) { world.teams.back().academy.acceptedSpins = acceptedSpins; });
    LogInAnew(3600);
    Open(YOUTH);
  };
  comeBackWith(1);
  Follow("Youth2visit", "HighlightBox", [&] { driver.Tap("spinBtn"); });
  driver.Wait(5);
  driver.Tap("acceptSpinBtn");
  Hear("Youth5spinaccept");
  comeBackWith(2);
  Hear("Youth4visit");
  comeBackWith(7);
  driver.Wait(1);
  driver.Tap("hireBtn");
  driver.WaitFor(kPopUp);
  Hear("Youth3hire");
  ExpectNoneAfterARestart({YOUTH}, 24 * 3600);
}

TEST_F(HintTourTest, TheEntranceIsPointedOutAtEveryVisitWhileItRuns) {
  Open(TOURNAMENTS_OVERVIEW);
  Hear("Major1visit");
  Meet("entranceTournamentComplete", "scrollHand");
  LogInAnew();
  Open(TOURNAMENTS_OVERVIEW);
  EXPECT_EQ(Shown(), "scrollHand");
  driver.Drag(Vec2(640, 300), Vec2(640, 400));
  driver.Wait(2);
  Meet("entranceTournamentComplete", "highlightBox");
  for (const auto& [width, height] : {std::pair(2400, 1080), {2208, 1768}, {1280, 720}}) {
    driver.SetScreenSize(width, height);
    driver.Wait(1);
    EXPECT_NEAR(BoundsOf(*driver.Get("rightArrow")).max.x, BoundsOf(*driver.Get("secondaryButton")).min.x, 16) << width;
  }
  ExpectNoneAfterARestart({TOURNAMENTS_OVERVIEW}, 7 * 24 * 3600);
}

TEST_F(HintTourTest, WhoHasOpenedTheEntranceMayOpenEveryStage) {
  driver.SetScreenSize(2208, 1768);  // an unfolded phone, which needs no swipe
  Open(TOURNAMENTS_OVERVIEW);
  Hear("Major1visit");
  Follow("entranceTournamentComplete", "highlightBox", [&] { driver.Tap("secondaryButton"); });
  ExpectNoneAfterARestart({TOURNAMENTS_OVERVIEW});
  driver.Tap("stageButtons 2");
  WaitForPage(TOURNAMENTS_MINORGS);
}

}  // namespace
}  // namespace vexa
