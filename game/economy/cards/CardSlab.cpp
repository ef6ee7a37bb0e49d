#include "game/economy/cards/CardSlab.h"

#include "engine/draw/MeshRenderer.h"

namespace vexa {

DESCRIBE_COMPONENT(CardSlab, Component, part, thickness, cut)

void CardSlab::Wake() {
  const Vec2 size = GetObject().Size(), outer = size / 2.f, inner = outer - cut;
  // Clockwise, as it is seen from the front.
  const Vec2 outline[] = {{-inner.x, outer.y}, {inner.x, outer.y},   {outer.x, inner.y},   {outer.x, -inner.y},
                          {inner.x, -outer.y}, {-inner.x, -outer.y}, {-outer.x, -inner.y}, {-outer.x, inner.y}};
  const Vec3 towardsBack(0, 0, thickness / 2);

  MeshData data;
  std::vector<std::uint32_t>& indices = data.subMeshes.emplace_back();
  const auto addTriangle = [&](Vec3 a, Vec3 b, Vec3 c) {
    const Vec3 normal = glm::normalize(glm::cross(b - a, c - a));
    for (const Vec3& corner : {a, b, c}) {
      indices.push_back(indices.size());
      data.geometry.positions.push_back(corner);
      data.geometry.normals.push_back(normal);
      data.uv[0].push_back(Vec2(normal.z > 0.5f ? -corner.x : corner.x, -corner.y) / size * 0.98f + 0.5f);
    }
  };
  for (std::size_t corner = 0; corner < std::size(outline); ++corner) {
    const Vec3 from(outline[corner], 0), to(outline[(corner + 1) % std::size(outline)], 0);
    if (part != Part::Edge) {
      addTriangle(-towardsBack, from - towardsBack, to - towardsBack);
      addTriangle(towardsBack, to + towardsBack, from + towardsBack);
    }
    if (part != Part::Faces) {
      addTriangle(from - towardsBack, from + towardsBack, to + towardsBack);
      addTriangle(from - towardsBack, to + towardsBack, to - towardsBack);
    }
  }
  Get<MeshRenderer>()->SetMesh(Make<Mesh>(std::move(data), "card"));
}

}  // namespace vexa
