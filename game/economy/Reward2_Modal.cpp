/*
 * Moves through the crates by index, one per tap, until none is left.
 */
#include "game/economy/Reward2_Modal.h"

namespace vexa {

DESCRIBE_COMPONENT(Reward2_Modal, Modal, ProgressClickEvent)

void Reward2_Modal::ProgressClickEvent() {
  // Adding to the index, not subtracting from the unsigned size, keeps an empty list from wrapping
  // round.
  if (currentCrateIndex + 1 >= rewardModalData.rewardModalSubDatas.size()) return Close();
  ++currentCrateIndex;
}

}  // namespace vexa
