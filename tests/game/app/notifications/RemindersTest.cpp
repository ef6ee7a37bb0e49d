/*
 * Follows reminders from scheduling to the page a tap opens, and through the file that carries
 * pending ones from run to run. Most tests log in first, because a reminder scheduled before the
 * login is dropped. They then move the time by pausing, reopening or restarting, and tap through
 * LocalNotifications. Some tests go beneath that path and hand text to the intent parser, bytes to
 * the serializer, or calls to a manager of their own.
 */
#include <cstdlib>
#include <ctime>

#include "engine/assets/Assets.h"
#include "engine/platform/Files.h"
#include "engine/platform/LocalNotifications.h"
#include "game/app/DataManager.h"
#include "game/app/login/LoginManager.h"
#include "game/app/notifications/GameNotificationsManager.h"
#include "game/app/notifications/LocalNotificationHelper.h"
#include "game/app/notifications/Vornix_PushNotifications.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/Localization.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using namespace std::string_literals;
using Reminders = LocalNotificationHelper;
using enum Reminders::NotificationType;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int kHour = 3600;
// The ids equal the numbers of the reminder kinds: kind 2 leads to page 9, the game room, and kind
// 3 to page 20, the youth page.
constexpr int kTrainingId = 2;
constexpr int kYouthId = 3;
constexpr const char* kFile = "notifications.bin";

class RemindersTest : public GameTest {
 protected:
  static Ref<GameNotificationsManager> Manager() { return Vornix_PushNotifications::Instance()->LocalPushManager(); }

  static std::vector<int> PendingIds() {
    std::vector<int> ids;
    // A pending notification must have its id by now; value() throws if it has none.
    for (const PendingNotification& pending : Manager()->PendingNotifications())
      ids.push_back(pending.Notification.Id.value());
    return ids;
  }

  /// Leaves the game logged in, and the youth academy's reminder in the tray.
  void LetAReminderFallDue() {
    // The order matters: the login makes scheduling possible, the pause lasts exactly as long as
    // the delay, and the frames afterwards let the game take notice.
    LogIn();
    Reminders::Schedule(NEW_YOUTH_SPIN_IS_READY, kHour);
    driver.PauseFor(kHour);
    driver.WaitFrames();
  }

  PageState PageAfterAWhile() {
    // The wait comes before the look, so a page that opens correctly and is then replaced by
    // another is noticed.
    driver.Wait(3);
    return CurrentPage();
  }
};

TEST_F(RemindersTest, OneThatIsTappedWhileTheAppIsClosedOpensItsPageAndNoOther) {
  LogIn();
  const std::int64_t teamId = DataManager::Instance().GetUser().id;
  // Due after 25 hours while the app stays closed for 26, so the reminder has been in the tray for
  // an hour when it is tapped.
  Reminders::Schedule(YOU_CAN_TRAIN_YOUR_PLAYERS_NOW, 25 * kHour);

  Reopen(26 * kHour);
  // The tap has to be placed between Reopen and Start, so that the starting game finds it.
  LocalNotifications::TapWhileClosed(data.Path(), kTrainingId);
  Start();
  // The condition is checked again and again, so the home page must not show even for a moment on
  // the way to the game room.
  driver.WaitUntil([&] {
    EXPECT_FALSE(driver.Sees("Home_Page"));
    return CurrentPage() == PageState::GAMEROOM;
  });
  WaitForPage(PageState::GAMEROOM);
  EXPECT_THAT(PageManager::Instance()->GetPageOptions().GetObject<int>("teamID"), testing::Pointee(teamId));
  EXPECT_EQ(PageAfterAWhile(), PageState::GAMEROOM);
  EXPECT_THAT(LocalNotifications::Shown(), IsEmpty());

  // The first start has used up the tap, so the next one leads home as usual.
  Restart();
  EXPECT_EQ(PageAfterAWhile(), PageState::HOME);
}

