#include "game/character/tools/DebugLattices.h"

#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"

namespace vexa {

DESCRIBE_COMPONENT(DebugLattices, Component)

namespace {

Ref<Mesh> MakeBall(float radius) {
  constexpr std::uint32_t kRings = 7, kAround = 12;
  MeshData ball{.subMeshes = {{}}};
  for (std::uint32_t ring = 0; ring < kRings; ++ring) {
    for (std::uint32_t step = 0; step < kAround; ++step) {
      const Vec3 outwards = FromEuler({180.f * ring / (kRings - 1), 360.f * step / kAround, 0}) * Vec3(0, 1, 0);
      ball.geometry.positions.push_back(outwards * radius);
      ball.geometry.normals.push_back(outwards);
      if (ring == 0) continue;
      const std::uint32_t here = ring * kAround + step, next = ring * kAround + (step + 1) % kAround;
      ball.subMeshes[0].insert(ball.subMeshes[0].end(),
                               {here - kAround, here, next, here - kAround, next, next - kAround});
    }
  }
  return Make<Mesh>(std::move(ball));
}

}  // namespace

void DebugLattices::Start() {
  const Ref<Mesh> ball = MakeBall(0.05f);
  const Ref<Material> cyan = Material::Load("models/plain")->Copy();
  cyan->SetColor("_Color", {0, 1, 1, 1});
  for (const Ref<Object>& point : GetObject().Children()) {
    const Ref<MeshRenderer> marker = point->Add<MeshRenderer>();
    marker->SetMesh(ball);
    marker->SetMaterial(cyan);
  }
}

}  // namespace vexa
