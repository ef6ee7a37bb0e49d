#pragma once

#include "game/Engine.h"

namespace vexa {

// A logo is a square of 600 design units; offsets count upwards in those. Indices point into the logo's asset lists
// and come unchecked.

struct TextObject {
  std::string TeamName;
  int Font = 0;
  float Scale = 0;
  float VerticalOffset = 0;
  int DeformationIndex = 0;  ///< the outline that the text is bent onto
};
DESCRIBE(TextObject, TeamName, Font, Scale, VerticalOffset, DeformationIndex)

struct IllustrationObject {
  int Illustration = 0;  ///< 0: none
  float Scale = 0;
  float VerticalOffset = 0;
};
DESCRIBE(IllustrationObject, Illustration, Scale, VerticalOffset)

struct ShapeObject {
  int Shape = 0;  ///< 0: none
  float Scale = 0;
  float VerticalOffset = 0;
  int ShapePattern = 0;  ///< 0: none
  float PatternTiling = 0;
};
DESCRIBE(ShapeObject, Shape, Scale, VerticalOffset, ShapePattern, PatternTiling)

/// The colour ramp that tints all layers.
struct GradientObject {
  /// 7 → "logo_gradient_007".
  static std::string RampNameOf(int colorNumber);

  int Ramp = 0;
  std::string RampName;
};
DESCRIBE(GradientObject, Ramp, RampName)

/// A team's logo design. It travels as JSON text, whose hash names cached pictures: pass a team's text on as it came,
/// and never change the fields or their order.
struct LogoDataObject {
  /// None for a text that holds no logo.
  static std::optional<LogoDataObject> Parse(std::string_view text);

  /// Makes a half-filled design drawable: a scale of 0 becomes 1, and no shape becomes the first.
  void Normalize();

  TextObject TextData;
  IllustrationObject IllustrationData;
  ShapeObject ShapeData;
  GradientObject GradientData;
};
DESCRIBE(LogoDataObject, TextData, IllustrationData, ShapeData, GradientData)

}  // namespace vexa