TEST_F(RemindersTest, OneThatStartsTheAppOpensItsPageAlsoWhenTheLoginNeedsAReload) {
  LogIn();
  Reminders::Schedule(YOU_CAN_TRAIN_YOUR_PLAYERS_NOW, 25 * kHour);
  Reopen(26 * kHour);
  LocalNotifications::TapWhileClosed(data.Path(), kTrainingId);
  // Only the first connect fails. The tap has to outlast it and take effect after the reload.
  server.Answer("public/connect", server::Fault::Status(500), 1);
  Start();
  driver.Wait(2);
  driver.Tap("text:Reload");
  EXPECT_EQ(PageAfterAWhile(), PageState::GAMEROOM);
  TakeErrors();
}

TEST_F(RemindersTest, OneThatIsTappedWhileTheAppRunsDoesNotSwallowTheNextHomePage) {
  LetAReminderFallDue();
  LocalNotifications::Tap(kYouthId);
  WaitForPage(PageState::YOUTH);
  // The flag must be down once the page is open. If it stayed up, the next pass through the
  // connecting page would skip the home page.
  EXPECT_FALSE(Reminders::loadingStartupPage());

  PageManager::Instance()->ShowPage(PageState::CONNECTING, false);
  EXPECT_EQ(PageAfterAWhile(), PageState::HOME);
}

TEST_F(RemindersTest, OneThatIsTappedDuringAConnectWinsOverThatConnectAlone) {
  LetAReminderFallDue();
  // The late answer keeps the connect under way while the tap comes in.
  server.Answer("public/connect", server::Fault::Late(1), 1);
  LoginManager::Instance().Connect(false);
  LocalNotifications::Tap(kYouthId);
  EXPECT_EQ(PageAfterAWhile(), PageState::YOUTH);

  // A delay of zero makes the reminder due at once, which puts a new one in the tray for the
  // second half.
  Reminders::Schedule(NEW_YOUTH_SPIN_IS_READY, 0);
  driver.WaitFrames();
  // This connect ends in an error, and the page tapped during it is given up along with it: the
  // connect after that ends on the home page.
  server.Answer("public/connect", server::Fault::Reply(200, R"({"error":"busy"})").After(1), 1);
  LoginManager::Instance().Connect(false);
  LocalNotifications::Tap(kYouthId);
  driver.Wait(2);
  LoginManager::Instance().Connect(false);
  EXPECT_EQ(PageAfterAWhile(), PageState::HOME);
}

TEST_F(RemindersTest, ReachTheDeviceOnTheGamesChannelAndReplaceTheirOwnKind) {
  Reminders::Schedule(DEBUG, 10);
  LogIn();
  EXPECT_THAT(LocalNotifications::Scheduled(), IsEmpty()) << "none is scheduled before the login";
  EXPECT_THAT(LocalNotifications::Channels(),
              ElementsAre(testing::FieldsAre("VEXA", "Default Game Channel", "Generic notifications", 4, false, true,
                                             false, true, ElementsAre(5, 0, 5), 1)));

  // The same kind is scheduled twice, an hour apart and in two languages. Both have the same id,
  // so one stays pending, with the later time and the German text.
  Reminders::Schedule(NEW_YOUTH_SPIN_IS_READY, 26 * kHour);
  driver.PauseFor(kHour);
  Localization::Instance().SetLanguage("de");
  Reminders::Schedule(NEW_YOUTH_SPIN_IS_READY, 26 * kHour);
  EXPECT_THAT(PendingIds(), ElementsAre(kYouthId));
  EXPECT_THAT(
      LocalNotifications::Scheduled(),
      ElementsAre(testing::FieldsAre(kYouthId, "VEXA", Clock::Utc() + 26 * kHour, "VEXA",
                                     testing::HasSubstr("Akademie"), "", std::nullopt, "icon_face", "", "0000FFFF",
                                     R"({"landingPageState":20,"pageOptionsKey":"","pageOptionsValue":""})")));
  // The icon is given by name only, so a picture of that name must exist in the Notifications
  // folder.
  EXPECT_TRUE(Assets::Locate("Notifications/" + LocalNotifications::Scheduled().at(0).smallIcon + ".png"));
}

