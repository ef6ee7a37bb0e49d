#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Json.h"
#include "game/Engine.h"

namespace vexa {

/// Asks the engagement service, through the game server, what to do at a good moment of the game. The one answer that
/// the app acts on is to ask the player for a rating.
class DeltaDNAEngageHelper {
 public:
  struct DecisionPoints {
    static constexpr const char* ADDYOUTHROLL = "addyouthroll";
    static constexpr const char* LADDERREWARD5CLAIM = "ladderreward5claim";
  };

  /// Silent: `onCompleted` is called only when an engagement comes.
  static void Engage(const std::string& decisionPoint, Callback<void(const Json& engagement)> onCompleted = {});
  static void CheckEngagement(const std::string& decisionPoint, const Json& engagement);
  /// Opens the rating dialog, unless the player's last answer is too recent or was the best one.
  static void PopAppRating();
  /// Opens it when more than this many whole days have passed since that Unix time.
  static void CheckDaysAndOpen(std::int64_t timeStamp, int days);
};

}  // namespace vexa
