/*
 * Copies its bank into the shared colours in list order, so of two entries with the same key the
 * later wins.
 */
#include "game/ui/toolkit/colors/ColorManager.h"

#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(ColorManager, Component, ColorBank)

void ColorManager::Start() {
  for (const ColorEntry& entry : ColorBank)
    ColorUtility::Instance().AddOrReplaceColor(entry.VaultKey, entry.VaultValue);
}

}  // namespace vexa
