/*
 * Describes the component and its one field, the list it feeds.
 */
#include "game/ladder/older/demos/RankingTableScrollerController.h"

namespace vexa {

DESCRIBE_COMPONENT(RankingTableScrollerController, Component, myReportScroller)

}  // namespace vexa
