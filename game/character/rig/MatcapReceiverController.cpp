/*
 * Keeps a list of providers and passes a texture on to them. Waking adds those below one named
 * object to those that are listed already. A texture reaches only the providers that are listed at
 * the time of the call, so one that joins later needs another call of SetMatcapTexture.
 */
#include "game/character/rig/MatcapReceiverController.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace vexa {

DESCRIBE_COMPONENT(MatcapReceiverController, Component, _matcapProviders)

void MatcapReceiverController::Wake() {
  // Listed ones are passed over here, because AddMatcapProvider would log a warning for each of
  // them.
  if (const Ref<Object> meshes = GetObject().FindBelow("man_UVs_BlShapes"))
    for (const Ref<MatcapProvider>& provider : meshes->GetAllBelow<MatcapProvider>())
      if (!HasMatcapProvider(provider)) AddMatcapProvider(provider);
}

void MatcapReceiverController::SetMatcapTexture(const Ref<Texture>& texture) {
  // An entry may be empty, and is then skipped.
  for (const Ref<MatcapProvider>& provider : _matcapProviders)
    if (provider) provider->Apply(texture);
}

void MatcapReceiverController::AddMatcapProvider(const Ref<MatcapProvider>& provider) {
  if (HasMatcapProvider(provider))
    return Log::Warning(
        Format("matcap provider {0}  has already been added to {1}", provider->GetObject().Name(), GetObject().Name()));
  _matcapProviders.emplace_back(provider);
}

void MatcapReceiverController::AddMatcapProviders(std::span<const Ref<MatcapProvider>> providers) {
  for (const Ref<MatcapProvider>& provider : providers) AddMatcapProvider(provider);
}

bool MatcapReceiverController::HasMatcapProvider(const Ref<MatcapProvider>& provider) const {
  return std::find(_matcapProviders.begin(), _matcapProviders.end(), provider) != _matcapProviders.end();
}

}  // namespace vexa
