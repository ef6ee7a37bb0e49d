/*
 * Describes a filter entry that adds a skin's name.
 */
#include "game/skins/older/SkinNameListItem.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinNameListItem, SkinFilterListItem, skinName)

}  // namespace vexa
