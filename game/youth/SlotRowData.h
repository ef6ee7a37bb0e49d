#pragma once

#include "game/Engine.h"

namespace vexa {

/// One chip of the academy's slot machine.
struct SlotRowData {
  /// A chip that only flies past while a column turns.
  static SlotRowData GetRandomSlotRowData();

  int skillType = 0;  ///< the skill index, 1 to 12, unchecked
  int value = 0;      ///< the gain
  int rarity = 0;     ///< 1 to 5; 0 is an empty chip
  bool stop = false;
};

}  // namespace vexa
