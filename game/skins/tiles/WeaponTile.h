#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/draw/Texture.h"
#include "engine/motion/Tween.h"
#include "game/skins/tiles/SkinventoryCollumnData.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Image;
class Label;
class Material;
class RawImage;
}  // namespace engine

namespace vexa {

class MainButton;
class StarSteppedProgressBar;
class WeaponStand;

/// One skin in a list: its header, weapon, value and wear, with its picture or its model. A tile may be filled again
/// and again, also while it is hidden, and shows only its newest skin.
class WeaponTile : public Component {
  COMPONENT(WeaponTile)

 public:
  /// A tap calls `parent` if that is a `SkinDetailsPage`. Without a `texture` the photo studio takes the picture.
  virtual void SetData(const SkinventoryCollumnData& data, Ref<GamePage> parent = {}, Ref<Texture> texture = {});
  void Hide() { VisualsParentObject->SetActive(false); }

  void SetRarityHeader(int rarity);
  /// Fades in the shadow that suits the weapon's picture.
  void EnableModelShadowFromWeaponSubtype(std::string_view weaponSubtype);
  /// Fetches the skin's material, and then shows it in 3D.
  void ShowSkinDetails(const Skin& skin);
  void Show3dViewer(const Ref<Material>& material, const Skin& skin);
  static Color RarityColor(int rarity, bool useAlpha);

  std::optional<Skin> skinData;
  int indexInList = 0;
  Ref<GamePage> parent;

  bool hideName = false;
  /// The header shows the rarity alone, where the tile is too small for a second name.
  bool namelessHeader = false;
  /// It fills itself from the store when it starts.
  bool initiateRandomSkin = false;
  /// A model stands in place of the picture.
  bool mode3DEnganged = false;

  Needed<Object> VisualsParentObject, rarityHeader;
  Needed<Label> typeLabel;
  Optional<Label> nameLabel, valueLabel;
  Needed<RawImage> skinIcon;
  Needed<MainButton> collumnButton;
  Needed<StarSteppedProgressBar> wearAndTearDots;

 protected:
  void Start() override;
  void Update() override;

  /// "12,500" or "1.2M": the value as tiles write it.
  static std::string ValueText(const Skin& skin);
  /// Without a `texture` the photo studio takes one of `skinData`.
  void ShowPicture(Ref<Texture> texture);
  void HidePicture();

  Needed<Image> rarityGlow;

 private:
  void Enable() override;
  void OnSuccessRandomSkinFromStore(const Json& results);
  void OpenDetails();
  Task RetakePicture();
  void HideShadows();
  Task FadeInShadow(Ref<Image> shadow);

  Needed<Image> weaponShadow, weaponShadowSmall, loadSpinner;
  /// Takes the rarity's colour, and keeps its alpha.
  Optional<Image> rarityLight;
  /// Only a tile in 3D mode needs one.
  Optional<WeaponStand> weaponStand;

  bool searchForIcon = false;
  /// Counts the materials asked for, so that a late one is known.
  int newestRequest = 0;
  TaskHandle pictureRetry, shadowFade;
  TweenId spinnerFade = 0;
};

}  // namespace vexa
