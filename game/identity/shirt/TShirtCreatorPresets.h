#pragma once

#include <array>

#include "game/identity/PresetTable.h"
#include "game/identity/TShirtDataObject.h"

namespace vexa {

/// Where the logo stands on a shirt. x = 1 is the middle of the front, y counts upwards, and a greater scale draws a
/// smaller logo.
struct ShirtLogoPlacement {
  float scale, vertical, horizontal;
};

/// A crest, a large print and a chest badge.
inline constexpr std::array<ShirtLogoPlacement, 3> kShirtLogoPlacements{
    {{3.4f, 0.5f, 1}, {2.4f, 0.32f, 1}, {6.1f, 0.72f, 1.18f}}};

/// How a shirt's layers are laid and coloured, whichever pictures they show.
struct TShirtPreset {
  struct SettingsContainer {
    float Scale = 1, OffsetX = 0, OffsetY = 0;
  };
  struct ColorsContainer {
    std::uint8_t DetailColor = 0, ShapeColor = 0, CanvasColor = 0;
  };

  /// With the first picture of each list.
  TShirtDataObject ToRecord(const ShirtLogoPlacement& logo) const {
    return {.LogoScale = logo.scale,
            .LogoPositionX = logo.horizontal,
            .LogoPositionY = logo.vertical,
            .DetailScale = Details.Scale,
            .DetailOffsetX = Details.OffsetX,
            .DetailOffsetY = Details.OffsetY,
            .ShapeAScale = ShapeA.Scale,
            .ShapeAOffsetX = ShapeA.OffsetX,
            .ShapeAOffsetY = ShapeA.OffsetY,
            .ShapeBScale = ShapeB.Scale,
            .ShapeBOffsetX = ShapeB.OffsetX,
            .ShapeBOffsetY = ShapeB.OffsetY,
            .DetailColor = Colors.DetailColor,
            .ShapeColor = Colors.ShapeColor,
            .CanvasColor = Colors.CanvasColor};
  }

  SettingsContainer Details, ShapeA, ShapeB;
  ColorsContainer Colors;
};
DESCRIBE(TShirtPreset::SettingsContainer, Scale, OffsetX, OffsetY)
DESCRIBE(TShirtPreset::ColorsContainer, DetailColor, ShapeColor, CanvasColor)
DESCRIBE(TShirtPreset, Details, ShapeA, ShapeB, Colors)

using TShirtCreatorPresets = PresetTable<TShirtPreset>;

}  // namespace vexa
