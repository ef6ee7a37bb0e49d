#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/draw/Texture.h"
#include "game/skins/Skin.h"

namespace engine {
class Image;
class Label;
class RawImage;
}  // namespace engine

namespace vexa {

class StarSteppedProgressBar;

/// A slot that shows a chosen or equipped skin. Its page brings the picture.
class SkinHolder : public Component {
  COMPONENT(SkinHolder)

 public:
  void SetData(Ref<Texture> weaponTexture, const Skin& skin, bool useBackground);
  /// Leaves the picture and the background as they are.
  void SetData(const Skin& skin);
  /// Makes it an empty slot.
  void ClearData();
  void Hide();
  static Color GetRarityColor(int rarity) { return SkinUtility::GetRarityColor(rarity); }

  std::optional<Skin> data;
  int skinType = 0;

  Needed<RawImage> skinIcon;
  /// The picture of the empty slot.
  Optional<RawImage> unselectedIcon;
  Needed<StarSteppedProgressBar> wearAndTearDots;
  Needed<Object> rarityHeader, VisualsParentObject, buttonBackground;
  Ref<Label> nameLabel;

 private:
  Optional<Image> weaponShadow, weaponShadowSmall, rarityGlow;
};

}  // namespace vexa
