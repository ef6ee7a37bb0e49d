#pragma once

#include <vector>

#include "game/Engine.h"

namespace vexa {

/// One chip of the academy's slot machine.
struct SlotRowData {
  /// A chip that only flies past while a column turns.
  static SlotRowData GetRandomSlotRowData();

  /// Also when its skill or its rarity is unknown.
  bool IsEmpty() const { return skillType < 1 || skillType > 12 || rarity < 1 || rarity > 5; }

  int skillType = 0;  ///< the skill index, 1 to 12, unchecked
  int value = 0;      ///< the gain
  int rarity = 0;     ///< 1 to 5; 0 is an empty chip
  bool stop = false;
};

/// Entries 1 to 3 are the visible rows, and entry 2 is the one that counts. A column may come shorter than that.
using SlotColumn = std::vector<SlotRowData>;
using SlotSpin = std::vector<SlotColumn>;

/// The chip in the visible row 0, 1 or 2; an empty one where the column is too short.
SlotRowData VisibleChip(const SlotColumn& column, int row);
inline SlotRowData WonChip(const SlotColumn& column) { return VisibleChip(column, 1); }

}  // namespace vexa
