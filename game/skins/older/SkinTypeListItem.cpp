/*
 * Describes a filter entry that adds a weapon type's name.
 */
#include "game/skins/older/SkinTypeListItem.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinTypeListItem, SkinFilterListItem, typeName)

}  // namespace vexa
