/*
 * Describes a subclass that adds no fields to `MaterialReferences`.
 */
#include "game/skins/older/MaterialRefrences.h"

namespace vexa {

DESCRIBE_COMPONENT(MaterialRefrences, MaterialReferences)

}  // namespace vexa
