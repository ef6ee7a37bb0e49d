// Two things at once: random taps on one page while replies and requests are late, lost or refused, and the app goes to
// the background now and then. Then all calms down. The page must say what it says when it is opened anew, and the top
// bar what the server has. ROUNDS=1000 makes the long run. ROUND=57 plays one again, tells what happened in it, and
// with PICTURES=folder saves the page as it was left.

#include <iostream>
#include <optional>

#include "engine/platform/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "game/app/DataManager.h"
#include "game/app/Preview.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "server/world/Scenes.h"
#include "server/world/World.h"
#include "tests/game/sturdiness/PageSight.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/RandomPlayer.h"
#include "tests/game/support/RunLength.h"
#include "tests/game/support/Taps.h"

namespace vexa {
namespace {

using server::Fault;
using server::World;

struct StormyPage {
  /// As `./play --show` names it.
  const char* screen;
  /// Of the server's.
  const char* scene = nullptr;
  /// Tapped a few times, it brings the page back to its first view.
  const char* leadsBack = nullptr;
};

/// All that post something, besides the new player's, and the match viewer, which goes on by itself.
constexpr StormyPage kPages[] = {
    {"Pages/Home_Page", "missions", "previousSlideBtn"},
    {"Pages/Home_Page", "key-crate", "previousSlideBtn"},
    {"Pages/Home_Page", "champion", "previousSlideBtn"},
    {"Pages/Sponsor_Page"},
    {"Pages/SettingsV2_Page"},
    {"Pages/MapTactics2_Page"},
    {"Pages/TacticsCardsInventory_Page"},
    {"Pages/GameRoom_Page", nullptr, "trainingSumBar/closeButton"},
    {"Pages/Inbox_Page"},
    {"Pages/TalentTreeV2_Page"},
    {"Pages/TradeOffers_Page"},
    {"Pages/SkinTrade_Page"},
    {"Pages/SkinOffers_Page"},
    {"Pages/Player_Page"},
    {"Pages/Player_Page#academy"},
    {"Pages/PlayersOverview_Page"},
    {"Pages/YouthV2_Page"},
    {"Pages/Ladder_PageV2"},
    {"Pages/BanMaps_Page"},
    {"Pages/TransferFreeAgents_Page"},
    {"Pages/LogoCreator_Page#change", nullptr, "illustrationCategoryBtn"},
    {"Pages/ShirtCreator_Page"},
    {"Pages/PostMatchPage"},
    {"Pages/Tournaments/TournamentOverview_Page"},
};

/// Where he looks in between. What he does there may hold up what he does on his page.
constexpr PageState kElsewhere[] = {PageState::HOME, PageState::GAMEROOM, PageState::MAPTACTICS,
                                    PageState::PLAYERSOVERVIEW};

/// Whatever he taps, he can pay.
void MakeRich(server::Team& team) {
  team.cash = 50'000'000;
  team.credits = 5000;
  team.staff = {.xp = server::Staff::LevelXp(20)};
  for (server::Card& card : team.cards) card.amount = 500;
  team.engagementAction = "app_rating";
}

/// Rests near an edge while the other hand plays.
class Thumb {
 public:
  bool IsDown() const { return place.has_value(); }

  void Lay(Vec2 where) {
    place = where;
    Push(InputEvent::Kind::FingerDown, where);
  }

  void Lift() {
    if (IsDown()) Push(InputEvent::Kind::FingerUp, *place);
    place.reset();
  }

  /// Each frame: skin never lies quite still.
  void Stir() {
    if (IsDown()) Push(InputEvent::Kind::FingerMove, *place + Vec2(Clock::Frame() % 2, 0));
  }

 private:
  static void Push(InputEvent::Kind kind, Vec2 where) {
    Input::Push({.kind = kind, .finger = 1, .position = where, .touch = true});
  }

  std::optional<Vec2> place;
};

/// The round that is played again, or none.
const int kOnlyRound = RunLength("ROUND", -1);

class StormTest : public GameTest, public testing::WithParamInterface<int> {
 protected:
  void TearDown() override {
    // Failed calls are logged as errors. An exception is a fault of ours.
    for (const LogEntry& entry : log)
      if (entry.level == LogLevel::Exception) ADD_FAILURE() << entry.text;
    TakeErrors();
    if (HasFailure() || kOnlyRound >= 0)
      std::cout << Format("{0}; ROUND={1} ./test StormTest plays it again\n", ItsPage().screen, GetParam()) << Diary();
  }

