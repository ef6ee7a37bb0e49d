#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Label.h"
#include "game/ladder/LadderSlot.h"

namespace vexa {

class LadderRewardDAO;
class LadderSlotLook;

/// One slot above the ladder's bar: a crate, a token or cash that lies ahead, can be claimed, or has been.
class LadderRewardElementV2 : public Component {
  COMPONENT(LadderRewardElementV2)

 public:
  static LadderSlot SlotOf(const LadderRewardDAO& reward);

  void SetData(const LadderSlot& reward);
  /// The picture of its token or of cash; none for any other reward.
  Ref<Sprite> LooseRewardSprite() const;

  LadderSlot ladderRewardData;

 private:
  Needed<LadderSlotLook> tokenParent, cashParent, chestParent;
  Needed<Label> amountTxt;
};

}  // namespace vexa
