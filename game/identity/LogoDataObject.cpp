#include "game/identity/LogoDataObject.h"

#include "engine/core/Json.h"
#include "engine/core/Text.h"

namespace vexa {

std::string GradientObject::RampNameOf(int colorNumber) { return "logo_gradient_" + FormatPadded(colorNumber, 3); }

std::optional<LogoDataObject> LogoDataObject::Parse(std::string_view text) {
  try {
    return FromJsonText<std::optional<LogoDataObject>>(text);
  } catch (const JsonError&) {
    return std::nullopt;
  }
}

void LogoDataObject::Normalize() {
  for (float* scale : {&IllustrationData.Scale, &ShapeData.Scale, &TextData.Scale})
    if (*scale == 0) *scale = 1;
  if (ShapeData.Shape == 0) ShapeData.Shape = 1;
}

}  // namespace vexa