  static const StormyPage& ItsPage() { return kPages[GetParam() % std::size(kPages)]; }

  void OpenThePage() {
    server.Change([](World& world) {
      if (ItsPage().scene) StageScene(world, ItsPage().scene);
      MakeRich(world.teams.front());
    });
    Start();
    const Ref<Preview> preview = Preview::Open(ItsPage().screen);
    driver.WaitUntil([&] { return preview->IsDone(); });
    preview->GetObject().Destroy();
    pages = PageManager::Instance();
    app->At(Phase::AfterFrame).Add([this] { thumb.Stir(); });
    state = pages->DestinationPageState();
    WaitForPage(state);
    options = pages->GetPageOptions();
    CalmDown();
    // Deeds meet when he sticks to a few things.
    player.habit = dice.Range(0.f, 0.95f);
    restsAThumb = dice.Range(0, 4) == 0;
    givesUp = dice.Range(0.f, 1.f);
  }

  void Rage() {
    for (int move = 0; move < RunLength("MOVES", 25); ++move) {
      OrderAMishap(move);
      MakeAMove();
      if (dice.Range(0, 40) == 0) {
        Note("pauses");
        driver.PauseFor(dice.Range(1, 600));
      }
    }
  }

  /// With nothing amiss, each deed must go through.
  void PlayOnInPeace() {
    for (int move = 0; move < 5; ++move) MakeAMove();
    CalmDown(kSecondsUntilTold);
  }

  void MakeAMove() {
    if (pages->errorMessageManager->IsVisible())
      AnswerThePopUp();
    else if (IsWaiting() && dice.Range(0, 3) == 0)
      WaitUntilTold();
    else if (IsWaiting() && !IsLoading() && dice.Range(0, 2))
      LosePatience();
    else if (dice.Range(0, 6) == 0 && TryToTap(driver, "topBar/homeBtn"))
      GoOnFromHome();
    else if (dice.Range(0, 2) || !DoAgain())
      UseAControl([](const std::string& path) { return !OnlyChangesTheView(path); });
    driver.Wait(dice.Range(0.05f, 1.2f));
    if (restsAThumb && dice.Range(0, 5) == 0) thumb.IsDown() ? thumb.Lift() : LayTheThumb();
    if (dice.Range(0, 2)) ComeBack();
  }

  void ComeBack() {
    // No tap can ask for a page below a dialog, nor while the load screen fades.
    if (pages->DestinationPageState() == state || ModalManager::Instance()->CurrentModal() ||
        pages->loadingSpinner->IsFadingOut())
      return;
    Note("comes back");
    pages->ShowPage(state, options);
    driver.Wait(dice.Range(0.1f, 2.f));
  }

  /// His tap seems to do nothing, so he leaves the page and tries again.
  void LosePatience() {
    Note("loses patience");
    if (!TryToTap(driver, "topBar/homeBtn")) return;
    driver.Wait(dice.Range(0.3f, 2.f));
    ComeBack();
    DoAgain();
  }

  bool DoAgain() {
    return !deedControl.empty() && UseAControl([this](const std::string& path) { return path == deedControl; });
  }

  bool UseAControl(const std::function<bool(const std::string& path)>& caresFor) {
    const Ref<Modal> dialog = ModalManager::Instance()->CurrentModal();
    const auto before = APICallManager::Instance()->CurrentRequest();
    player.caresFor = caresFor;
    const std::string used = player.UseAControl(dialog ? &dialog->GetObject() : pages->pageHolder.Get());
    if (used.empty()) return false;
    Note("uses " + used);
    const auto& latest = APICallManager::Instance()->CurrentRequest();
    if (latest == before || !IsDeed(latest->apiFunction)) return true;
    deedControl = used;
    latestDeed = latest;
    return true;
  }

  void GoOnFromHome() {
    const PageState next = kElsewhere[dice.Range(0, int(std::size(kElsewhere)))];
    Note("goes to " + NameOf(next));
    if (next != PageState::HOME) pages->ShowPage(next);
  }

  static bool IsDeed(const std::string& path) { return !Contains(path, "/get"); }

