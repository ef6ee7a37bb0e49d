/*
 * Poses a mesh on the CPU: its blend shapes are added first, the bones move the result, and pose_
 * keeps the outcome together with the inputs it came from. Bake() and LocalBounds() go through
 * UpdatePose(), which works again only when an input differs. PosedBuffers() doesn't, so it hands
 * over the pose that the last of those calls left.
 */
#include "engine/draw/SkinnedMeshRenderer.h"

#include <glm/gtc/matrix_inverse.hpp>
#include <stdexcept>

#include "engine/core/Text.h"
#include "engine/draw/FrameSum.h"
#include "engine/draw/Skinning.h"

namespace engine {

DESCRIBE_COMPONENT(SkinnedMeshRenderer, MeshRenderer, bones_, blendShapeWeights_)

float SkinnedMeshRenderer::BlendShapeWeight(int index) const {
  // The list may end before the mesh's shapes do; those past its end count as 0.
  return index >= 0 && index < std::ssize(blendShapeWeights_) ? blendShapeWeights_[index] : 0;
}

void SkinnedMeshRenderer::SetBlendShapeWeight(int index, float weight) {
  if (index < 0 || index >= GetMesh()->BlendShapeCount())
    throw std::out_of_range(Format("the mesh \"{0}\" has no blend shape {1}", GetMesh()->Name(), index));
  // Gaps are filled with 0: setting shape 3 in an empty list makes four weights, of which the
  // first three are 0.
  if (index >= std::ssize(blendShapeWeights_)) blendShapeWeights_.resize(index + 1);
  blendShapeWeights_[index] = std::clamp(weight, 0.f, 100.f);
}

int SkinnedMeshRenderer::FindValue(std::string_view name) const {
  if (!GetMesh()) return -1;
  const std::vector<BlendShape>& shapes = GetMesh()->Data().blendShapes;
  const auto found = std::ranges::find(shapes, name, &BlendShape::name);
  return found == shapes.end() ? -1 : static_cast<int>(found - shapes.begin());
}

void SkinnedMeshRenderer::SetValueAt(int index, float value) {
  // A clip plays on after the mesh was replaced by a baked one, which has no shapes.
  if (GetMesh() && index < GetMesh()->BlendShapeCount()) SetBlendShapeWeight(index, value);
}

Ref<Mesh> SkinnedMeshRenderer::Bake() {
  // BoneMatrices() inverts the object's matrix, which has no inverse at scale zero.
  if (IsCollapsed()) throw std::logic_error(GetObject().Path() + " can't be baked while it is scaled to nothing");
  UpdatePose();
  const MeshData& source = GetMesh()->Data();
  return Make<Mesh>(MeshData{pose_.skinned, source.colors, source.uv, source.subMeshes}, GetMesh()->Name());
}

Bounds SkinnedMeshRenderer::LocalBounds() {
  if (!GetMesh() || IsCollapsed()) return MeshRenderer::LocalBounds();
  UpdatePose();
  return pose_.bounds;
}

void SkinnedMeshRenderer::SumUp(FrameSum& sum) {
  MeshRenderer::SumUp(sum);
  sum.AddAll(blendShapeWeights_);
  for (const Ref<Object>& bone : bones_)
    if (bone) sum.Add(bone->LocalToWorld());
}

const GeometryBuffers* SkinnedMeshRenderer::PosedBuffers() {
  // A pose is written once, until UpdatePose() clears the flag; blank buffers are filled even when
  // it is set.
  if (!std::exchange(pose_.isOnDevice, true) || buffers_.IsBlank()) buffers_.Write(pose_.skinned);
  return &buffers_;
}

std::vector<Mat4> SkinnedMeshRenderer::BoneMatrices() const {
  const std::vector<Mat4>& bindPoses = GetMesh()->Data().bindPoses;
  const Mat4 worldToLocal = glm::affineInverse(GetObject().LocalToWorld());
  std::vector<Mat4> matrices(bindPoses.size(), Mat4(1));
  // From right to left, a vertex goes from the mesh at rest into the bone's space, out to where
  // the bone is now in the world, and back into the object's space. Slots without a bone keep the
  // identity.
  for (std::size_t i = 0; i < std::min(bones_.size(), matrices.size()); ++i)
    if (bones_[i]) matrices[i] = worldToLocal * bones_[i]->LocalToWorld() * bindPoses[i];
  return matrices;
}

/// Tells whether anything changed.
bool SkinnedMeshRenderer::UpdateBlend() {
  const Mesh& mesh = *GetMesh();
  if (pose_.meshContent == mesh.ContentNumber() && pose_.weights == blendShapeWeights_) return false;
  pose_ = {mesh.ContentNumber(), blendShapeWeights_, Blended(mesh.Data(), blendShapeWeights_)};
  return true;
}

void SkinnedMeshRenderer::UpdatePose() {
  std::vector<Mat4> bones = BoneMatrices();
  // UpdateBlend() must run first, since it may replace pose_; a changed blend is skinned again
  // even when no bone has moved.
  if (!UpdateBlend() && bones == pose_.bones) return;
  pose_.bones = std::move(bones);

  const std::vector<BoneWeight>& weights = GetMesh()->Data().boneWeights;
  if (weights.empty())
    pose_.skinned = pose_.blended;
  else
    Skin(pose_.blended, weights, pose_.bones, pose_.skinned);
  pose_.bounds = Bounds::Around(pose_.skinned.positions);
  pose_.isOnDevice = false;
}

}  // namespace engine
