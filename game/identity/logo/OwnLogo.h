#pragma once

#include "game/identity/logo/LogoSettings.h"

namespace vexa {

/// The picture of the player's own logo as it was last saved on this device; blank, with a warning, when there is none.
Ref<Texture> ReadOwnLogo(const LogoSettings& settings);
/// What stands in for that logo's ramp when there is no record, with a warning.
Ref<Texture> MissingOwnRamp();

}  // namespace vexa
