// The contract and the handshake, as a player meets them.

#include "engine/assets/Template.h"
#include "engine/core/Random.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Input.h"
#include "engine/platform/Preferences.h"
#include "engine/ui/Toggle.h"
#include "game/app/DataManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/youth/sponsors/NegotiationKeys.h"
#include "game/youth/sponsors/Sponsor_Slide.h"
#include "game/youth/sponsors/negotiation/NegotationDistractionScript.h"
#include "game/youth/sponsors/negotiation/NegotiationLure.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using enum PageState;
using Keys = NegotiationKeys;
using server::Fault;
using testing::HasSubstr;

constexpr double kDaySeconds = 86'400;
constexpr char kGet[] = "team/get-sponsor", kSign[] = "club/sign-sponsor";

class SponsorsTest : public GameTest {
 protected:
  // The seed is set last, so that numbers drawn during the log-in don't shift those of the test.
  SponsorsTest() {
    ChangeOwnTeam([](server::Team& team) { team.credits = 2'000; });
    LogInWithoutMatches();
    Random::Shared().Seed(1);
  }

  // Only the next request gets this reply, and later ones reach the working server again. The wait
  // lets the page finish showing its figures.
  void OpenWith(const std::string& sponsors) {
    server.Answer(kGet, Fault::Reply(200, R"({"data":{"sponsors":)" + sponsors + "}}"), 1);
    Open(SPONSOR);
    driver.Wait(1.2);
  }
  /// The offer, as after a negotiation on an earlier visit.
  void OpenNegotiated(int score, int skipped = 0) {
    // The score is a percentage of the first offer: 113 is later sent as a minigame_result of 13.
    // The mark for a played game is what lets the page sign at once instead of leading to the
    // handshake.
    for (const auto& [key, value] : {std::pair{Keys::kScore, score}, {Keys::kSkipped, skipped}, {Keys::kPlayed, 1}})
      Preferences::SetInt(key, value);
    Open(SPONSOR);
    driver.Wait(1.2);
  }
  bool CanSign() { return driver.Sees("signButton") && driver.Get("signButton")->Get<MainButton>()->IsInteractable(); }
  bool CanChoose(const char* toggle) { return driver.Get(toggle)->Get<Toggle>()->IsInteractable(); }
  // Drops all but the digits, so "1,200" gives 1200. It doesn't suit shortened amounts, as "2.5M"
  // would give 25, and a label without digits makes stoll throw.
  std::int64_t Figure(const char* label) {
    std::string digits = driver.Text(label);
    std::erase_if(digits, [](char letter) { return letter < '0' || letter > '9'; });
    return std::stoll(digits);
  }

  /// Without the tutorial, up to the moment when the hand may be dragged.
  void StartGame() {
    // Must be set before the page opens and the game starts, or the tutorial would come first.
    Preferences::SetInt(Keys::kTutorialCompleted, 1);
    Open(SPONSOR_MINIGAME);
    driver.Tap("startButton");
    driver.WaitFor("skipButton");
  }
  void Skip() {
    driver.Tap("skipButton");
    driver.Wait(0.5);
    driver.Tap("text:Confirm");
  }
  float X(const char* hand) { return driver.Get(hand)->AnchoredPosition().x; }
  /// Where the finger is when it has drawn the hand to `x`. It holds it off its middle.
  static Vec2 Finger(float x) { return {640 + x - 60, 200}; }
  // Both ends go through Finger, so the hand is gripped at the same offset from its middle where
  // the drag starts and where it ends. The finger's path is therefore as long as the hand's.
  void DragTo(float x) { driver.Drag(Finger(X("playerHand")), Finger(x)); }
  // An empty result means that nothing distracts at the moment, and callers test it as a
  // condition.
  Ref<NegotationDistractionScript> Distraction() {
    for (const auto& each : driver.Get("negotiation")->GetAllBelow<NegotationDistractionScript>())
      if (each->isDistracting) return each;
    return {};
  }
  /// Keeps this gap until the time is up, and takes so long to notice a distraction. Tells how many there were.
  int Play(float gap, double noticingSeconds) {
    // Each turn of the loop follows the other hand at the given gap. When a distraction shows, the
    // finger lets go, waits, taps it away and grips the hand again. The loop ends when the hands
    // leave the screen.
    int distractions = 0;
    driver.Press(Finger(X("playerHand")));
    while (driver.Sees("hands")) {
      driver.Move(Finger(X("negotiatorHand") + gap));
      if (!Distraction()) continue;
      ++distractions;
      driver.Release();
      driver.Wait(noticingSeconds);
      // The distraction is looked up again, as it may have gone during the wait. The time may have
      // run out as well, and then there is no hand whose place could be asked, so any point will
      // do for the press.
      if (Distraction()) driver.Tap(Distraction());
      driver.Press(Finger(driver.Sees("hands") ? X("playerHand") : 0));
    }
    driver.Release();
    return distractions;
  }
  void GoThroughTutorial() {
    const Vec2 aside{900, 500};
    // Gives a condition instead of an answer, so the same words serve both for waiting and for an
    // immediate check. The box is looked for first, before its text is read.
    const auto said = [&](const char* words) {
      return [=, this] { return driver.Sees("smallTextBox") && Contains(driver.Text("smallTextBox"), words); };
    };
    // Taps in every other frame: none may pass over a step that hasn't shown its part.
    const auto tapUntil = [&](const char* words) {
      // The limit of 200 taps turns a tutorial that is stuck into a failure instead of an endless
      // loop.
      for (int taps = 0; taps < 200 && !said(words)(); ++taps) driver.Tap(aside);
      ASSERT_TRUE(said(words)()) << words;
    };
    driver.WaitFor("bigTextBox");
    for (const char* words : {"is yours", "the sponsor's", "The further", "Drag your hand"}) tapUntil(words);
    driver.Tap(aside);
    DragTo(X("handSiloutte"));
    EXPECT_EQ(X("playerHand"), 23);
    driver.Tap(aside);
    driver.WaitUntil(said("offer is rising"));
    EXPECT_EQ(driver.Text("scoreLabel"), "105%");
    tapUntil("A distraction");
    driver.Tap(aside);
    // The tap on the first distraction must not count: the text stays until the third one is
    // tapped.
    driver.Tap("distractions 0");
    ASSERT_TRUE(said("A distraction")());
    driver.Tap("distractions 2");
    for (const char* words : {"Well done", "20 seconds", "The closer", "great deal"}) tapUntil(words);
    driver.Wait(1.1);
    driver.Tap(aside);
    driver.WaitFor("skipButton");
  }
};

// Follows one deal from beginning to end: the first offer can't be signed but leads to the
// handshake, a well-played game adds 20 percent, and the contract then pays day by day until the
// next offer replaces it.
TEST_F(SponsorsTest, FromTheOfferThroughTheTutorialAndAGameToThePayments) {
  Open(SPONSOR);
  driver.Wait(1.2);
  const std::int64_t offered = Figure("totalLabel");
  driver.Tap("signButton");
  // Looks at short intervals for the moment when the page begins to change, so that the next line
  // sees the offer's page before it is gone.
  driver.WaitUntil([] { return PageManager::Instance()->DestinationPageState() == SPONSOR_MINIGAME; }, 0.1);
  EXPECT_FALSE(driver.Sees("signatureImage")) << "there is no deal yet";
  WaitForPage(SPONSOR_MINIGAME);
  EXPECT_TRUE(server.Requests(kSign).empty());
  driver.Tap("startButton");
  GoThroughTutorial();
  EXPECT_GT(Play(420, 0.5), 0);
  EXPECT_EQ(driver.Text("resultBox"), "Fantastic \n+20%");

  WaitForPage(SPONSOR);
  driver.Wait(1.5);
  // While the result is handed over, the player can neither sign nor change the length, and the
  // total still shows the old amount. It then rises to 12/10 of it, and only after that do the
  // buttons work.
  EXPECT_FALSE(CanSign() || CanChoose("button7days"));
  EXPECT_EQ(Figure("totalLabel"), offered);
  driver.WaitUntil([&] { return CanSign(); });
  EXPECT_EQ(Figure("performanceLabel"), 120);
  EXPECT_EQ(Figure("totalLabel"), offered * 12 / 10);
  EXPECT_FALSE(driver.Sees("resultBox") || driver.Sees("uiOverlay"));
  EXPECT_THAT(driver.Text("adviceText"), HasSubstr("Now sign"));

  driver.Tap("button7days");
  // Both amounts are read before signing, and the payments are measured against them: one day's
  // share after a day, and exactly the total after all seven, whatever the division into days
  // leaves over.
  const std::int64_t total = Figure("totalLabel"), daily = Figure("dailyLabel");
  const std::int64_t before = DataManager::Instance().CREDITS();
  driver.Tap("signButton");
  driver.WaitFor("expirationPanel");
  EXPECT_EQ(driver.Text("timeLeftLabel"), "Expires in 7 days");

  driver.PauseFor(86'400);
  Open(SPONSOR);
  EXPECT_EQ(DataManager::Instance().CREDITS(), before + daily);
  EXPECT_EQ(Figure("totalLabel"), total);
  driver.PauseFor(6 * 86'400);
  Open(SPONSOR);
  EXPECT_EQ(DataManager::Instance().CREDITS(), before + total);
  EXPECT_TRUE(CanSign());
  EXPECT_EQ(Figure("performanceLabel"), 100);
  EXPECT_THAT(driver.Text("adviceText"), HasSubstr("never take the first offer"));
}

// The contract runs for 14 days, so after ten the page says 4. When it ends while the game is in
// the background, the page must find the next offer by itself.
TEST_F(SponsorsTest, AContractThatEndsInTheBackgroundGivesWayToTheNextOffer) {
  OpenNegotiated(110);
  driver.Tap("button14days");
  driver.Tap("signButton");
  driver.WaitFor("expirationPanel");
  driver.PauseFor(10 * kDaySeconds);
  driver.Wait(0.1);
  EXPECT_EQ(driver.Text("timeLeftLabel"), "Expires in 4 days");
  const Sprite* before = driver.Get("sponsorLogo")->Get<Image>()->GetSprite().Get();

  // The server's answer comes late, as when its clock is behind.
  const std::size_t asked = server.Requests(kGet).size();
  // This reply still names the old sponsor with no time left. The page must neither take it for an
  // offer nor give up, but ask once more a little later, which makes two requests in all.
  server.Answer(kGet, Fault::Reply(200, R"({"data":{"sponsors":{"sponsor_id":1,"sponsor_expiry":0}}})"), 1);
  driver.PauseFor(4 * kDaySeconds);
  driver.Wait(3);
  EXPECT_EQ(server.Requests(kGet).size(), asked + 1);
  driver.WaitUntil([&] { return CanSign(); });
  driver.Wait(1.2);
  EXPECT_EQ(server.Requests(kGet).size(), asked + 2);
  EXPECT_FALSE(driver.Sees("expirationPanel"));
  EXPECT_NE(driver.Get("sponsorLogo")->Get<Image>()->GetSprite().Get(), before);
  EXPECT_THAT(driver.Text("adviceText"), testing::EndsWith(FormatGrouped(OwnTeam().credits)));
  EXPECT_EQ(Figure("performanceLabel"), 100);
}

TEST_F(SponsorsTest, AfterANightTheCreditsAreTodaysAndAnOfferIsAsThePlayerLeftIt) {
  // Long enough for the game to fetch its data anew, yet shorter than a day.
  constexpr double kNight = 30'000;
  OpenNegotiated(110);
  driver.Tap("button14days");
  const std::string total = driver.Text("totalLabel");
  // The credits change on the server only. After the night the advice must name them, while the
  // chosen length and its total stay as they were.
  ChangeOwnTeam([](server::Team& team) { team.credits = 5'000; });
  driver.PauseFor(kNight);
  driver.Wait(1);
  EXPECT_THAT(driver.Text("adviceText"), HasSubstr("5,000"));
  EXPECT_EQ(driver.Text("totalLabel"), total);
  EXPECT_TRUE(CanSign());

  driver.Tap("signButton");
  driver.Wait(1);
  // The game goes to the background in the middle of the signature. The contract must be there
  // afterwards with a single request sent. The lengths are numbered from 0, so 14 days are type 2.
  driver.PauseFor(kNight);
  driver.WaitFor("expirationPanel");
  EXPECT_EQ(server.Requests(kSign).size(), 1);
  EXPECT_EQ(server.Requests(kSign).at(0).Field("sponsor_type"), "2");
  driver.PauseFor(kDaySeconds);
  driver.Wait(1);
  EXPECT_THAT(driver.Text("paidDailyText"), HasSubstr(FormatGrouped(OwnTeam().credits)));
  EXPECT_GT(OwnTeam().credits, 5'000);
}

// Here the offer that comes after the night is from another sponsor. The old total of 900 must
// give way to 1,200, and the new offer can be signed.
TEST_F(SponsorsTest, ANewSponsorAfterANightBringsItsOwnAmounts) {
  OpenWith(R"({"sponsor_id":1,"deal_info":[{"days":3,"total_credits":900}]})");
  const char* next = R"({"data":{"sponsors":{"sponsor_id":2,"deal_info":[{"days":3,"total_credits":1200}]}}})";
  server.Answer(kGet, Fault::Reply(200, next), 1);
  driver.PauseFor(30'000);
  driver.Wait(1.2);
  EXPECT_EQ(Figure("totalLabel"), 1'200);
  EXPECT_TRUE(CanSign());
}

TEST_F(SponsorsTest, TellsTheTimeLeftAndTheAmountsOfAContract) {
  const struct {
    int seconds, total;
    const char *time, *amount;
  } cases[] = {{200'000, 1'200, "Expires in 3 days", "1,200"},
               {7'202, 999'999, "Expires in 2:00:00", "999,999"},
               {61, 2'560'000, "Expires in 0:59", "2.5M"},
               {-5, 0, "Expires in 0:00", "0"}};
  for (const auto& [seconds, total, time, amount] : cases) {
    OpenWith(Format(R"({"sponsor_id":1,"sponsor_expiry":{0},"sponsor_income":{"total_credits":{1}}})", seconds, total));
    EXPECT_EQ(driver.Text("timeLeftLabel"), time);
    EXPECT_THAT(driver.Text("totalLabel"), testing::EndsWith(amount));
    EXPECT_FALSE(CanSign());
  }
}

TEST_F(SponsorsTest, AnOfferWithGapsLocksWhatIsMissing) {
  // The first length lacks its bonus and the second its total, and both can still be chosen. The
  // third is missing altogether and is locked. The logo stays hidden for this sponsor, and an id
  // of -1 leaves nothing to sign.
  OpenWith(R"({"sponsor_id":8,"deal_info":[{"days":3,"total_credits":900},{"days":7,"bonus_percent":10}]})");
  EXPECT_FALSE(driver.Sees("sponsorLogo"));
  EXPECT_EQ(driver.Text("button3days"), "3 days");
  EXPECT_THAT(driver.Text("button7days"), HasSubstr("+10%"));
  EXPECT_TRUE(CanSign() && CanChoose("button7days"));
  EXPECT_FALSE(CanChoose("button14days"));
  OpenWith(R"({"sponsor_id":-1})");
  EXPECT_FALSE(CanSign());
}

TEST_F(SponsorsTest, ATemplateMayChooseTheLengthWithASlider) {
  Open(SPONSOR);
  const Ref<Object> usual = driver.Get("Sponsor_Page");
  // Put aside because the second page below has labels of the same names.
  usual->SetActive(false);
  Template::Parse(R"(
      <use template="Pages/Sponsor_Page">
        <set path="contract">
          <Sponsor_Slide lengthSlider="slider" bonusLabel="bonus" lengthLabel="short" longLengthLabel="long"/>
          <use template="Controls/Basic/Slider" name="slider" maxValue="2" onValueChanged="Sponsor_Slide.SliderContractLenght"/>
          <text name="bonus"/> <text name="short"/> <text name="long"/>
        </set>
      </use>)")
      ->Instantiate(usual->Parent());
  const Ref<Sponsor_Slide> slide = driver.Get("contract")->Get<Sponsor_Slide>();
  // Called by hand, since the page manager didn't open this copy.
  slide->OnShow();
  driver.Wait(1.2);
  const std::int64_t forThreeDays = Figure("totalLabel");
  // The slider's value is cut to a whole number: 1.9 selects option 1, the seven days that the
  // label names below, not the 14 of option 2.
  driver.Get("slider")->Get<Slider>()->SetValue(1.9f);
  EXPECT_GT(Figure("totalLabel"), forThreeDays);
  slide->UpdateLabelsThirdOption();
  EXPECT_EQ(driver.Text("long"), "7 days");
  EXPECT_FALSE(driver.Sees("bonus") || driver.Sees("short"));
  slide->UpdateLabels();
  EXPECT_TRUE(driver.Sees("bonus") && driver.Sees("short") && !driver.Sees("long"));
}

// The chosen length has to survive leaving the handshake with escape, playing it to the end, and a
// restart an hour later. In the end the server's contract must have the same 14 days.
TEST_F(SponsorsTest, TheChosenLengthOutlastsTheHandshakeAndTheGame) {
  Open(SPONSOR);
  driver.Wait(1.2);
  driver.Tap("button14days");
  const std::int64_t offered = Figure("totalLabel");
  driver.Tap("signButton");
  WaitForPage(SPONSOR_MINIGAME);
  driver.Key("escape");
  WaitForPage(SPONSOR);
  driver.Wait(1.2);
  EXPECT_TRUE(driver.Get("button14days")->Get<Toggle>()->IsOn());
  driver.Tap("signButton");
  WaitForPage(SPONSOR_MINIGAME);
  StartGame();
  Play(420, 0.5);
  WaitForPage(SPONSOR);
  // The handshake must not stay in the history, or going back from the offer would lead into a
  // game that is over.
  EXPECT_EQ(PageManager::Instance()->GetHistoryString(5), "SPONSOR <- HOME") << "the negotiation is over";
  driver.Wait(1.5);
  EXPECT_EQ(Figure("totalLabel"), offered) << "the count-up begins with the chosen length";
  driver.WaitUntil([&] { return CanSign(); });
  EXPECT_EQ(Figure("totalLabel"), offered * 12 / 10);

  Restart(3600);
  LogInWithoutMatches();
  Open(SPONSOR);
  driver.Wait(1.2);
  EXPECT_TRUE(driver.Get("button14days")->Get<Toggle>()->IsOn());
  EXPECT_FALSE(driver.Get("button3days")->Get<Toggle>()->IsOn());
  driver.Tap("signButton");
  driver.WaitFor("expirationPanel");
  driver.Wait(2);
  EXPECT_EQ(server.Snapshot().sponsorships.at(OwnTeam().id).contract->deal.days, 14);
}

TEST_F(SponsorsTest, ASkipActsOnlyWhileItCanBePaid) {
  // The skip costs 890 credits. With 889 the question comes without a button to confirm, and the
  // game stays on the screen in both cases until the player has answered.
  for (const int credits : {889, 890}) {
    ChangeOwnTeam([&](server::Team& team) { team.credits = credits; });
    Open(SPONSOR);
    StartGame();
    driver.Tap("skipButton");
    driver.Wait(0.5);
    EXPECT_TRUE(driver.Sees("hands")) << "it asks first";
    EXPECT_EQ(driver.Sees("text:Confirm"), credits == 890);
    if (credits == 890) driver.Tap("text:Confirm");
  }
  WaitForPage(SPONSOR);
  driver.WaitUntil([&] { return CanSign(); });
  const std::int64_t total = Figure("totalLabel");
  driver.Tap("signButton");
  driver.WaitFor("expirationPanel");
  // The credits are checked only now because the skip is charged with the signature, not when it
  // is confirmed.
  EXPECT_EQ(OwnTeam().credits, 0);
  EXPECT_EQ(server.Snapshot().sponsorships.at(OwnTeam().id).contract->deal.total, total);
}

TEST_F(SponsorsTest, ARefusedSkipBeginsAnewAndAsksForANegotiation) {
  StartGame();
  Skip();
  // The credits vanish between the skip and the signature, so the server refuses the deal. The
  // page must drop the skipped result, go back to 100 percent and send the player to the handshake
  // again, but keep the length he chose.
  ChangeOwnTeam([](server::Team& team) { team.credits = 0; });
  WaitForPage(SPONSOR);
  driver.WaitUntil([&] { return CanSign(); });
  driver.Tap("button14days");
  driver.Tap("signButton");
  driver.WaitFor("creditsNote");
  driver.Wait(1.5);
  EXPECT_EQ(server.Requests(kSign).at(0).Field("skip"), "1");
  EXPECT_FALSE(driver.Sees("expirationPanel") || driver.Sees("signatureImage"));
  EXPECT_EQ(Figure("performanceLabel"), 100);
  EXPECT_TRUE(driver.Get("button14days")->Get<Toggle>()->IsOn()) << "what he chose stays chosen";
  driver.Tap("signButton");
  WaitForPage(SPONSOR_MINIGAME);
}

// One press must lead to one contract, whether the reply is lost or the server answers with an
// error. Two requests are sent in each round: the one that failed and its repetition.
TEST_F(SponsorsTest, OnePressSignsOnceWhateverHappensToTheReply) {
  for (const Fault& fault : {Fault::Cut(), Fault::Status(500)}) {
    OpenNegotiated(113);
    server.Answer(kSign, fault, 1);
    const std::size_t sent = server.Requests(kSign).size();
    // The place is kept so that the second tap can land there even if the button has gone.
    const Vec2 button = driver.PointOf("signButton");
    driver.Tap(button);
    // The change of length comes too late: the repeated request must still carry type 0, the three
    // days that were on the page when the player signed.
    driver.Tap(driver.PointOf("button14days"));
    driver.Wait(0.6);
    driver.Tap(button);
    driver.Wait(5);
    if (driver.Sees("text:Reload")) driver.Tap("text:Reload");
    driver.WaitFor("expirationPanel");
    ASSERT_EQ(server.Requests(kSign).size(), sent + 2);
    EXPECT_EQ(server.Requests(kSign).back().Field("sponsor_type"), "0");
    EXPECT_EQ(server.Requests(kSign).back().Field("minigame_result"), "13");
    EXPECT_EQ(Preferences::Int(Keys::kPlayed), 0);
    // Lets the three-day contract run out, so that the next round finds an offer again.
    driver.PauseFor(3 * 86'400);
  }
  TakeErrors();
}

// The signature is still on its way for four seconds when the page is opened again. Showing the
// offer then would let the player sign the same deal twice.
TEST_F(SponsorsTest, WhatIsBeingSignedIsNotOfferedOnThePageThatIsOpenedAnew) {
  OpenNegotiated(113);
  server.Answer(kSign, Fault::Late(4), 1);
  driver.Tap("signButton");
  driver.WaitUntil([&] { return !server.Requests(kSign).empty(); });
  Open(SPONSOR);
  driver.Wait(1.2);
  EXPECT_TRUE(driver.Sees("expirationPanel"));
}

TEST_F(SponsorsTest, OfTwoLostSignaturesThePageThatIsOpenShowsTheDeal) {
  // Neither signature gets a reply, and the page that sent the first is gone by the time of the
  // second. After the reload there are three requests: the two lost ones and a single repetition,
  // whose deal appears on the page that is open.
  server.Answer(kSign, Fault::Never(), 2);
  for (const std::size_t signature : {1, 2}) {
    Open(HOME);
    OpenNegotiated(113);
    driver.Tap("signButton");
    driver.WaitUntil([&] { return server.Requests(kSign).size() == signature; });
  }
  driver.Wait(11);
  driver.Tap("text:Reload");
  driver.WaitFor("expirationPanel");
  EXPECT_EQ(server.Requests(kSign).size(), 3);
}

// A skip is kept on the device until it is signed, so it must be forgotten when the answer finds
// the player on another page, or only after the game was closed. Otherwise the next sponsor's deal
// would be charged for it again.
TEST_F(SponsorsTest, ASkipIsPaidOnceWhereverItsAnswerFindsThePlayer) {
  ChangeOwnTeam([](server::Team& team) { team.credits = 5000; });
  for (const bool closesTheGame : {false, true}) {
    SCOPED_TRACE(closesTheGame);
    Open(SPONSOR);
    driver.Wait(1.2);
    driver.Tap("signButton");
    WaitForPage(SPONSOR_MINIGAME);
    StartGame();
    Skip();
    WaitForPage(SPONSOR);
    driver.WaitUntil([&] { return CanSign(); });
    server.ForgetRequests();
    // Without a count the fault holds until Mend, so repeated requests fail too.
    server.Answer(kSign, closesTheGame ? Fault::Cut() : Fault::Late(4));
    driver.Tap("signButton");
    driver.WaitUntil([&] { return !server.Requests(kSign).empty(); });

    if (closesTheGame) {
      Restart(3 * kDaySeconds);
      server.Mend();
      LogInWithoutMatches();
    } else {
      Open(HOME);
      driver.Wait(5);
      EXPECT_EQ(Preferences::Int(Keys::kPlayed), 0);
      server.Mend();
      driver.PauseFor(3 * kDaySeconds);
    }
    Open(SPONSOR);
    driver.Wait(1.2);
    EXPECT_EQ(Figure("performanceLabel"), 100);
    EXPECT_EQ(Preferences::Int(Keys::kSkipped), 0);
  }
}

// Escape after half a second takes the player home, but doesn't call the signature back: the
// server has the contract four seconds later.
TEST_F(SponsorsTest, WhoLeavesInMidSignatureHasTheContract) {
  OpenNegotiated(110);
  driver.Tap("signButton");
  driver.Wait(0.5);
  EXPECT_FALSE(driver.Sees("expirationPanel")) << "it is still being signed";
  driver.Key("escape");
  driver.Wait(4);
  EXPECT_EQ(CurrentPage(), HOME);
  EXPECT_TRUE(server.Snapshot().sponsorships[OwnTeam().id].contract);
}

TEST_F(SponsorsTest, TheResultBoxGoesWheneverThePlayerLeavesTheHandOver) {
  // Leaves at several moments of the change of pages, from its first frame to well after it. At
  // none of them may the result box or its overlay remain over the next page.
  for (const int frames : {0, 1, 2, 20, 70}) {
    StartGame();
    Skip();
    driver.WaitUntil([] { return PageManager::Instance()->DestinationPageState() == SPONSOR; });
    driver.WaitFrames(frames);
    Open(STAFFTALENTTREE);
    EXPECT_FALSE(driver.Sees("resultBox") || driver.Sees("uiOverlay")) << frames;
  }
  // The history still names the box.
  driver.Key("escape");
  // Coming back, the offer must be ready with its 120 percent at once, without waiting for the box
  // again.
  WaitForPage(SPONSOR);
  EXPECT_TRUE(CanSign() && CanChoose("button7days"));
  EXPECT_EQ(Figure("performanceLabel"), 120);
}

class HandshakeTest : public SponsorsTest {};

TEST_F(HandshakeTest, SkillDecidesTheScoreAndAnEarnedDealIsNotCharged) {
  // The mark of an earlier skip is set beforehand. Each finished game must clear it, or the player
  // would pay for a result that he earned.
  Preferences::SetInt(Keys::kSkipped, 1);
  const struct {
    float gap, noticingSeconds;
    // The first keeps too wide a gap and gains nothing. The second keeps close but is slow to
    // notice distractions, which costs him part of the gain. The third is close and quick and
    // reaches the full 120.
    int least, most;
  } players[] = {{824, 0, 100, 100}, {430, 1.5f, 108, 113}, {412, 0.7f, 120, 120}};
  for (const auto& [gap, noticingSeconds, least, most] : players) {
    StartGame();
    Play(gap, noticingSeconds);
    EXPECT_THAT(Preferences::Int(Keys::kScore), testing::AllOf(testing::Ge(least), testing::Le(most))) << gap;
    EXPECT_EQ(Preferences::Int(Keys::kSkipped), 0);
    WaitForPage(SPONSOR);
  }
}

TEST_F(HandshakeTest, ASecondFingerOnTheHandMovesNothing) {
  StartGame();
  driver.Press(Finger(412));
  driver.Move(Finger(300));
  // These events go straight to the input, as the driver's own finger is already holding the hand.
  // The hand must stay at 300, where the first finger drew it.
  const auto touch = [](InputEvent::Kind kind, float x) {
    Input::Push({.kind = kind, .finger = 1, .position = Finger(x), .touch = true});
  };
  touch(InputEvent::Kind::FingerDown, 340);
  for (const float x : {270, 200, 130}) touch(InputEvent::Kind::FingerMove, x);
  driver.Wait(0.1);
  EXPECT_NEAR(X("playerHand"), 300, 1);
}

TEST_F(HandshakeTest, TheSameDragsScoreAlikeAtAnyFrameRate) {
  std::vector<int> scores;
  for (const int rate : {15, 60}) {
    driver.SetFrameRate(rate);
    // The same seed before each round gives both frame rates the same random numbers, so that only
    // the length of a frame differs.
    Random::Shared().Seed(2);
    StartGame();
    driver.Press(Finger(412));
    driver.Move(Finger(30), 1);
    driver.Move(Finger(230), 6);
    driver.Move(Finger(0), 1);
    driver.Release();
    ASSERT_TRUE(driver.Sees("handshake"));
    scores.push_back(Preferences::Int(Keys::kScore));
  }
  // Without this bound, two games that gained nothing would pass as equal.
  EXPECT_GT(scores[0], 106);
  EXPECT_NEAR(scores[0], scores[1], 1);
}

TEST_F(HandshakeTest, AnEarlyTouchIsHeldOffOnceAndTheFirstVisitMayRetry) {
  Open(SPONSOR_MINIGAME);
  driver.Tap("howToPlayButton");
  GoThroughTutorial();
  // In each game the first touch that comes too early only brings a warning and one vibration. The
  // second isn't held off and ends the game. After the first game the player takes the retry, and
  // after the second he goes on to the offer.
  for (int game = 1; game <= 2; ++game) {
    DragTo(-100);
    EXPECT_THAT(driver.Text("smallTextBox"), HasSubstr("Not so fast"));
    // The count equals the number of the game, so the early touch that ended the first game added
    // no vibration.
    EXPECT_EQ(DeviceInfo::VibrationCount(), game);
    DragTo(200);
    EXPECT_FALSE(driver.Sees("smallTextBox"));
    DragTo(-100);
    driver.Wait(5);
    driver.Tap(game == 1 ? "retryButton" : "proceedButton");
    if (game == 1) driver.WaitFor("skipButton");
  }
  WaitForPage(SPONSOR);
  EXPECT_EQ(Preferences::Int(Keys::kPlayed), 1);
}

TEST(NegotiationLureTest, FollowsWaitsOrRetreatsByTheGap) {
  const struct {
    float negotiator, gap;
    bool distracted, warned;
    float moves;
  } cases[] = {{-300, 470, false, false, 0.6f},  {-100, 425, false, false, 0.4f}, {-100, 415, false, false, 1.2f},
               {-100, 405, false, false, 1.5f},  {-100, 440, false, false, 0},    {-100, 450, false, false, -1},
               {-300, 500, false, false, -0.5f}, {-100, 410, true, false, -1},    {-300, 410, false, true, 0},
               {-411.9f, 800, true, false, 0}};
  for (const auto& [negotiator, gap, distracted, warned, moves] : cases)
    EXPECT_NEAR(NegotiationLure().Step(negotiator, negotiator + gap, distracted, warned) - negotiator, moves, 0.001)
        << negotiator << " with a gap of " << gap;
}

}  // namespace
}  // namespace vexa
