// Reminders, alerts and the rating prompt as the pages bring them about, by taps.

#include "engine/platform/LocalNotifications.h"
#include "engine/platform/Settings.h"
#include "tests/game/youth/AcademyTest.h"

namespace vexa {
namespace {

using enum PageState;

constexpr int kHour = 3600, kDay = 24 * kHour;

class ServicesInPlayTest : public AcademyTest {
 protected:
  void Press(const std::string& button) {
    driver.Tap(button);
    driver.Wait(1);
  }
  void OpenMenu() { Press("buttonMainMenu"); }
  void GoByMenu(const std::vector<std::string>& entries, PageState page) {
    OpenMenu();
    for (const std::string& entry : entries) Press("MainMenu_Modal/" + entry);
    WaitForPage(page);
  }
  /// Whether that entry is marked when the game is opened so much later.
  bool IsMarkedAfter(double seconds, const std::string& entry) {
    Restart(seconds);
    WaitForPage(HOME);
    OpenMenu();
    const bool isMarked = driver.Sees(entry + "/mainMenuHighlight");
    // Closes the menu so that the caller finds the bare page again.
    driver.Key("escape");
    driver.Wait(1);
    return isMarked;
  }
};

TEST_F(ServicesInPlayTest, APagesReminderComesAfterItsDelayAndLeadsBackPastAnOpenDialog) {
  const struct {
    std::vector<std::string> entries;
    PageState page;
    int id, hours;
  } cases[] = {{{"teamSubmenuBtn", "organizationBtn"}, GAMEROOM, 2, 25},
               {{"youthBtn"}, YOUTH, 3, 26},
               {{"skinsSubmenuBtn", "skinOffersBtn"}, SKINOFFERS, 4, 47}};
  for (const auto& [entries, page, id, hours] : cases) {
    SCOPED_TRACE(NameOf(page));
    // Matched by id, because other reminders may lie in the tray as well.
    const auto isInTheTray = testing::Contains(testing::Field(&LocalNotification::id, id));
    GoByMenu(entries, page);
    Open(HOME);
    // The menu is left open, since the tap on the reminder must also close it.
    OpenMenu();
    // For the game room this is 25 * 3600 - 60 = 89,940 seconds. The minute held back covers the
    // seconds that the taps take after the page was visited, so the reminder cannot be due yet;
    // the next pause completes the delay.
    driver.PauseFor(hours * kHour - 60);
    driver.WaitFrames();
    EXPECT_THAT(LocalNotifications::Shown(), testing::Not(isInTheTray));
    driver.PauseFor(60);
    driver.WaitFrames();
    ASSERT_THAT(LocalNotifications::Shown(), isInTheTray);
    LocalNotifications::Tap(id);
    WaitForPage(page);
    ASSERT_FALSE(driver.Sees("MainMenu_Modal"));
  }
}

TEST_F(ServicesInPlayTest, HomesDebugStripSchedulesTheTestReminder) {
  Settings::Set("debug", "on");
  Open(HOME);
  driver.Tap("debugParent");
  driver.Wait(10.1);
  EXPECT_EQ(LocalNotifications::Shown().size(), 1);
}

TEST_F(ServicesInPlayTest, TheStaffsMarkRestsForTwoDaysAfterALookAtUnspentPoints) {
  EXPECT_TRUE(IsMarkedAfter(0, "staffBtn"));
  GoByMenu({"staffBtn"}, STAFFTALENTTREE);
  // IsMarkedAfter opens the menu but not the staff page, so this check does not start a new rest.
  // After 172,740 seconds the mark is still away, and 60 more complete the two days.
  EXPECT_FALSE(IsMarkedAfter(2 * kDay - 60, "staffBtn"));
  EXPECT_TRUE(IsMarkedAfter(60, "staffBtn"));
}

TEST_F(ServicesInPlayTest, TheFreeSkinsMarkComesBackWithTheNextOffers) {
  GoByMenu({"skinsSubmenuBtn", "skinOffersBtn"}, SKINOFFERS);
  driver.Tap("freeSkinTile");
  driver.Wait(1);
  driver.Tap("tradeButton_free");
  driver.WaitFor("freeSkinBuyBtn_Bought");
  EXPECT_FALSE(IsMarkedAfter(60, "skinsSubmenuBtn"));
  EXPECT_TRUE(IsMarkedAfter(2 * kDay, "skinsSubmenuBtn"));
}

TEST_F(ServicesInPlayTest, AnAcceptedSpinBringsTheRatingWhichThenRestsForThreeDays) {
  ChangeOwnTeam([](server::Team& team) { team.engagementAction = "app_rating"; });
  const auto isAskedAfter = [&](double seconds) {
    driver.PauseFor(seconds);
    SetAcademy(1);
    OpenAcademy();
    Settle();
    Do("spinBtn");
    Do("acceptSpinBtn");
    return driver.Sees("RateUs_Modal");
  };
  ASSERT_TRUE(isAskedAfter(0));
  driver.Key("escape");
  driver.Wait(1);
  // Leaving with escape is sent as 6. After that the dialog still stays away at three days and
  // returns after one more, four in all.
  EXPECT_EQ(server.Requests("public/send-delta-event").at(0).Field("params"), R"({"ratingValue":6})");
  EXPECT_FALSE(isAskedAfter(3 * kDay));
  EXPECT_TRUE(isAskedAfter(kDay));
  // The spin that brought no dialog was counted as well: three accepted spins, so three.
  EXPECT_EQ(server.Requests("delta-dna/request-engagement").back().Field("dp_count"), "3");
}

}  // namespace
}  // namespace vexa
