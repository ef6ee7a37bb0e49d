/*
 * Describes the component, which adds no fields to those of PrematchComparison.
 */
#include "game/matchday/prematch/skills/PrematchSkillAverageHolder.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchSkillAverageHolder, PrematchComparison)

}  // namespace vexa
