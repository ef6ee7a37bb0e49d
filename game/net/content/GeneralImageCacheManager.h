#pragma once

#include <map>
#include <string>

#include "engine/core/Callback.h"
#include "engine/draw/Texture.h"
#include "game/Engine.h"

namespace vexa {

/// The pictures of the help documents: fetched from the content host's "userguide" folder, and then kept in memory for
/// the rest of the run.
class GeneralImageCacheManager {
 public:
  using TextureCallback = Callback<void(const Ref<Texture>&)>;

  static GeneralImageCacheManager& Instance();

  /// Answers inside the call for a picture in memory, and for an empty name.
  void GetImage(const std::string& fileName, TextureCallback OnSuccess, Callback<> OnFail);
  /// The same past the memory, which it neither reads nor fills.
  void GetTexture(const std::string& fileName, TextureCallback OnComplete, Callback<> OnFail);

 private:
  std::map<std::string, Ref<Texture>> imageTextures;
};

}  // namespace vexa
