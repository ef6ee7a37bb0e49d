/*
 * Turns a slot's state into which glow, icon and checkmark are on; both icons get the same
 * picture.
 */
#include "game/ladder/page/LadderSlotLook.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderSlotLook, Component, notClaimableGlow, canBeClaimedGlow, claimedOrNotClaimableIcon,
                   canBeClaimedIcon, checkmark)

void LadderSlotLook::Show(const LadderSlot& reward, const Ref<Sprite>& picture) {
  const bool isTaken = !reward.IsUnclaimed();
  // A slot that lies ahead is neither claimable nor taken: it gets this glow, yet shows
  // `canBeClaimedIcon`.
  notClaimableGlow->SetActive(!reward.claimable && !isTaken);
  canBeClaimedGlow->SetActive(reward.claimable);
  claimedOrNotClaimableIcon->SetSprite(picture);
  claimedOrNotClaimableIcon->SetActive(isTaken);
  canBeClaimedIcon->SetSprite(picture);
  canBeClaimedIcon->SetActive(!isTaken);
  checkmark->SetActive(isTaken);
}

}  // namespace vexa
