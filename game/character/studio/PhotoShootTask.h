#pragma once

#include <optional>

#include "engine/draw/Camera.h"
#include "engine/draw/Material.h"
#include "engine/draw/Texture.h"
#include "game/character/CharacterAppearanceSettings.h"
#include "game/character/PhotoShootRequester.h"
#include "game/skins/Skin.h"

namespace vexa {

/// One request to the photo studio.
struct PhotoShootTask {
  MEMBER_ENUM(RequestType, Skin, Player, Logo);

  RequestType requestType = RequestType::Skin;
  /// May be destroyed while the task waits.
  Ref<PhotoShootRequester> target;
  Ref<Camera> cam;
  int renderSize = 0;
  /// The weapon or the character, once it stands in the studio.
  Ref<Object> modelWithSkin;

  std::optional<Skin> skinData;
  Ref<Material> skinMaterial;
  bool isMakeshift = false;

  CharacterAppearanceSettings characterSettings;
  /// The photo that was found on disk.
  Ref<Texture> cachedTexture;
  bool isBeingLookedUp = false;
};

}  // namespace vexa
