/*
 * Finds and stores baked shirts under a name built from team, record and logo text. GetShirt and
 * SaveShirt build it in the same way, so both need the same three values to mean the same picture.
 */
#include "game/identity/shirt/TShirtCacheManager.h"

#include "engine/core/App.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

TShirtCacheManager& TShirtCacheManager::Instance() { return PerApp<TShirtCacheManager>(); }

TShirtCacheManager::TShirtCacheManager() {
  LogUtil::Log(
      "[CDN]<color=green>************************** This is the first time Shirt CDNManager is instantiated "
      "**************************</color>");
}

void TShirtCacheManager::GetShirt(std::int64_t teamID, const TShirtDataObject* shirtData, std::string_view logoJson,
                                  RenderedPictureCache::OnPicture OnSuccess, Callback<> OnFail) {
  // Without a record there is no name to look up, so the cache isn't asked and OnSuccess is never
  // called.
  if (!shirtData) return OnFail();
  shirtTextures.Get(RenderedPictureName::Shirt(teamID, *shirtData, logoJson), std::move(OnSuccess), std::move(OnFail));
}

void TShirtCacheManager::SaveShirt(std::int64_t teamID, const TShirtDataObject& shirtData, std::string_view logoJson,
                                   Ref<Texture> picture) {
  shirtTextures.Save(RenderedPictureName::Shirt(teamID, shirtData, logoJson), std::move(picture));
}

}  // namespace vexa
