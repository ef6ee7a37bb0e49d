/*
 * Checks which menu pages show an alert, given server messages and locally stored times. Receive
 * parses a message and hands it to Alerts, whose state is static and replaced by each update.
 * SKINOFFERS and STAFFTALENTTREE can also be silenced for a while through stored preferences,
 * which the tests check by moving the clock with Reopen.
 */
#include "game/ui/framework/menu/Alerts.h"

#include "engine/core/Json.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using enum PageState;
using testing::ElementsAre;
using testing::IsEmpty;

class AlertsTest : public GameTest {
 protected:
  static constexpr int kDay = 86'400;

  static void Receive(std::string_view alerts) { Alerts::UpdateAlerts(*ParseJson(alerts)); }
};

TEST_F(AlertsTest, EachUpdateReplacesTheLastAndOnlyOneIsOn) {
  // Skin offers show an alert by default, so they are silenced here to keep them out of the
  // expected lists. The second case shows that a server value of 1 still turns them on.
  Alerts::SetOfflineAlertInPlayerPrefs(SKINOFFERS, kDay);
  int updates = 0;
  Alerts::OnAlertsUpdated() = [&] { ++updates; };
  // Only 1, as a number or as text, counts as on; 2, null, an array and other text do not. The
  // lists follow a fixed page order and not that of the message, as shop and staff show. Messages
  // that are empty or not an object clear the alerts.
  const std::pair<const char*, std::vector<PageState>> cases[] = {
      {R"({"shop": 1, "youth": 0})", {SHOP}},
      {R"({"free_agent": 1, "ladder": 1, "major": 1, "youth": 1, "skin_offers": 1})",
       {TRANSFER_FREEAGENTS, TOURNAMENTS_LADDER, TOURNAMENTS_OVERVIEW, YOUTH, SKINOFFERS}},
      {R"({"shop": 2, "youth": null, "major": [1], "ladder": "yes", "casino": 1})", {}},
      {R"({"shop": "1", "staff": 1})", {STAFFTALENTTREE, SHOP}},
      {"{}", {}},
      {"[]", {}},
      {"7", {}},
  };
  for (const auto& [alerts, pages] : cases) {
    Receive(alerts);
    EXPECT_EQ(Alerts::GetMainMenuAlerts(), pages) << alerts;
  }
  // Every message raises the callback once, even one that is not an object.
  EXPECT_EQ(updates, std::ssize(cases));
}

TEST_F(AlertsTest, AnUnknownKeyIsLoggedForAdministratorsOnly) {
  Receive(R"({"casino": 1})");
  EXPECT_THAT(TakeErrors(), IsEmpty());
  Config::Testing().ENABLE_ADMIN_SIMULATION = true;
  // Only casino is reported: lottery is just as unknown, but its value is 0.
  Receive(R"({"casino": 1, "lottery": 0})");
  EXPECT_THAT(TakeErrors(), ElementsAre("Unrecognized alert type: casino"));
}

TEST_F(AlertsTest, SkinOffersComeBackByTheClockAndBelongToOneUser) {
  EXPECT_TRUE(Alerts::MenuItemHasAlert(SKINOFFERS));
  Alerts::SetOfflineAlertInPlayerPrefs(SKINOFFERS, 3600);
  // One second short of the 3600 that were stored, so the alert is still silent.
  Reopen(3599);
  EXPECT_FALSE(Alerts::MenuItemHasAlert(SKINOFFERS));

  // The stored time belongs to the user id, so another user has none and sees the alert.
  DataManager::Instance().GetUser().id = 77;
  EXPECT_TRUE(Alerts::MenuItemHasAlert(SKINOFFERS));
  Reopen(1);
  EXPECT_TRUE(Alerts::MenuItemHasAlert(SKINOFFERS));
}

TEST_F(AlertsTest, SeenStaffPointsAreSilentForTwoDaysOrUntilSpent) {
  const auto showsAfter = [](std::string_view alerts) {
    Receive(alerts);
    return Alerts::MenuItemHasAlert(STAFFTALENTTREE);
  };
  // The duration passed is 0, yet the silence lasts two days: it holds one second before they are
  // over and ends when they are full.
  Alerts::SetOfflineAlertInPlayerPrefs(STAFFTALENTTREE, 0);
  Reopen(2 * kDay - 1);
  EXPECT_FALSE(showsAfter(R"({"staff": 1})"));
  Reopen(1);
  EXPECT_TRUE(showsAfter(R"({"staff": 1})"));

  Alerts::SetOfflineAlertInPlayerPrefs(STAFFTALENTTREE, 0);
  EXPECT_FALSE(showsAfter(R"({"staff": 1})"));
  // A message with 0 means that the points are spent and ends the silence early, so the next 1
  // shows at once with no time passing.
  EXPECT_FALSE(showsAfter(R"({"staff": 0})"));
  EXPECT_TRUE(showsAfter(R"({"staff": 1})"));
}

}  // namespace
}  // namespace vexa
