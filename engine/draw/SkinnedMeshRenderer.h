#pragma once

#include <vector>

#include "engine/draw/MeshBuffers.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/motion/AnimationClip.h"

namespace engine {

/// Draws a mesh as its blend shapes and then its bones move it. Bones and weights stay when it gets another mesh.
class SkinnedMeshRenderer : public MeshRenderer, public NamedValues {
  COMPONENT(SkinnedMeshRenderer)

 public:
  /// One for each of the mesh's bind poses. What hangs on a bone that is missing stays at rest.
  void SetBones(std::vector<Ref<Object>> bones) { bones_ = std::move(bones); }

  float BlendShapeWeight(int index) const;
  /// Held to 0 to 100. Throws for a shape that the mesh hasn't.
  void SetBlendShapeWeight(int index, float weight);

  /// A new mesh that has the present pose and weights in its vertices, in the object's own space, and neither blend
  /// shapes nor bones. Works while inactive; throws without a mesh, or while scaled to nothing.
  Ref<Mesh> Bake();

  Bounds LocalBounds() override;
  void SumUp(FrameSum& sum) override;

 private:
  /// The last pose, and what it was worked out from.
  struct Pose {
    std::int64_t meshContent = 0;
    std::vector<float> weights;
    Geometry blended;
    std::vector<Mat4> bones;
    Geometry skinned;
    Bounds bounds;
    bool isOnDevice = false;
  };

  // Clips set weights by the shapes' names.
  int FindValue(std::string_view name) const override;
  float ValueAt(int index) const override { return BlendShapeWeight(index); }
  void SetValueAt(int index, float value) override;

  const GeometryBuffers* PosedBuffers() override;
  std::vector<Mat4> BoneMatrices() const;
  bool UpdateBlend();
  void UpdatePose();

  std::vector<Ref<Object>> bones_;
  std::vector<float> blendShapeWeights_;
  Pose pose_;
  GeometryBuffers buffers_;
};

}  // namespace engine
