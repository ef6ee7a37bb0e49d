/*
 * Reaches the mesh of the renderer on the same object, and can put a copy in its place, so that
 * changed vertices don't show on others who draw the original.
 */
#include "game/character/rig/MeshProvider.h"

#include "engine/core/Log.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "game/character/rig/MeshUtils.h"

namespace vexa {

DESCRIBE_COMPONENT(MeshProvider, Component)

void MeshProvider::Wake() {
  if (!GetMesh()) Log::Error(GetObject().Name() + " has no mesh assigned");
}

Ref<Mesh> MeshProvider::GetMesh() const {
  const Ref<MeshRenderer> renderer = Get<MeshRenderer>();
  return renderer ? renderer->GetMesh() : nullptr;
}

void MeshProvider::AssignDuplicateMeshToSelf() {
  const Ref<Mesh> copy = CreateMeshCopy();
  if (!copy) return;
  if (Get<SkinnedMeshRenderer>()) {
    MeshData data = copy->Data();
    // The bones come from the mesh that is still assigned. SetMesh must therefore stay last, or
    // GetMesh would already return the copy.
    data.bindPoses = GetMesh()->Data().bindPoses;
    data.boneWeights = GetMesh()->Data().boneWeights;
    copy->SetData(std::move(data));
  }
  Get<MeshRenderer>()->SetMesh(copy);
}

Ref<Mesh> MeshProvider::CreateMeshCopy() const {
  if (!Get<MeshRenderer>()) return nullptr;
  const Ref<Mesh> original = GetMesh();
  if (!original) Log::Error("org mesh is null");
  const Ref<SkinnedMeshRenderer> skinned = Get<SkinnedMeshRenderer>();
  const Ref<Mesh> copy = skinned ? skinned->Bake() : MeshUtils::CreateDuplicateMesh(original);
  // Replaces the name that CreateDuplicateMesh gives: a mesh "head" ends as "deformed_head", not
  // "head_copy".
  copy->SetName("deformed_" + original->Name());
  return copy;
}

}  // namespace vexa
