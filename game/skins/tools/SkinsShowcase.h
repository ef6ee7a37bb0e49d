#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Material;
}

namespace vexa {

struct SkinTypeDTO;

/// Lays out every design that the server knows, in columns by rarity and collection, for artists to compare.
class SkinsShowcase : public Component {
  COMPONENT(SkinsShowcase)

 private:
  void Start() override;

  void OnSkinTypes(const Json& reply);
  void Place(const SkinTypeDTO& type, const Ref<Material>& material);

  Needed<Material> skinMaterialTemplate;
  /// By rarity; each has a child for every collection, named like it, and one named "None".
  std::vector<Needed<Object>> holders;
  /// In the holders' units.
  float modelWidth = 1.9f;
};

}  // namespace vexa