TEST_F(RemindersTest, EachKindLeadsToItsPage) {
  // Pairs of kind and page number. Kind 5 has page 0, and it is also the one kind that has no
  // description.
  const std::pair<int, int> pageOfKind[] = {{0, 8}, {1, 60}, {2, 9}, {3, 20}, {4, 56}, {5, 0}};
  for (const auto& [kind, page] : pageOfKind) {
    const auto info = Reminders::GetNotificationInfo(static_cast<Reminders::NotificationType>(kind));
    EXPECT_EQ(info.IntentData.landingPageState, page) << kind;
    EXPECT_EQ(info.Description.empty(), page == 0) << kind;
  }
}

TEST_F(RemindersTest, AnIntentThatCannotBeReadOpensNothing) {
  LogIn();
  // The last number is 2^32 + 1, which would turn into 1 if it were cut to 32 bits. It must be
  // refused, not shortened.
  for (const char* intent : {"", "nonsense", "[]", "{}", R"({"landingPageState":4711})",
                             R"({"landingPageState":9,"pageOptionsKey":"teamID","pageOptionsValue":"x"})",
                             R"({"landingPageState":9,"pageOptionsKey":"teamID","pageOptionsValue":"4294967297"})"}) {
    Reminders::ParseIntentData(intent);
    EXPECT_EQ(PageManager::Instance()->DestinationPageState(), PageState::HOME) << intent;
  }
  // A zero passes but stays the string "0", whereas the team id of a training reminder reaches the
  // page as an int.
  Reminders::ParseIntentData(R"({"landingPageState":9,"pageOptionsKey":"teamID","pageOptionsValue":"0"})");
  WaitForPage(PageState::GAMEROOM);
  EXPECT_THAT(PageManager::Instance()->GetPageOptions().GetObject<std::string>("teamID"), testing::Pointee("0"s));
}

TEST_F(RemindersTest, ArePendingThroughAnyNumberOfRunsUntilTheirTime) {
  LogIn();
  // This one falls due during the wait of 3 and must then leave the list, so two remain.
  Reminders::Schedule(DEBUG, 2);
  Reminders::Schedule(YOU_CAN_TRAIN_YOUR_PLAYERS_NOW, 3 * kHour);
  Reminders::Schedule(NEW_YOUTH_SPIN_IS_READY, 5 * kHour);
  driver.Wait(3);
  EXPECT_THAT(PendingIds(), ElementsAre(kTrainingId, kYouthId));

  // Each round starts 2 hours later. After 2 hours both are pending, after 4 the training one due
  // at 3 has gone, and after 6 the youth one due at 5 has gone too.
  for (const std::vector<int>& expected : {std::vector{kTrainingId, kYouthId}, {kYouthId}, {}}) {
    Restart(2 * kHour);
    LogIn();
    EXPECT_EQ(PendingIds(), expected);
  }
}

