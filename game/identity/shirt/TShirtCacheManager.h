#pragma once

#include "game/net/content/RenderedPictureCache.h"

namespace vexa {

/// The shirts that were baked before. Whoever changes a team's shirt, logo or name calls `RemoveShirtFromMemory`, since
/// the old one isn't worth its room.
class TShirtCacheManager {
 public:
  static TShirtCacheManager& Instance();

  TShirtCacheManager();

  /// Answers inside the call from memory, and when `shirtData` is null.
  void GetShirt(std::int64_t teamID, const TShirtDataObject* shirtData, std::string_view logoJson,
                RenderedPictureCache::OnPicture OnSuccess, Callback<> OnFail);
  /// Puts a fresh picture on disk, from where the next request takes it into memory.
  void SaveShirt(std::int64_t teamID, const TShirtDataObject& shirtData, std::string_view logoJson,
                 Ref<Texture> picture);
  bool IsSaving() const { return shirtTextures.IsSaving(); }
  void RemoveShirtFromMemory(std::int64_t teamID) { shirtTextures.Forget(teamID); }

 private:
  RenderedPictureCache shirtTextures{"shirt", 99};
};

}  // namespace vexa
