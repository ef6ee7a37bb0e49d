#include "game/identity/logo/CanvasMesh.h"

#include <stdexcept>

#include "engine/draw/Material.h"
#include "engine/draw/Texture.h"

namespace vexa {

DESCRIBE_COMPONENT(CanvasMesh, Graphic, _meshes, _currentMeshIndex)

namespace {

// Fine enough that no stroke of a letter shows a kink.
constexpr int kColumns = 24, kRows = 3;

Vec2 PointOn(const std::vector<Vec2>& edge, float share) {
  return Lerp(Lerp(edge.at(0), edge.at(1), share), Lerp(edge.at(1), edge.at(2), share), share);
}

}  // namespace

void CanvasMesh::ChangeMesh(int index) {
  if (index < 0 || index >= MeshCount()) throw std::out_of_range("there is no such text outline");
  _currentMeshIndex = index;
  InvalidateMesh();
}

void CanvasMesh::SetTextImage(Ref<Texture> texture) {
  _renderTexture = std::move(texture);
  InvalidateMesh();
}

void CanvasMesh::SetTexture(Ref<Texture> texture) { OwnMaterial()->SetTexture("_GradientMap", std::move(texture)); }

void CanvasMesh::BuildMesh(GraphicMesh& mesh) {
  const TextOutline& outline = _meshes.at(_currentMeshIndex);
  GraphicPart& part = mesh.emplace_back();
  part.texture = _renderTexture;
  for (int column = 0; column <= kColumns; ++column)
    for (int row = 0; row <= kRows; ++row) {
      const Vec2 uv = Vec2(column, row) / Vec2(kColumns, kRows);
      const Vec2 position = Lerp(PointOn(outline.top, uv.x), PointOn(outline.bottom, uv.x), uv.y);
      part.vertices.push_back({.position = Vec3(position, 0), .uv = uv});
    }
  for (int column = 0; column < kColumns; ++column)
    for (int row = 0; row < kRows; ++row) {
      const std::uint32_t left = column * (kRows + 1) + row, right = left + kRows + 1;
      part.indices.insert(part.indices.end(), {left, right, right + 1, left, right + 1, left + 1});
    }
}

}  // namespace vexa
