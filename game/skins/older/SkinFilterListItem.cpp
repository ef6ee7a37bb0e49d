/*
 * Describes what the filter entries share, except for `parent`.
 */
#include "game/skins/older/SkinFilterListItem.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilterListItem, Component, index, nameTxt, radioButton, ToggleOn)

}  // namespace vexa
