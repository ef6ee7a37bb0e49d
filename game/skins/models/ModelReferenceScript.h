#pragma once

#include "engine/core/Component.h"
#include "engine/draw/MeshRenderer.h"
#include "game/Engine.h"

namespace vexa {

class Skin;

/// Wraps a weapon's model, which is in metres, for the screens: seen from the side with its muzzle to the right, and
/// of such a size that at its `WeaponPlacement` it fills `kFrame` around its parent's origin.
class ModelReferenceScript : public Component {
  COMPONENT(ModelReferenceScript)

 public:
  static constexpr Vec2 kFrame{400, 190};
  /// The layer of models inside pages and dialogs.
  static constexpr int k3dModelLayer = 5;

  /// A hidden, bare weapon that bears this name. A name without a model gives the AK47.
  static Ref<ModelReferenceScript> Create(std::string_view weaponSubtype, const Ref<Object>& parent);
  /// The same for this skin's weapon, in this material and the skin's wear.
  static Ref<ModelReferenceScript> Create(const Skin& skin, const Ref<Material>& material);
  /// From 0 for "fn" to 1 for "bs" and for what is no wear class.
  static float WearLevelOf(std::string_view wearQuality);

  /// The renderer gets a copy of its own, in the light and with the gloss that suit this weapon.
  void SetSkinMaterial(const Ref<Material>& material);
  /// After the material.
  void SetWear(std::string_view wearQuality);

  /// Shows it on the screens' layer, unturned and at its placement.
  void Stand();
  /// Scales and centres it so that it fills a frame of this width and the shape of `kFrame`.
  void FitToWidth(float width);

  Needed<MeshRenderer> meshRenderer;

 private:
  void FitModel(Object& model);

  /// The model's own.
  Ref<Material> bareMaterial;
  float scale = 1, x = 0;
};

}  // namespace vexa
