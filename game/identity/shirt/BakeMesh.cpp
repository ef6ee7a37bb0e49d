/*
 * Builds one quad whose corners and texture coordinates both come from `_mesh`, so a part keeps
 * its place in the whole.
 */
#include "game/identity/shirt/BakeMesh.h"

namespace vexa {

DESCRIBE_COMPONENT(BakeMesh, Graphic, _mesh)

void BakeMesh::BuildMesh(GraphicMesh& mesh) {
  const Vec2 bottomLeft(_mesh.x, _mesh.w), topRight(_mesh.z, _mesh.y);
  // Shares count downwards, positions upwards: (0, 1) becomes (-0.5, -0.5), the lower left.
  const auto positionOf = [](Vec2 uv) { return Vec2(uv.x - 0.5f, 0.5f - uv.y); };
  mesh.emplace_back().AddQuad(positionOf(bottomLeft), positionOf(topRight), bottomLeft, topRight,
                              ToPixel(Color::White()));
}

}  // namespace vexa