  /// For the next request, whichever it is; or an outage, for all of the next moves.
  void OrderAMishap(int move) {
    const auto order = [&](const std::string& words, const Fault& fault, int times) {
      Note("fault * " + words);
      server.Answer("*", fault, times);
    };
    constexpr int kAlways = server::SampleServer::kAlways;
    if (move < outageEnds) return;
    if (move == outageEnds) {
      Note("mend");
      server.Mend();
    }

    const int kind = dice.Range(0, 100);
    const double seconds = dice.Range(0.1f, 3.f);
    if (kind < 25) return order(Format("late {0} times 1", seconds), Fault::Late(seconds), 1);
    if (kind < 50) return order(Format("late-reply {0} times 1", seconds), Fault::LateReply(seconds), 1);
    if (kind < 55) return order("cut times 1", Fault::Cut(), 1);
    if (kind < 57) return order("lost times 1", Fault::Lost(), 1);
    if (kind < 59) return order("lost-reply times 1", Fault::LostReply(), 1);
    if (kind < 75) outageEnds = move + dice.Range(1, 6);
    if (kind < 67) return order("status 502", Fault::Status(502), kAlways);
    if (kind < 75) return order("cut", Fault::Cut(), kAlways);
    if (kind < 95) OrderTroubleWithDeeds(move);
  }

  /// The server still reads, and so brings the pages, but each kind of deed has a trouble of its own.
  void OrderTroubleWithDeeds(int move) {
    outageEnds = move + dice.Range(2, 20);
    const std::pair<const char*, Fault> troubles[] = {{"lost", Fault::Lost()},
                                                      {"lost-reply", Fault::LostReply()},
                                                      {"status 502", Fault::Status(502)},
                                                      {"late 6", Fault::Late(6)}};
    std::string orders;
    for (const std::string& path : server::SampleServer::ApiPaths()) {
      if (!IsDeed(path)) continue;
      const auto& [words, fault] = troubles[dice.Range(0, int(std::size(troubles)))];
      orders += Format("fault {0} {1}; ", path, words);
      server.Answer(path, fault);
    }
    Note(orders);
  }

  /// He reloads or leaves what fails, and closes what is open, until nothing has happened for a while.
  void CalmDown(double seconds = 6) {
    constexpr double kLook = 0.5;
    server.Mend();
    double calm = 0;
    for (int moment = 0; moment < 300 && calm < seconds; ++moment) {
      driver.Wait(kLook);
      calm = IsAtRest() ? calm + kLook : 0;
      if (pages->errorMessageManager->IsVisible()) AnswerThePopUp();
      if (ModalManager::Instance()->IsShowingRewardModal())
        OpenTheCrate();
      else if (ModalManager::Instance()->CurrentModal())
        ModalManager::Instance()->CloseAll();
      if (ItsPage().leadsBack && calm < seconds - 1) TryToTap(driver, ItsPage().leadsBack);
    }
    EXPECT_GE(calm, seconds) << "no rest: " << driver.Text("");
  }

  void AnswerThePopUp() {
    EXPECT_FALSE(allIsWell) << "though the network is well again: " << driver.Text("errorMessageManager");
    const bool goesHome = dice.Range(0.f, 1.f) < givesUp && TryToTap(driver, "errorMessageManager/homeButton");
    if (goesHome || TryToTap(driver, "errorMessageManager/generalButton")) Note(goesHome ? "gives up" : "reloads");
  }

  /// For a page, or for the answer to what he did.
  bool IsWaiting() const {
    const auto deed = latestDeed.lock();
    return IsLoading() || (deed && APICallManager::Instance()->IsUnderWay(deed));
  }

  void WaitUntilTold() {
    Note("waits");
    const double end = Clock::GameTime() + kSecondsUntilTold;
    while (IsWaiting() && !pages->errorMessageManager->IsVisible() && Clock::GameTime() < end) driver.Wait(0.5);
  }

  void LayTheThumb() {
    const Vec2 place(dice.Range(10.f, 60.f), dice.Range(100.f, 500.f));
    Note(Format("rests a thumb at {0},{1}", place.x, place.y));
    thumb.Lay(place);
  }

  void OpenTheCrate() {
    if (restsAThumb && !thumb.IsDown()) LayTheThumb();
    TryToTap(driver, "tapButton");
  }

  bool IsAtRest() const {
    const Ref<GamePage> page = pages->CurrentPageInfo().page;
    // The bar is away for as long as a training's results are told.
    return page && !IsLoading() && !pages->errorMessageManager->IsVisible() &&
           !ModalManager::Instance()->CurrentModal() && (pages->topBar->IsVisible() || !page->showTopAppBar);
  }

  /// The choices of which one is always on, by path and place among those that share it.
  std::map<std::string, Ref<Toggle>> Tabs() const {
    std::map<std::string, Ref<Toggle>> tabs;
    std::map<std::string, int> alike;
    for (const Ref<Toggle>& toggle : pages->pageHolder->GetAllBelow<Toggle>()) {
      const std::string path = toggle->GetObject().Path();
      if (toggle->Group()) tabs[Format("{0}[{1}]", path, alike[path]++)] = toggle;
    }
    return tabs;
  }

