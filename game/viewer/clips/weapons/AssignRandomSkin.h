#pragma once

#include "engine/assets/Template.h"
#include "engine/draw/Renderer.h"
#include "game/viewer/clips/weapons/Weapon.h"

namespace vexa {

/// Dresses a weapon in any of the skins that ship with the app, when it is told to.
class AssignRandomSkin : public Component {
  COMPONENT(AssignRandomSkin)

 public:
  void AssignRandomMaterial();

 private:
  /// Left out, the first one below.
  Optional<Weapon> weapon;
  /// Has the `SOWeaponSkins`.
  Needed<Template> skinSets;
  Needed<Renderer> meshRenderer;
};

}  // namespace vexa
