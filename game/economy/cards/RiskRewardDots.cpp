#include "game/economy/cards/RiskRewardDots.h"

namespace vexa {

DESCRIBE_COMPONENT(RiskRewardDots, DotGauge)

}  // namespace vexa
