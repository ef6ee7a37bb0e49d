#pragma once

#include <string>

#include "engine/core/Json.h"
#include "game/Engine.h"

namespace vexa {

/// How far the team has got with one achievement.
struct Achievement {
  /// Throws `JsonError` when a key other than "type" is missing.
  static Achievement FromToken(const Json& data);

  /// Its last level is reached and claimed.
  bool IsFinished() const { return !giftIsClaimable && currentValue == goalValue && currentLevelToReachNext == 0; }
  /// Towards the next level, where 1 is done; 0 without a goal.
  float progressInPercent() const;
  /// Those nearest to their goal come first, and finished ones last.
  bool ComesBefore(const Achievement& other) const;

  bool giftIsClaimable = false;
  /// The server's key.
  std::string type;
  int goalValue = 100;
  int currentValue = 0;
  int reachedLevel = 0;
  int currentLevelToReachNext = 1;
  int maxLevel = 1;
  int claimedLevel = 0;
  int giftRarity = 1;

 private:
  int sortPosition() const;
};

}  // namespace vexa
