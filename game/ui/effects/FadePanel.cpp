/*
 * Looks the group up only while none is set, so repeated calls are harmless.
 */
#include "game/ui/effects/FadePanel.h"

namespace vexa {

DESCRIBE_COMPONENT(FadePanel, FadeContent, InitializePanel)

void FadePanel::InitializePanel() {
  if (!Group) Group = Get<CanvasGroup>();
}

}  // namespace vexa
