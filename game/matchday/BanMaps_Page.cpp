/*
 * Describes the page's one field, `SwapList`, to the component system.
 */
#include "game/matchday/BanMaps_Page.h"

namespace vexa {

DESCRIBE_COMPONENT(BanMaps_Page, GamePage, SwapList)

}  // namespace vexa
