#include <gmock/gmock.h>

#include "engine/core/App.h"
#include "engine/core/Object.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Attribution.h"
#include "engine/platform/CloudServices.h"
#include "engine/platform/Files.h"
#include "engine/platform/LocalNotifications.h"
#include "engine/platform/PushMessaging.h"
#include "engine/platform/StoreReview.h"
#include "engine/platform/TemporaryFolder.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::StartsWith;

class PhoneServices : public testing::Test {
 protected:
  PhoneServices() { StartAt(1000); }

  void StartAt(double utc) {
    app.emplace(App::Options{.utc = utc});
    Files::SetDataFolder(data.Path());
  }

  void ListenToAppEvents() {
    AppEvents::OnFocus().Add([this](bool focused) { heard.push_back(focused ? "focus" : "blur"); });
    AppEvents::OnPause().Add([this](bool paused) { heard.push_back(paused ? "pause" : "resume"); });
    AppEvents::OnQuit().Add([this] { heard.push_back("quit"); });
  }

  TemporaryFolder data;
  std::vector<std::string> heard;
  std::optional<App> app;
};

TEST_F(PhoneServices, FocusSurroundsAPauseAndIsLostBeforeQuitting) {
  ListenToAppEvents();
  for (bool paused : {true, true, false}) AppEvents::SetPaused(paused);
  AppEvents::Quit();
  AppEvents::Quit();
  EXPECT_THAT(heard, ElementsAre("blur", "pause", "resume", "focus", "blur", "quit"));
}

TEST_F(PhoneServices, OnlyHttpsAndStoreLinksAreOpened) {
  for (const char* link : {"https://example.org/a?b", "http://example.org", "file:///etc/passwd", "--help", "",
                           "https://example.org\n--x", "market://details?id=a"})
    AppEvents::OpenLink(link);
  EXPECT_THAT(AppEvents::OpenedLinks(), ElementsAre("https://example.org/a?b", "market://details?id=a"));
}

TEST_F(PhoneServices, NotificationsComeByTheClockAndATapBringsTheAppBack) {
  LocalNotifications::OnDelivered().Add([this](const LocalNotification& shown) { heard.push_back(shown.title); });
  LocalNotifications::Send({.id = 1, .deliveryTime = 1005, .title = "replaced"});
  LocalNotifications::Send({.id = 1, .deliveryTime = 1020, .title = "second"});
  const int first = LocalNotifications::Send({.deliveryTime = 1010, .title = "first"});
  LocalNotifications::CancelScheduled(LocalNotifications::Send({.deliveryTime = 1001, .title = "cancelled"}));
  app->Step(9);
  EXPECT_THROW(LocalNotifications::Tap(first), std::invalid_argument);

  AppEvents::SetPaused(true);
  app->Step(11);
  ListenToAppEvents();
  AppEvents::OnFocus().Add(
      [this](bool) { heard.push_back("tapped " + LocalNotifications::TakeTapped().value().title); });
  LocalNotifications::Tap(first);
  EXPECT_THAT(heard, ElementsAre("first", "second", "resume", "focus", "tapped first"));
  EXPECT_FALSE(LocalNotifications::TakeTapped());
}

TEST_F(PhoneServices, ATapWhileClosedIsFoundByTheNextRunAlone) {
  LocalNotifications::Send({.id = 2, .deliveryTime = 2000, .intentData = R"({"page":9})"});
  const auto tappedAfterRestart = [&](bool tap, double utc) {
    app.reset();
    if (tap) LocalNotifications::TapWhileClosed(data.Path(), 2);
    StartAt(utc);
    return LocalNotifications::TakeTapped().value_or(LocalNotification()).intentData;
  };
  EXPECT_EQ(tappedAfterRestart(true, 1999), "");
  EXPECT_EQ(tappedAfterRestart(true, 2000), R"({"page":9})");
  EXPECT_EQ(tappedAfterRestart(false, 2001), "");
}

TEST_F(PhoneServices, ADamagedTrayBeginsEmpty) {
  Files::Write("notification-tray.json", R"({"scheduled":[{"id":1},{"id":"x"}]})");
  EXPECT_TRUE(LocalNotifications::Scheduled().empty() && LocalNotifications::Shown().empty());
}

TEST_F(PhoneServices, PushEventsWaitForTheirListener) {
  PushMessaging::Deliver({"early", true});
  app->Run(1);
  PushMessaging::OnToken().Add([this](const std::string& token) { heard.push_back(token); });
  PushMessaging::OnMessage().Add([this](const PushMessage& message) { heard.push_back(message.id); });
  app->Run(1);
  PushMessaging::ChangeToken("fresh");
  app->Run(1);
  EXPECT_THAT(heard, ElementsAre(StartsWith("push-"), "early", "fresh"));
}

TEST_F(PhoneServices, TheDependencyCheckAnswersLaterAndMayNeedASecondTry) {
  CloudServices::SetStatus(CloudStatus::Missing, 2);
  const auto note = [this] { heard.push_back(NameOf(CloudServices::Check())); };
  CloudServices::CheckAndFix(note);
  CloudServices::CheckAndFix(note);
  EXPECT_THAT(heard, ElementsAre());
  app->Step();
  EXPECT_THAT(heard, ElementsAre("Missing", "Available"));
}

TEST_F(PhoneServices, APreparedReviewServesOneLaunchWhichLastsWhileItsSheetIsOpen) {
  const auto note = [this](ReviewError error) { heard.push_back(NameOf(error)); };
  StoreReview::SetShowsSheet(true);
  StoreReview::Prepare({});
  StoreReview::Launch(note);
  StoreReview::Launch(note);
  app->Run(1);
  EXPECT_THAT(heard, ElementsAre("NotPrepared"));
  StoreReview::CloseSheet();
  app->Step();
  EXPECT_THAT(heard, ElementsAre("NotPrepared", "None"));
}

class AttributionProbe : public Component {
  COMPONENT(AttributionProbe)

 public:
  void OnData(const std::string&) { heard += "data "; }
  void OnError(const std::string&) { heard += "error "; }

  std::string heard;
};
DESCRIBE_COMPONENT(AttributionProbe, Component, OnData, OnError)

TEST_F(PhoneServices, AttributionCallsTheNamedObjectsMethods) {
  const auto probe = Object::Create("Callbacks")->Add<AttributionProbe>();
  for (bool failing : {false, true}) {
    Attribution::SetFailing(failing);
    Attribution::RequestConversionData("Callbacks", "OnData", "OnError");
    app->Step();
  }
  EXPECT_EQ(probe->heard, "data error ");
  EXPECT_THROW(Attribution::CallBack("OnNothing", ""), std::runtime_error);
}

}  // namespace
}  // namespace engine
