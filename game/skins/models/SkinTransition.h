#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Material;
}

namespace vexa {

class ModelReferenceScript;
class Skin;

/// A bare weapon through which its skin burns. At the end it looks as its tile shows it, wear included.
class SkinTransition : public Component {
  COMPONENT(SkinTransition)

 public:
  /// Stands the skin's weapon under its object, bare, in place of any earlier one, and fetches the skin.
  void Init(const Skin& skin);
  /// From 0, bare, to 1.
  void SetTransition(float share);
  void Clear();

 private:
  Needed<Material> revealMaterial;
  Ref<ModelReferenceScript> currentSkinModel;
};

}  // namespace vexa
