#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

class ModelReferenceScript;

/// Holds one weapon in 3D over the shadow that suits it.
class WeaponStand : public Component {
  COMPONENT(WeaponStand)

 public:
  /// Takes the model over, in place of any earlier one.
  void Show(const Ref<ModelReferenceScript>& model, std::string_view weaponSubtype);
  void Clear();

 private:
  Needed<Object> modelparent, bigShadowMesh, smallShadowMesh, blobShadowMesh;
};

}  // namespace vexa
