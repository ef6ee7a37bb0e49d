#include "engine/platform/LocalNotifications.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/core/App.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Files.h"

namespace engine {
namespace {

constexpr std::string_view kTrayFile = "notification-tray.json";
constexpr std::string_view kTapFile = "notification-tap.txt";

using Notifications = std::vector<LocalNotification>;

struct StoredTray {
  Notifications scheduled;  // the earliest first
  Notifications shown;
};
DESCRIBE(StoredTray, scheduled, shown)

std::optional<LocalNotification> Find(const Notifications& notifications, std::optional<int> id) {
  const auto found = std::ranges::find(notifications, id, &LocalNotification::id);
  return found == notifications.end() ? std::nullopt : std::optional(*found);
}

void Remove(Notifications& notifications, std::optional<int> id) {
  std::erase_if(notifications, [&](const LocalNotification& notification) { return notification.id == id; });
}

struct Tray : Entity, StoredTray {
  Tray() {
    Load();
    ShowThoseDue();
    FindTapWhileClosed();
    App::Current().At(Phase::Platform).Add(this, &Tray::Deliver);
  }

  void Load() {
    const std::optional<std::string> content = Files::Read(kTrayFile);
    try {
      if (content) static_cast<StoredTray&>(*this) = FromJsonText<StoredTray>(*content);
    } catch (const JsonError& error) {
      Log::Warning(Format("{0} is damaged and begins anew: {1}", kTrayFile, error.what()));
    }
  }

  void Save() const {
    Guard("saving the notifications", [&] { Files::Write(kTrayFile, ToJsonText<StoredTray>(*this)); });
  }

  void FindTapWhileClosed() {
    const auto id = ParseInteger(Files::Read(kTapFile).value_or(""));
    if (id) tapped = Find(shown, static_cast<int>(*id));
    Files::Delete(kTapFile);
  }

  Notifications ShowThoseDue() {
    Notifications due;
    while (!scheduled.empty() && scheduled.front().deliveryTime <= Clock::Utc()) {
      due.push_back(scheduled.front());
      scheduled.erase(scheduled.begin());
      Remove(shown, due.back().id);
      shown.push_back(due.back());
    }
    if (!due.empty()) Save();
    return due;
  }

  void Deliver() {
    for (const LocalNotification& notification : ShowThoseDue())
      Guard("a delivered notification", [&] { onDelivered.Raise(notification); });
  }

  /// Far from the small numbers that apps choose themselves.
  int FreeId() const {
    int id = 1'000'000;
    while (Find(scheduled, id) || Find(shown, id)) ++id;
    return id;
  }

  std::vector<NotificationChannel> channels;
  std::optional<LocalNotification> tapped;
  Event<LocalNotification> onDelivered;
};

Tray& TheTray() { return PerApp<Tray>(); }

}  // namespace

void LocalNotifications::RegisterChannel(NotificationChannel channel) {
  std::erase_if(TheTray().channels, [&](const NotificationChannel& known) { return known.id == channel.id; });
  TheTray().channels.push_back(std::move(channel));
}

int LocalNotifications::Send(LocalNotification notification) {
  Tray& tray = TheTray();
  if (!notification.id) notification.id = tray.FreeId();
  Remove(tray.scheduled, notification.id);
  const auto later =
      std::ranges::upper_bound(tray.scheduled, notification.deliveryTime, {}, &LocalNotification::deliveryTime);
  tray.scheduled.insert(later, notification);
  tray.Save();
  return *notification.id;
}

void LocalNotifications::CancelScheduled(int id) {
  Remove(TheTray().scheduled, id);
  TheTray().Save();
}

void LocalNotifications::CancelShown(int id) {
  Remove(TheTray().shown, id);
  TheTray().Save();
}

std::optional<LocalNotification> LocalNotifications::TakeTapped() {
  return std::exchange(TheTray().tapped, std::nullopt);
}

Event<LocalNotification>& LocalNotifications::OnDelivered() { return TheTray().onDelivered; }

std::vector<NotificationChannel> LocalNotifications::Channels() { return TheTray().channels; }

std::vector<LocalNotification> LocalNotifications::Scheduled() { return TheTray().scheduled; }

std::vector<LocalNotification> LocalNotifications::Shown() { return TheTray().shown; }

void LocalNotifications::Tap(int id) {
  const std::optional<LocalNotification> shown = Find(TheTray().shown, id);
  if (!shown) throw std::invalid_argument(Format("no notification with the id {0} is shown", id));
  AppEvents::SetFocus(false);  // the tray lies over the app
  TheTray().tapped = shown;
  AppEvents::SetPaused(false);
  AppEvents::SetFocus(true);
}

void LocalNotifications::TapWhileClosed(const std::string& dataFolder, int id) {
  std::ofstream(std::filesystem::path(dataFolder) / kTapFile) << std::to_string(id);
}

}  // namespace engine
