#pragma once

#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa::TalentTree {

/// One talent of a staff member.
struct Talent {
  /// Throws `JsonError` for a value of the wrong kind, and for more levels than any talent has.
  static Talent TalentFromToken(const Json& token, int staffID);

  /// Its place among the member's talents. One that this version doesn't know comes after all others.
  int sortOrder() const;
  bool CanBeUpgraded() const { return level < maxLevel; }
  void LevelUp(int newLevel) { level = newLevel; }

  int talent = 0;  ///< its number within the member
  int level = 0;   ///< 0: not taken
  int maxLevel = 0;
  int staffID = 0;
  /// For the effect text of each level, from level 1 to `maxLevel`. Empty when the server sent none.
  std::vector<LocalizeHelper::TextReplace> replace;
};

/// A staff member and their talents, in the reply's order.
struct Staff {
  static Staff TalentTreeStaffFromToken(const Json& token);

  /// Takes over what the server answered to a spent point.
  void UpdateDataOnLevelUp(int pointsAvailable, const Talent& updatedTalent);

  int id = 0;
  int points = 0;
  int pointsAvailable = 0;
  std::vector<Talent> talents;
};

}  // namespace vexa::TalentTree
