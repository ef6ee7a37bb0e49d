#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "game/character/CharacterAppearanceSettings.h"

namespace engine {
class Texture;
}

namespace vexa {

/// Shows a character's head in the raw image on its object. The game has no photo studio yet, so the image stays
/// invisible unless somebody else delivers a picture.
class PhotoShootRequester : public Component {
  COMPONENT(PhotoShootRequester)

 public:
  /// Blanks the image, and waits for a picture of this character.
  void Init(const CharacterAppearanceSettings& characterSetting);
  /// Whose picture it waits for.
  const std::optional<CharacterAppearanceSettings>& Wanted() const { return wanted; }
  /// Delivers the picture, which fades in.
  void SetTexture(Ref<Texture> texture);

 private:
  std::optional<CharacterAppearanceSettings> wanted;
  TweenId fadeIn = 0;
};

}  // namespace vexa
