/*
 * Hides a pointer by its alpha alone, so its object stays active.
 */
#include "game/tutorial/pointers/FreeFlowObject.h"

namespace vexa {

DESCRIBE_COMPONENT(FreeFlowObject, Component, FreeFlowTitle, group)

void FreeFlowObject::SetHidden(bool hidden) {
  group->SetAlpha(hidden ? 0 : 1);
  IsHidden = hidden;
}

}  // namespace vexa
