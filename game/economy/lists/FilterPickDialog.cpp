/*
 * Registers the fields and the Pick handler of the dialog whose buttons answer at once.
 */
#include "game/economy/lists/FilterPickDialog.h"

namespace vexa {

DESCRIBE_COMPONENT(FilterPickDialog, FilterDialog, counts, allIndex, Pick)

}  // namespace vexa
