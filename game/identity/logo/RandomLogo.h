#pragma once

#include "game/identity/logo/LogoCreatorPresets.h"

namespace vexa {

class LogoAssetManagement;

/// A preset and an entry of each list, drawn from the shared generator in the order of the fields.
struct RandomLogo {
  RandomLogo(const LogoCreatorPresets& presets, const LogoAssetManagement& assets);

  /// Draws once more, for the pattern's tiling. The colour is left without its name.
  LogoDataObject ToRecord(std::string teamName) const;

  LogoPreset preset;
  int font, illustration, shape, pattern, colour;
};

}  // namespace vexa
