/*
 * Builds reminders and follows them back when they are tapped. `Schedule` looks up the text and
 * target page for a type, packs the target as JSON and gives the notification to the local
 * manager. On a tap the manager passes that JSON to `ParseIntentData`, which checks it and shows
 * the page. Between the two travel only a page number and one option as key and value, so both
 * ends must agree on their meaning.
 */
#include "game/app/notifications/LocalNotificationHelper.h"

#include <algorithm>
#include <utility>

#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/login/LoginManager.h"
#include "game/app/notifications/GameNotificationsManager.h"
#include "game/app/notifications/Vornix_PushNotifications.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

// Written by the training reminder and recognised by `OptionsOf`, which turns its value back into
// a number.
constexpr const char* kTeamIdKey = "teamID";

// A type of its own, because `PerApp` is asked by type; a bare bool could be shared with other
// users of it.
struct StartupPageMark {
  bool isSet = false;
};

LocalNotificationHelper::NotificationInfo Reminder(std::string text, PageState page, std::string optionKey = "",
                                                   std::string optionValue = "") {
  return {Config::GAME_NAME, std::move(text), {static_cast<int>(page), std::move(optionKey), std::move(optionValue)}};
}

bool IsPending(const GameNotificationsManager& manager, int id) {
  return std::ranges::any_of(manager.PendingNotifications(),
                             [&](const PendingNotification& pending) { return pending.Notification.Id == id; });
}

PageOptions OptionsOf(const NotificationIntentData& intent) {
  // An option needs both halves; with either one empty the page opens without options.
  if (intent.pageOptionsKey.empty() || intent.pageOptionsValue.empty()) return {};
  if (intent.pageOptionsKey == kTeamIdKey) {
    const std::optional<std::int64_t> teamId = ParseInteger(intent.pageOptionsValue);
    // "42" becomes the int 42, while "abc" or a number beyond int throws. The exception ends in
    // `ParseIntentData`, so no page opens.
    if (!teamId || !std::in_range<int>(*teamId)) throw std::invalid_argument("not a team's id");
    if (*teamId != 0) return PageOptions::GetInstance(kTeamIdKey, static_cast<int>(*teamId));
  }
  // Other keys keep their value as text, and so does a team id of 0.
  return PageOptions::GetInstance(intent.pageOptionsKey, intent.pageOptionsValue);
}

void OpenLandingPage(const NotificationIntentData& intent) {
  // Read before anything is closed or shown, so that a bad option leaves the screen as it is.
  const PageOptions options = OptionsOf(intent);
  if (intent.landingPageState == 0) return;
  // The number comes from stored text and may name no page of this build, so it is checked before
  // the cast below.
  if (!EnumTypeOf<PageState>().Has(intent.landingPageState)) throw std::invalid_argument("not a page");
  // The tutorial waits for a tap on its own page, and lets no other through.
  if (TutorialManager::IsRunning()) return;
  ModalManager::Instance()->CloseAllButCrates();
  PageManager::Instance()->ShowPage(static_cast<PageState>(intent.landingPageState), options);
  // Assigned rather than just set, so that without a connect under way an earlier mark is cleared.
  LocalNotificationHelper::loadingStartupPage() = LoginManager::Instance().IsConnecting();
}

}  // namespace

void LocalNotificationHelper::Schedule(NotificationType type, std::int64_t timerInSeconds) {
  // Asked first, because `Instance()` would create the component.
  if (!Vornix_PushNotifications::IsInstantiated()) return;
  const Ref<Vornix_PushNotifications> push = Vornix_PushNotifications::Instance();
  if (!push->LocalPushManagerIsInitialized()) return;
  const Ref<GameNotificationsManager> manager = push->LocalPushManager();

  // The type's number is also what restored reminders are matched by, so another order of the
  // types would make a stored reminder pass for a different one.
  const int id = static_cast<int>(type);
  const NotificationInfo info = GetNotificationInfo(type);
  AndroidGameNotification notification = manager->CreateNotification();
  notification.Id = id;
  // The timer counts from now: 3600 means in an hour, and zero or less means at once.
  notification.DeliveryTime = Clock::Utc() + timerInSeconds;
  notification.Title = info.Title;
  notification.Body = info.Description;
  notification.SmallIcon = "icon_face";
  notification.IntentData = ToJsonText(info.IntentData);
  notification.Color = Color(0, 0, 1, 1);

  while (IsPending(*manager, id)) manager->CancelNotification(id);
  // Each cancel above takes one entry from the list, so the loop has run until none with this id
  // was left. Scheduling earlier would let it cancel the new reminder as well.
  manager->ScheduleNotification(std::move(notification));
}

LocalNotificationHelper::NotificationInfo LocalNotificationHelper::GetNotificationInfo(NotificationType type) {
  using enum NotificationType;
  switch (type) {
    case DEBUG: return Reminder("This is a debug message. It works!", PageState::HOME);
    case NEW_AGENTS_EVERY_DAY:
      return Reminder(LocalizeHelper::Get("Push/New Agents Every Day"), PageState::TRANSFER_FREEAGENTS);
    case YOU_CAN_TRAIN_YOUR_PLAYERS_NOW:
      // The id travels as text: user 1234 gives the key "teamID" with the value "1234".
      return Reminder(LocalizeHelper::Get("Push/You Can Train Your Players Now"), PageState::GAMEROOM, kTeamIdKey,
                      std::to_string(DataManager::Instance().GetUser().id));
    case NEW_YOUTH_SPIN_IS_READY:
      return Reminder(LocalizeHelper::Get("Push/New Youth Spin Is Ready"), PageState::YOUTH);
    case YOU_HAVE_A_FREE_SKIN_TO_COLLECT:
      return Reminder(LocalizeHelper::Get("Push/You Have A Free Skin To Collect"), PageState::SKINOFFERS);
  }
  // Reached by a number that is none of the types: an empty text and the `EMPTY` page.
  return Reminder("", PageState::EMPTY);
}

void LocalNotificationHelper::ParseIntentData(const std::string& intentData) {
  // The manager calls this before it restores its list, so an exception that escaped would leave
  // that undone. The catch covers unreadable JSON as well as the checks in `OpenLandingPage`.
  try {
    OpenLandingPage(FromJsonText<NotificationIntentData>(intentData));
  } catch (const std::exception&) {
    LogUtil::Log("IntentData from LocalNotification cannot be parsed: " + intentData);
  }
}

// Returns a reference, so the same call serves to read, set and clear the mark.
bool& LocalNotificationHelper::loadingStartupPage() { return PerApp<StartupPageMark>().isSet; }

}  // namespace vexa
