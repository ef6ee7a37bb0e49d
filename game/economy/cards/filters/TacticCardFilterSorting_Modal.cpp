#include "game/economy/cards/filters/TacticCardFilterSorting_Modal.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticCardFilterSorting_Modal, FilterSortDialog)

}  // namespace vexa
