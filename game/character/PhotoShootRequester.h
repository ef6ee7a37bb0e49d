#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "game/character/CharacterAppearanceSettings.h"

namespace engine {
class Texture;
}

namespace vexa {

/// Shows a character's head in the raw image on its object. The photo studio takes no pictures yet, so the image stays
/// invisible unless somebody else delivers one.
class PhotoShootRequester : public Component {
  COMPONENT(PhotoShootRequester)

 public:
  /// Blanks the image, and asks the studio for a picture of this character.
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
