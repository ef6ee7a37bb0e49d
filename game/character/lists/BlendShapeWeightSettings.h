#pragma once

#include <array>

#include "game/character/lists/Range.h"

namespace vexa {

/// How far each of the head's blend shapes may go.
struct BlendShapeWeightSettings {
  static constexpr int kCount = 12;

  /// In the order of a record's weights.
  std::array<Range, kCount> InOrder() const {
    return {sad,    slim,     eyebrows,   puffyCheeks, jaw,       tightLips,
            noseUp, noseDown, highCheeks, bigLips,     asianEyes, boyishness};
  }

  Range sad, slim, eyebrows, puffyCheeks, jaw, tightLips, noseUp, noseDown, highCheeks, bigLips, asianEyes, boyishness;
};
DESCRIBE(BlendShapeWeightSettings, sad, slim, eyebrows, puffyCheeks, jaw, tightLips, noseUp, noseDown, highCheeks,
         bigLips, asianEyes, boyishness)

struct CharacterHeightConstraints {
  Range scaleModifierRange{1, 1};
};
DESCRIBE(CharacterHeightConstraints, scaleModifierRange)

}  // namespace vexa
