/*
 * Passes a tap on a slot, with the slot's place, to the `SkinViewerDemo` above it.
 */
#include "game/skins/older/SkinIndex.h"

#include "game/skins/older/SkinViewerDemo.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinIndex, Component, id)

void SkinIndex::OnPointerClick(const PointerEvent&) {
  GetObject().GetInParents<SkinViewerDemo>()->OpenModelViewerClick(id);
}

}  // namespace vexa
