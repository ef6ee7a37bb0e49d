#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Mesh;
}

namespace vexa {

/// Stands beside a mesh renderer whose mesh the creator may replace by one of the character's own.
class MeshProvider : public Component {
  COMPONENT(MeshProvider)

 public:
  /// What the renderer draws; none without one.
  Ref<Mesh> GetMesh() const;
  /// Gives the renderer a copy. A skinned one keeps its bones, and has its pose and blend shapes baked in.
  void AssignDuplicateMeshToSelf();
  /// The same copy, but not assigned and without bones. None without a renderer.
  Ref<Mesh> CreateMeshCopy() const;

 private:
  void Wake() override;
};

}  // namespace vexa
