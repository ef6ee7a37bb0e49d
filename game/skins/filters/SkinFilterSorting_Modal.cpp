/*
 * Registers the sort dialog, which adds nothing to FilterSortDialog.
 */
#include "game/skins/filters/SkinFilterSorting_Modal.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilterSorting_Modal, FilterSortDialog)

}  // namespace vexa
