/*
 * Describes the component with index as its one listed field.
 */
#include "game/economy/older/RewardModalListElement.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModalListElement, Component, index)

}  // namespace vexa