TEST_F(RemindersTest, TheFileKeepsItsFormatAndCountsLocalTime) {
  // Berlin is two hours ahead of UTC in June, so a start at 12:00 UTC must be stored as 14:00. The
  // library takes over the changed variable at tzset.
  setenv("TZ", "Europe/Berlin", 1);
  tzset();
  const std::string body(200, 'b');
  // 14:00 on 15 June 2025.
  const std::string ticks = "\x00\xB0\x17\xEB\x14\xAC\xDD\x08"s;
  // A zero byte and the count 2 come first, low byte first. An entry has a flag and the id (3 + 1
  // * 256 = 259), five texts, a flag and the badge number, and the time. A text is preceded by its
  // length in bytes, seven bits at a time: ü takes 2, and 200 is written as C8 01, that is 72 + 1
  // * 128. The second entry has no id and five empty texts, and its badge is -1.
  const std::string bytes = "\0\2\0\0\0"s +                                            //
                            "\1\3\1\0\0\2ü\xC8\1"s + body + "\1s\1g\2{}\0"s + ticks +  //
                            "\0\0\0\0\0\0\1\xFF\xFF\xFF\xFF"s + ticks;
  IGameNotification first = {.Id = 259, .Title = "ü", .Body = body, .Subtitle = "s", .Group = "g", .IntentData = "{}"};
  IGameNotification second = {.BadgeNumber = -1};
  first.DeliveryTime = second.DeliveryTime = kStartUtc;

  const DefaultSerializer serializer(kFile);
  serializer.Serialize({{first, second}});
  EXPECT_EQ(Files::Read(kFile), bytes);
  // Reading and writing again must give the same bytes, so nothing is lost or shifted by the time
  // zone on the way.
  serializer.Serialize(serializer.Deserialize());
  EXPECT_EQ(Files::Read(kFile), bytes);

  // Every shorter beginning of the file counts as unreadable, even one that ends after a complete
  // first entry: the list is read whole or not at all.
  for (size_t length = 0; length < bytes.size(); ++length) {
    Files::Write(kFile, bytes.substr(0, length));
    EXPECT_THAT(serializer.Deserialize(), IsEmpty()) << "cut at " << length;
  }
}

TEST_F(RemindersTest, ADamagedFileStartsAnEmptyList) {
  // A zero byte, the count 1 and the flag for no id. The bytes appended to it below are therefore
  // read as the length of the title.
  const std::string oneEntry = "\0\1\0\0\0\0"s;
  for (const std::string& damaged : {
           "\0\xFF\xFF\xFF\x7F"s,                                       // two billion entries
           "\0\xFF\xFF\xFF\xFF"s,                                       // fewer than none
           oneEntry + "\xFF\xFF\xFF\xFF\x07title",                      // a text of two gigabytes
           oneEntry + std::string(40, '\xFF'),                          // a length without end
           oneEntry + "\0\0\0\0\0\0\xFF\xFF\xFF\xFF\xFF\xFF\xFF\x7F"s,  // no date
       }) {
    Reopen();
    // Written after the reopening and before the login, so this run meets the damaged file. The
    // reminder scheduled next must then be the only one.
    Files::Write(kFile, damaged);
    LogIn();
    Reminders::Schedule(NEW_YOUTH_SPIN_IS_READY, kHour);
    EXPECT_THAT(PendingIds(), ElementsAre(kYouthId));
  }
}

TEST_F(RemindersTest, TheManagerIsInitializedOnceAndBeforeUse) {
  // A manager of its own, since the game's shared one would already be initialized.
  const Ref<GameNotificationsManager> manager = Object::Create("own")->Add<GameNotificationsManager>();
  EXPECT_THROW(manager->CreateNotification(), std::logic_error);
  // Two channels, of which the first serves as the default: the notification below names none and
  // goes out on "a".
  manager->Initialize({{"a", "", ""}, {"b", "", ""}});
  EXPECT_THROW(manager->Initialize({}), std::logic_error);

  AndroidGameNotification unnumbered = manager->CreateNotification();
  unnumbered.DeliveryTime = Clock::Utc() + kHour;
  // The notification has no id yet. Scheduling gives it one, and the returned copy is where the
  // caller finds the id it needs for cancelling.
  const PendingNotification pending = manager->ScheduleNotification(unnumbered);
  EXPECT_EQ(LocalNotifications::Scheduled().at(0).channel, "a");
  manager->CancelNotification(pending.Notification.Id.value());
  EXPECT_THAT(LocalNotifications::Scheduled(), IsEmpty());
}

}  // namespace
}  // namespace vexa
