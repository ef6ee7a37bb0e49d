/*
 * Looks a picture up by file name in a map and goes to `CDNManager` when it isn't there.
 * `GetImage` wraps the caller's callback in one that fills the map first, and passes that to
 * `GetTexture`, which does the request. Failures aren't remembered, so the next call for that name
 * asks again.
 */
#include "game/net/content/GeneralImageCacheManager.h"

#include "game/net/content/CDNManager.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

GeneralImageCacheManager& GeneralImageCacheManager::Instance() { return PerApp<GeneralImageCacheManager>(); }

void GeneralImageCacheManager::GetImage(const std::string& fileName, TextureCallback OnSuccess, Callback<> OnFail) {
  if (const auto known = imageTextures.find(fileName); known != imageTextures.end()) {
    LogUtil::Log("Found image in memory " + fileName);
    return OnSuccess(known->second);
  }
  const auto keep = [this, fileName, OnSuccess](const Ref<Texture>& texture) {
    // Stored before the callback runs, so a callback that asks for the same name is answered from
    // memory.
    imageTextures[fileName] = texture;
    OnSuccess(texture);
  };
  GetTexture(fileName, keep, std::move(OnFail));
}

void GeneralImageCacheManager::GetTexture(const std::string& fileName, TextureCallback OnComplete, Callback<> OnFail) {
  // Without this, an empty name would request the bare folder "userguide/".
  if (fileName.empty()) return OnFail();
  CDNManager::Instance()
      ->GetTexture("userguide/" + fileName, true)
      .OnSuccessTexture([fileName, OnComplete](const Ref<Texture>& texture) {
        LogUtil::Log("Found image in cache " + fileName);
        OnComplete(texture);
      })
      .OnFail([OnFail](const std::string&, std::int64_t) { OnFail(); });
}

}  // namespace vexa
