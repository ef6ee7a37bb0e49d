#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

class Skin;
class StarSteppedProgressBar;
class WeaponStand;

/// What both forms of the skin viewer show: the header with the name, the weapon, its wear, and the model to turn.
class SkinViewerForm : public Component {
  COMPONENT(SkinViewerForm)

 public:
  /// It stands a copy of the model.
  void Show(const Skin& skin, const Object& modelWithSkin);

 private:
  Needed<Object> rarityHeader;
  Needed<Label> weaponNameTxt, rarityTxt, wearAndTearQualityTxt;
  Needed<StarSteppedProgressBar> wearAndTear;
  Needed<Image> rarityGlow;
  Needed<WeaponStand> weaponStand;
};

}  // namespace vexa
