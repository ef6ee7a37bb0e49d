#pragma once

#include "game/identity/LogoDataObject.h"
#include "game/identity/PresetTable.h"

namespace vexa {

/// Where mascot and name lie on one shape.
struct LogoPreset {
  struct TextContainer {
    float Scale = 1;
    float VerticalOffset = 0;
    int DeformationIndex = 0;
  };
  struct SpriteContainer {
    float Scale = 1;
    float VerticalOffset = 0;
  };
  struct PatternContainer {
    int ShapePattern = 0;
    float PatternTiling = 1;
  };

  // A record's members, placed by this preset.
  TextObject PlaceText(std::string teamName, int font = 0) const {
    return {std::move(teamName), font, Text.Scale, Text.VerticalOffset, Text.DeformationIndex};
  }
  IllustrationObject PlaceIllustration(int index) const {
    return {index, Illustration.Scale, Illustration.VerticalOffset};
  }
  /// The pattern's tiling is drawn at random.
  ShapeObject PlaceShape(int index, int pattern = 0) const {
    return {index, Shape.Scale, Shape.VerticalOffset, pattern, Random::Shared().Range(0.f, 2.f)};
  }

  TextContainer Text;
  SpriteContainer Illustration, Shape;
  PatternContainer Pattern;
};
DESCRIBE(LogoPreset::TextContainer, Scale, VerticalOffset, DeformationIndex)
DESCRIBE(LogoPreset::SpriteContainer, Scale, VerticalOffset)
DESCRIBE(LogoPreset::PatternContainer, ShapePattern, PatternTiling)
DESCRIBE(LogoPreset, Text, Illustration, Shape, Pattern)

/// Preset p belongs to shape p + 1: "no shape" has none.
using LogoCreatorPresets = PresetTable<LogoPreset>;

}  // namespace vexa
