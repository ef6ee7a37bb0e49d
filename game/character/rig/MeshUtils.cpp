/*
 * Copies a mesh and names the copy after its source, so that "head" gives "head_copy".
 */
#include "game/character/rig/MeshUtils.h"

#include "engine/core/Log.h"
#include "engine/draw/Mesh.h"

namespace vexa {

Ref<Mesh> MeshUtils::CreateDuplicateMesh(const Ref<Mesh>& mesh) {
  if (!mesh) Log::Error("mesh is null");
  const Ref<Mesh> copy = mesh->Copy();
  copy->SetName(mesh->Name() + "_copy");
  return copy;
}

}  // namespace vexa
