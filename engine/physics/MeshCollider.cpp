/*
 * Builds a collision shape from the mesh that the object's renderer shows, or an empty one when no
 * triangles are left to collide with.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/physics/Bullet.h"

namespace engine {
namespace {

/// The shape only points to its triangles, so the two are kept together.
struct Surface {
  btTriangleMesh triangles;
  // Filled in last, because its search tree is built from the triangles present at that moment.
  // Standing after them, it is also destroyed before them.
  std::optional<btBvhTriangleMeshShape> shape;
};

}  // namespace

DESCRIBE_COMPONENT(MeshCollider, Collider)

std::shared_ptr<btCollisionShape> MeshCollider::MakeShape(Vec3 scale) const {
  const Ref<MeshRenderer> renderer = Get<MeshRenderer>();
  if (!renderer || !renderer->GetMesh()) return std::make_shared<btEmptyShape>();

  const auto surface = std::make_shared<Surface>();
  const MeshData& data = renderer->GetMesh()->Data();
  // The scale keeps its sign, so a mirrored object gets mirrored triangles.
  const auto corner = [&](std::uint32_t index) { return ToBullet(data.geometry.positions[index] * scale); };
  for (size_t slot = 0; slot < data.subMeshes.size(); ++slot) {
    const Ref<Material> material = renderer->SharedMaterial(static_cast<int>(slot));
    // A slot without a material counts as solid.
    if (material && material->IsTransparent()) continue;
    const std::vector<std::uint32_t>& indices = data.subMeshes[slot];
    for (size_t first = 0; first < indices.size(); first += 3)
      surface->triangles.addTriangle(corner(indices[first]), corner(indices[first + 1]), corner(indices[first + 2]));
  }
  if (surface->triangles.getNumTriangles() == 0) return std::make_shared<btEmptyShape>();
  // The pointer leads to the shape but shares ownership of the whole `Surface`, so the triangles
  // live as long as the shape is used.
  return {surface, &surface->shape.emplace(&surface->triangles, true)};
}

}  // namespace engine
