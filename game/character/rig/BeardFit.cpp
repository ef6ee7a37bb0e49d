#include "game/character/rig/BeardFit.h"

#include "engine/draw/Mesh.h"
#include "game/character/rig/MeshProvider.h"

namespace vexa {
namespace {

/// A place on the skin, and the way to it from where the fullest face would have it.
struct Sinking {
  Vec3 place, way;
};

std::vector<Sinking> SinkingsWithin(const Bounds& area, const MeshData& face, const std::vector<float>& weights) {
  std::vector<Sinking> sinkings;
  for (std::size_t vertex = 0; vertex < face.geometry.positions.size(); ++vertex) {
    const Vec3 place = face.geometry.positions[vertex], outwards = face.geometry.normals[vertex];
    if (glm::any(glm::lessThan(place, area.min)) || glm::any(glm::greaterThan(place, area.max))) continue;
    float rise = 0;
    for (std::size_t shape = 0; shape < std::min(face.blendShapes.size(), weights.size()); ++shape) {
      const float whole = glm::dot(face.blendShapes[shape].frames.back().moves.positions[vertex], outwards);
      rise += weights[shape] / 100 * whole - std::max(whole, 0.f);
    }
    sinkings.push_back({place, outwards * rise});
  }
  return sinkings;
}

/// The nearer a place is, the more it counts.
Vec3 MeanWay(const std::vector<Sinking>& sinkings, Vec3 at) {
  constexpr float kNear = 0.005f;
  Vec3 sum(0);
  float total = 0;
  for (const Sinking& sinking : sinkings) {
    const Vec3 apart = sinking.place - at;
    const float distance = glm::dot(apart, apart) + kNear * kNear, share = 1 / (distance * distance);
    sum += share * sinking.way;
    total += share;
  }
  return total > 0 ? sum / total : sum;
}

/// Only there does a beard stand off: chin and moustache keep their place, and whiskers lie close to every face.
float ShareOfCheek(Vec3 beardVertex) {
  // In metres from the chin, where beards hang.
  constexpr float kChinSide = 0.055f, kCheek = 0.068f, kJawTop = 0.072f, kWhiskersFrom = 0.11f;
  return glm::smoothstep(kChinSide, kCheek, std::abs(beardVertex.x)) *
         (1 - glm::smoothstep(kJawTop, kWhiskersFrom, beardVertex.y));
}

}  // namespace

void FitBeardToFace(const MeshProvider& beard, const Object& head, const Mesh& face,
                    const std::vector<float>& weights) {
  constexpr float kMargin = 0.01f;
  const Vec3 offset = beard.GetObject().Position() - head.Position();
  std::vector<Vec3> vertices = beard.GetMesh()->Vertices();
  const Bounds box = Bounds::Around(vertices);
  const std::vector<Sinking> sinkings =
      SinkingsWithin({box.min + offset - kMargin, box.max + offset + kMargin}, face.Data(), weights);
  for (Vec3& vertex : vertices)
    if (const float share = ShareOfCheek(vertex); share > 0) vertex += share * MeanWay(sinkings, vertex + offset);
  beard.GetMesh()->SetVertices(std::move(vertices));
}

}  // namespace vexa
