#include "engine/draw/FrameSum.h"

#include <algorithm>
#include <bit>
#include <cstring>

#include "engine/core/Scene.h"
#include "engine/draw/Drawn.h"
#include "engine/draw/Material.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/ui/CanvasGroup.h"

namespace engine {
namespace {

/// Multiplying by it spreads each bit over all those above.
constexpr std::uint64_t kSpread = 0x9E3779B97F4A7C15;

void SumUpTree(const Object& object, FrameSum& sum) {
  if (!object.IsActive()) return;
  if (const CanvasGroup* group = object.GetPointer<CanvasGroup>(); group && group->IsCovered()) return;
  for (Component* component : object.ComponentPointers()) {
    Drawn* drawn = component->IsEnabled() ? ComponentAs<Drawn>(component) : nullptr;
    if (!drawn) continue;
    try {
      drawn->SumUp(sum);
    } catch (...) {
      // Its drawing will tell what it was.
      sum.NeverRests();
    }
  }
  for (const Object* child : object.ChildPointers()) SumUpTree(*child, sum);
  // Or a child would count like its own next brother.
  sum.Add(object.ChildPointers().size());
}

}  // namespace

FrameSum FrameSum::OfScreen() {
  FrameSum sum;
  sum.Add(Screen::Width(), Screen::Height());
  for (const Object* root : Scene::Current().Roots()) SumUpTree(*root, sum);
  return sum;
}

void FrameSum::AddTexture(const Ref<Texture>& texture) {
  texture ? Add(texture->ContentNumber(), texture->GetWrap()) : Add(0);
}

void FrameSum::AddMaterial(const Ref<Material>& material) { material ? material->SumUp(*this) : Add(0); }

void FrameSum::Mix(std::span<const std::byte> bytes) {
  while (!bytes.empty()) {
    const std::size_t count = std::min(bytes.size(), sizeof(std::uint64_t));
    std::uint64_t word = 0;
    std::memcpy(&word, bytes.data(), count);
    sum_ = (std::rotl(sum_, 29) ^ word) * kSpread + count;
    bytes = bytes.subspan(count);
  }
}

}  // namespace engine