  /// And goes to the tab that was open.
  void OpenAnew() {
    std::vector<std::string> chosen;
    for (const auto& [path, tab] : Tabs())
      if (tab->IsOn()) chosen.push_back(path);
    pages->ReloadPageWith(pages->GetPageOptions());
    CalmDown();
    for (const std::string& path : chosen)
      if (const Ref<Toggle> tab = Tabs()[path]) tab->SetOn(true);
    CalmDown();
  }

  void ExpectTheTeamsTopBar() {
    // The balances of a reply that was overtaken on its way hold until the next one comes.
    APICallManager::Instance()->PostSilent("user/get-languages");
    driver.Wait(2);
    const server::Team team = OwnTeam();
    const Ref<TopBarV3> bar = pages->topBar;
    EXPECT_EQ(DataManager::Instance().CASH(), team.cash);
    EXPECT_EQ(DataManager::Instance().CREDITS(), team.credits);
    EXPECT_EQ(bar->cashAmountTxt->Text(), UtilityFunctions::CashToString(double(team.cash), true));
    for (const auto& [label, tokens] : {std::pair{bar->trainingTokenAmountTxt, team.trainingTokens},
                                        {bar->youthTokenAmountTxt, team.youthTokens},
                                        {bar->ladderTokenAmountTxt, team.ladderTokens}}) {
      // One may have been refilled since the reply.
      const auto now = static_cast<server::Time>(server.Now());
      EXPECT_THAT(label->Text(),
                  testing::AnyOf(std::to_string(tokens.Count(now)), std::to_string(tokens.Count(now - 3))))
          << label->GetObject().Path();
    }
  }

  void Note(const std::string& what) { diary.emplace(Clock::Utc(), what); }

  /// What he did, and what the server was asked.
  std::string Diary() {
    for (const server::Request& request : server.Requests("*"))
      diary.emplace(request.time, "  asks " + request.InWords());
    std::string text;
    for (const auto& [time, what] : diary) text += Format("{0} {1}\n", FormatFixed(time - kStartUtc, 2), what);
    return text;
  }

  /// All that stays unanswered, with a little to spare.
  static constexpr double kSecondsUntilTold = 11;

  Ref<PageManager> pages;
  PageState state = PageState::EMPTY;
  PageOptions options;
  Random dice{GetParam()};
  RandomPlayer player{driver, GetParam()};
  Thumb thumb;
  bool restsAThumb = false;
  /// How often he picks Home where Reload is offered too.
  float givesUp = 0;
  /// The last request for more than a page, and the control that made it.
  std::weak_ptr<APIRequest> latestDeed;
  std::string deedControl;
  /// Nothing may fail, nor stay unanswered.
  bool allIsWell = true;
  /// The move at which all is well again.
  int outageEnds = -1;
  std::multimap<double, std::string> diary;
};

TEST_P(StormTest, LeavesThePageAsItIsWhenOpenedAnew) {
  OpenThePage();
  allIsWell = false;
  Rage();
  Note("calm");
  CalmDown(kSecondsUntilTold);
  // What he sends again may lead on to another page.
  for (int visit = 0; visit < 3 && CurrentPage() != state; ++visit) {
    Open(state, options);
    CalmDown(kSecondsUntilTold);
  }
  allIsWell = true;
  ExpectTheTeamsTopBar();
  const PageSight left(driver);
  if (const char* folder = std::getenv("PICTURES")) driver.SavePicture(Format("{0}/{1}.png", folder, GetParam()));
  Note("opens it anew");
  OpenAnew();
  const std::vector<std::string> differences = PageSight(driver).DifferencesFrom(left);
  EXPECT_TRUE(differences.empty()) << "opened anew, it says:\n" << Join(differences, "\n");
  Note("plays on in peace");
  PlayOnInPeace();
}

std::vector<int> Rounds() {
  if (kOnlyRound >= 0) return {kOnlyRound};
  // The short run takes every fifth, and so comes by ten of the pages.
  const int all = RunLength("ROUNDS", 0);
  std::vector<int> rounds;
  for (int round = 0; round < (all ? all : 50); round += all ? 1 : 5) rounds.push_back(round);
  return rounds;
}

INSTANTIATE_TEST_SUITE_P(Rounds, StormTest, testing::ValuesIn(Rounds()));

}  // namespace
}  // namespace vexa
