#pragma once

#include "game/youth/machine/SlotSpinnerRow.h"

namespace vexa {

/// A chip that is only ever seen at full speed: a streak in its rarity's colour.
class FakeSlotSpinnerRow : public SlotSpinnerRow {
  COMPONENT(FakeSlotSpinnerRow)

 public:
  void Init(const SlotRowData& chip) override;
};

}  // namespace vexa
