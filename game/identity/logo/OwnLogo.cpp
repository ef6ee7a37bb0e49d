/*
 * Reads the player's own logo picture from the device, and makes blank textures for a missing logo
 * or ramp, so that callers needn't handle a null.
 */
#include "game/identity/logo/OwnLogo.h"

#include "engine/core/Log.h"

namespace vexa {

Ref<Texture> ReadOwnLogo(const LogoSettings& settings) {
  if (Ref<Texture> logo = settings.OwnFiles().ReadPicture()) return logo;
  Log::Warning("Unable to locate file. Returning blank logo texture");
  return Make<Texture>(Bitmap(settings.LogoSize(), settings.LogoSize()));
}

Ref<Texture> MissingOwnRamp() {
  Log::Warning("Unable to locate file. Returning blank ramp texture");
  return Make<Texture>(Bitmap(256, 16));
}

}  // namespace vexa
