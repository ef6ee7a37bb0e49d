/*
 * Keeps the list of pending notifications in step with the device and with a file. Scheduling
 * hands a notification to the platform and adds it to the list; a cancel, or a delivery in the
 * foreground, takes it out by id. Losing the focus saves the list, and gaining it rebuilds the
 * list from the file, without those whose time has passed.
 */
#include "game/app/notifications/GameNotificationsManager.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Clock.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/LocalNotifications.h"
#include "game/app/notifications/LocalNotificationHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(GameNotificationsManager, Component)

void GameNotificationsManager::Initialize(const std::vector<GameNotificationChannel>& channels) {
  // A second `emplace` would destroy the platform along with its listeners and default channel.
  if (Initialized()) throw std::logic_error("NotificationsManager already initialized.");
  Platform.emplace();
  for (const GameNotificationChannel& channel : channels) Platform->RegisterChannel(channel);
  Platform->NotificationReceived.Add(this, &GameNotificationsManager::OnNotificationReceived);
  AppEvents::OnFocus().Add(this, &GameNotificationsManager::OnFocus);
  // Comes last, because restoring the list creates notifications through the platform, on the
  // default channel registered above.
  OnForegrounding();
}

void GameNotificationsManager::RequireInitialized() const {
  if (!Initialized()) throw std::logic_error("Must call Initialize() first.");
}

AndroidGameNotification GameNotificationsManager::CreateNotification() const {
  RequireInitialized();
  return Platform->CreateNotification();
}

PendingNotification GameNotificationsManager::ScheduleNotification(AndroidGameNotification notification) {
  RequireInitialized();
  // Goes before the move into the list: the platform fills in the id and the mark, and the list
  // must hold both for a later cancel. The caller gets a copy.
  if (Mode == OperatingMode::NoQueue) Platform->ScheduleNotification(notification);
  return pendingNotifications.emplace_back(std::move(notification));
}

void GameNotificationsManager::CancelNotification(int notificationId) {
  RequireInitialized();
  Platform->CancelNotification(notificationId);
  Forget(notificationId);
}

void GameNotificationsManager::CheckForLocalNotificationIntent() {
  const std::optional<LocalNotification> tapped = LocalNotifications::TakeTapped();
  if (!tapped) return;
  // A notification without an id can't be taken from the tray, but its page is still opened.
  if (tapped->id) LocalNotifications::CancelShown(*tapped->id);
  LocalNotificationHelper::ParseIntentData(tapped->intentData);
}

void GameNotificationsManager::OnFocus(bool hasFocus) {
  inForeground = hasFocus;
  // Android may end a background process without notice, so the list is saved on the way out.
  hasFocus ? OnForegrounding() : Save();
}

void GameNotificationsManager::OnForegrounding() {
  CheckForLocalNotificationIntent();
  pendingNotifications.clear();
  for (IGameNotification& stored : Serializer.Deserialize()) {
    // With times 100 and 500 in the file and a return at 300, only 500 stays. A time equal to now
    // counts as passed.
    if (stored.DeliveryTime <= Clock::Utc()) continue;
    // The file holds no channel, so a restored entry gets the default one.
    PendingNotification& pending = pendingNotifications.emplace_back(Platform->CreateNotification(std::move(stored)));
    pending.Notification.Scheduled = true;  // the device has held it all along
  }
}

void GameNotificationsManager::Save() const {
  std::vector<IGameNotification> notifications;
  // Copies just the `IGameNotification` part; the channel and the scheduled mark fall away.
  for (const PendingNotification& pending : pendingNotifications) notifications.push_back(pending.Notification);
  Serializer.Serialize(notifications);
}

void GameNotificationsManager::OnNotificationReceived(int notificationId) {
  // In the background the list is left alone, as the next return to the front sorts out delivered
  // ones by their time.
  if (inForeground) Forget(notificationId);
}

void GameNotificationsManager::Forget(int notificationId) {
  // Removes the first match only, so entries that share an id need one call each. An entry without
  // an id never matches.
  const auto found = std::ranges::find_if(pendingNotifications, [&](const PendingNotification& pending) {
    return pending.Notification.Id == notificationId;
  });
  if (found != pendingNotifications.end()) pendingNotifications.erase(found);
}

}  // namespace vexa
