#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "game/ladder/LadderSlot.h"

namespace vexa {

/// One kind of reward in a slot, as it lies ahead, can be claimed, or has been.
class LadderSlotLook : public Component {
  COMPONENT(LadderSlotLook)

 public:
  void Show(const LadderSlot& reward, const Ref<Sprite>& picture);

 private:
  Needed<Image> notClaimableGlow, canBeClaimedGlow, claimedOrNotClaimableIcon, canBeClaimedIcon;
  Needed<Object> checkmark;
};

}  // namespace vexa
