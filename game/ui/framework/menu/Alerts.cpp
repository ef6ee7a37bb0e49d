#include "game/ui/framework/menu/Alerts.h"

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/app/Config.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"

namespace vexa {
namespace {

using AlertType = Alerts::AlertType;

struct AlertKind {
  AlertType type;
  std::string_view serverKey;
  PageState page;
};

constexpr AlertKind kKinds[] = {
    {AlertType::SHOP, "shop", PageState::SHOP},
    {AlertType::SKINOFFERS, "skin_offers", PageState::SKINOFFERS},
    {AlertType::TOURNAMENT, "major", PageState::TOURNAMENTS_OVERVIEW},
    {AlertType::YOUTH, "youth", PageState::YOUTH},
    {AlertType::LADDER, "ladder", PageState::TOURNAMENTS_LADDER},
    {AlertType::FREE_AGENTS, "free_agent", PageState::TRANSFER_FREEAGENTS},
    {AlertType::STAFF, "staff", PageState::STAFFTALENTTREE},
};

constexpr std::string_view kSkinOfferExpireTime = "SkinOfferExpireTime";
constexpr std::string_view kStaffLevelLastSeen = "StaffLevelLastSeen";

struct AlertState {
  std::vector<AlertType> currentAlerts;
  std::vector<PageState> currentMainMenuAlerts;
  Callback<> onAlertsUpdated;
};

AlertState& State() { return PerApp<AlertState>(); }

template <class T>
bool Holds(const std::vector<T>& list, T value) {
  return std::ranges::find(list, value) != list.end();
}

bool IsOn(const Json& value) {
  const std::string text = TextOf(value);
  return text == "true" || ParseNumber(text) == 1;
}

std::int64_t StoredTime(std::string_view key) { return PlayerPrefHelper::GetTime(PlayerPrefHelper::OwnTeamId(), key); }

void StoreTime(std::string_view key, std::int64_t seconds) {
  PlayerPrefHelper::SetTime(PlayerPrefHelper::OwnTeamId(), key, seconds);
}

void AddAlertByKey(const std::string& key) {
  const AlertKind* kind = std::ranges::find(kKinds, key, &AlertKind::serverKey);
  if (kind != std::end(kKinds)) return Alerts::AddAlert(kind->type);
  if (Config::ADMIN() || Config::DEBUG()) Log::Error("Unrecognized alert type: " + key);
}

}  // namespace

Callback<>& Alerts::OnAlertsUpdated() { return State().onAlertsUpdated; }

void Alerts::UpdateAlerts(const Json& alertData) {
  State().currentAlerts.clear();
  State().currentMainMenuAlerts.clear();
  if (IsObject(alertData))
    for (const auto& [key, value] : Members(alertData))
      if (IsOn(value)) AddAlertByKey(key);
  OnAlertsUpdated()();
}

void Alerts::AddAlert(AlertType type) {
  if (!AlertIsActive(type)) State().currentAlerts.push_back(type);
  for (const AlertKind& kind : kKinds)
    if (kind.type == type) AddAlertToMainMenu(kind.page);
}

bool Alerts::AlertIsActive(AlertType type) { return Holds(State().currentAlerts, type); }

void Alerts::AddAlertToMainMenu(PageState page) {
  if (!Holds(State().currentMainMenuAlerts, page)) State().currentMainMenuAlerts.push_back(page);
}

std::vector<PageState> Alerts::GetOfflineAlerts() {
  std::vector<PageState> pages;
  if (StoredTime(kSkinOfferExpireTime) <= DateAndTimeHelper::CurrentDateTimeInSeconds())
    pages.push_back(PageState::SKINOFFERS);

  const std::int64_t staffLastSeen = StoredTime(kStaffLevelLastSeen);
  if (AlertIsActive(AlertType::STAFF)) {
    std::erase(State().currentMainMenuAlerts, PageState::STAFFTALENTTREE);
    if (staffLastSeen <= DateAndTimeHelper::TwoDaysAgo()) pages.push_back(PageState::STAFFTALENTTREE);
  } else if (staffLastSeen != 0) {
    // The points were spent, so the next ones are news again.
    StoreTime(kStaffLevelLastSeen, 0);
  }
  return pages;
}

std::vector<PageState> Alerts::GetMainMenuAlerts() {
  std::vector<PageState> pages = GetOfflineAlerts();
  std::ranges::copy(State().currentMainMenuAlerts, std::back_inserter(pages));
  if (const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance())
    std::ranges::copy(hints->GetFreeFlowAlerts(), std::back_inserter(pages));
  return pages;
}

bool Alerts::MenuItemHasAlert(PageState type) { return Holds(GetMainMenuAlerts(), type); }

void Alerts::SetOfflineAlertInPlayerPrefs(PageState type, int seconds) {
  const std::int64_t now = DateAndTimeHelper::CurrentDateTimeInSeconds();
  if (type == PageState::STAFFTALENTTREE) StoreTime(kStaffLevelLastSeen, now);
  if (type == PageState::SKINOFFERS) StoreTime(kSkinOfferExpireTime, now + seconds);
}

}  // namespace vexa
