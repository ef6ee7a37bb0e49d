#pragma once

#include "game/Engine.h"

namespace engine {
class Mesh;
}

namespace vexa {

class MeshUtils {
 public:
  /// With every channel, sub-mesh, blend shape and bone. Given none, it logs that and throws.
  static Ref<Mesh> CreateDuplicateMesh(const Ref<Mesh>& mesh);
};

}  // namespace vexa
