#pragma once

#include <vector>

#include "engine/core/Callback.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

/// Which pages want the player's attention: those the server names, two that follow from the preferences and the
/// clock, and those on which a hint waits.
class Alerts {
 public:
  MEMBER_ENUM(AlertType, SHOP, SKINOFFERS, TOURNAMENT, YOUTH, LADDER, FREE_AGENTS, STAFF);

  /// Called after every update of the server's alerts.
  static Callback<>& OnAlertsUpdated();

  /// Replaces the server's alerts with those of a reply's "alerts" object. Only a value of 1 turns one on.
  static void UpdateAlerts(const Json& alertData);
  static void AddAlert(AlertType type);
  /// Whether the server has it on, even if it is silenced.
  static bool AlertIsActive(AlertType type);

  /// A page can come more than once.
  static std::vector<PageState> GetMainMenuAlerts();
  static bool MenuItemHasAlert(PageState type);

  /// For STAFFTALENTTREE: silences the staff alert for two days. For SKINOFFERS: silences that one for `seconds`.
  static void SetOfflineAlertInPlayerPrefs(PageState type, int seconds);

 private:
  static void AddAlertToMainMenu(PageState page);
  static std::vector<PageState> GetOfflineAlerts();
};

}  // namespace vexa
