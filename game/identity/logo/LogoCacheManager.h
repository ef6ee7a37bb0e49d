#pragma once

#include "game/net/content/RenderedPictureCache.h"

namespace vexa {

class TeamBase;

/// The logos that were drawn before. Whoever changes a team's logo or name calls `RemoveLogoFromMemory`, since the old
/// one isn't worth its room.
class LogoCacheManager {
 public:
  using OnPicture = RenderedPictureCache::OnPicture;

  static LogoCacheManager& Instance();

  /// Answers inside the call from memory, and for a team without a logo text.
  void GetLogo(const TeamBase& team, OnPicture onSuccess, Callback<> onFail);
  /// From the disk alone.
  void GetTexture(std::string_view logoString, int teamID, OnPicture onComplete, Callback<> onFail);
  /// Puts a fresh picture on disk, from where the next request takes it into memory.
  void SaveLogo(int teamID, std::string_view logoString, Ref<Texture> picture);
  bool IsSaving() const { return logoTextures.IsSaving(); }
  void RemoveLogoFromMemory(int teamID) { logoTextures.Forget(teamID); }

 private:
  RenderedPictureCache logoTextures{"logo", 99};
};

}  // namespace vexa
