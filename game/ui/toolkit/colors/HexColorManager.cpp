/*
 * Parses each entry's text and stores the colour under its key in `ColorUtility`.
 */
#include "game/ui/toolkit/colors/HexColorManager.h"

#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(HexColorManager, Component, ColorBank)

void HexColorManager::Start() {
  for (const HexColorEntry& entry : ColorBank) {
    // "#FF000080" is red at an alpha of about 0.5; with `NoneHexAlpha` set and `AlphaValue` 1 it
    // is opaque.
    const Color color = entry.NoneHexAlpha ? ColorUtility::HexToColor(entry.VaultValue, entry.AlphaValue)
                                           : ColorUtility::HexToColor(entry.VaultValue);
    ColorUtility::Instance().AddOrReplaceColor(entry.VaultKey, color);
  }
}

}  // namespace vexa
