#pragma once

#include <span>
#include <vector>

#include "game/character/lists/LatticeRepository.h"

namespace vexa {

class FreeFormDeformer;
class MeshProvider;

/// Bends several meshes by one lattice, so that what fitted before still does.
class FFDController : public Component {
  COMPONENT(FFDController)

 public:
  void ApplyDeformations(std::span<const Ref<MeshProvider>> meshProviders, const LatticeInfo& latticeInfo);
  /// Destroys the deformers; the meshes stay as they were bent.
  void Clear();

 private:
  Needed<Template> freeformDeformerPrefab;
  std::vector<Ref<FreeFormDeformer>> activeDeformers;
};

}  // namespace vexa
