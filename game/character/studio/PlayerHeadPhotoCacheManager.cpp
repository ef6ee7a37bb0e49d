/*
 * Looks for a head photo first in the map of this object, then in a disk folder that all these
 * objects share. What the folder finds goes into the map before it is reported. Save writes to the
 * folder alone, so a new photo enters an object's memory only through a lookup.
 */
#include "game/character/studio/PlayerHeadPhotoCacheManager.h"

#include "engine/core/App.h"
#include "game/net/content/RenderedPictureCache.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {
namespace {

/// What all cache objects of a run have in common.
struct Headshots {
  RenderedPictureCache folder{"headshot", PlayerHeadPhotoCacheManager::kMostFiles};
  bool _debug = true;
};

}  // namespace

PlayerHeadPhotoCacheManager PlayerHeadPhotoCacheManager::Instance() {
  if (DEBUG())
    LogUtil::Log(
        "[CDN]<color=green>************************** This is the first time PlayerHeadPhotoCacheManager is "
        "instantiated **************************</color>");
  return {};
}

bool PlayerHeadPhotoCacheManager::DEBUG() { return PerApp<Headshots>()._debug; }

void PlayerHeadPhotoCacheManager::SetDEBUG(bool on) { PerApp<Headshots>()._debug = on; }

void PlayerHeadPhotoCacheManager::GetLogo(std::int64_t playerID, const TShirtDataObject* shirtData,
                                          std::string_view logoJson, OnPhoto OnSuccess, Callback<> OnFail) const {
  // The memory knows a photo by the player's id alone, while the name on disk also depends on
  // shirt and logo. When those change, the remembered photo has to be removed before this call, or
  // it is returned again.
  if (const auto known = faceTextures->find(playerID); known != faceTextures->end()) {
    LogUtil::Log(Format("Found logo in memory {0}", playerID));
    return OnSuccess(known->second);
  }
  const auto remember = [memory = faceTextures, playerID, OnSuccess](const Ref<Texture>& photo) {
    LogUtil::Log(Format("Found headshot in cache {0}", playerID));
    (*memory)[playerID] = photo;
    OnSuccess(photo);
  };
  // A failure goes straight to the caller and leaves no trace in the memory, so the next call for
  // this player asks the disk again.
  PerApp<Headshots>().folder.FindOnDisk(RenderedPictureName::Headshot(playerID, shirtData, logoJson), remember,
                                        std::move(OnFail));
}

void PlayerHeadPhotoCacheManager::Save(std::int64_t playerID, const TShirtDataObject* shirtData,
                                       std::string_view logoJson, Ref<Texture> photo) {
  PerApp<Headshots>().folder.Save(RenderedPictureName::Headshot(playerID, shirtData, logoJson), std::move(photo));
}

bool PlayerHeadPhotoCacheManager::IsSaving() { return PerApp<Headshots>().folder.IsSaving(); }

}  // namespace vexa
