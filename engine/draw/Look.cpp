/*
 * Folds the screen's size and then the scene's visible tree, root by root, into a single running
 * number. Drawn components add their share before their object's children do, and the order
 * counts, since Mix works each word into the sum so far. Textures come in through their content
 * numbers, so their pixels needn't be read.
 */
#include "engine/draw/Look.h"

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

void SumUpTree(const Object& object, Look& look) {
  if (!object.IsActive()) return;
  if (const CanvasGroup* group = object.GetPointer<CanvasGroup>(); group && group->IsCovered()) return;
  for (Component* component : object.ComponentPointers()) {
    Drawn* drawn = component->IsEnabled() ? ComponentAs<Drawn>(component) : nullptr;
    if (!drawn) continue;
    try {
      drawn->SumUp(look);
    } catch (...) {
      // Its drawing will tell what it was.
      look.NeverRests();
    }
  }
  for (const Object* child : object.ChildPointers()) SumUpTree(*child, look);
  // Or a child would count like its own next brother.
  look.Add(object.ChildPointers().size());
}

}  // namespace

Look Look::OfScreen() {
  Look look;
  look.Add(Screen::Width(), Screen::Height());
  for (const Object* root : Scene::Current().Roots()) SumUpTree(*root, look);
  return look;
}

void Look::AddTexture(const Ref<Texture>& texture) {
  texture ? Add(texture->ContentNumber(), texture->GetWrap()) : Add(0);
}

void Look::AddMaterial(const Ref<Material>& material) { material ? material->SumUp(*this) : Add(0); }

void Look::Mix(std::span<const std::byte> bytes) {
  while (!bytes.empty()) {
    const std::size_t count = std::min(bytes.size(), sizeof(std::uint64_t));
    // Zeros fill up a last piece of fewer than eight bytes. Adding the count below tells it from
    // the same bytes followed by real zeros: 3 bytes add 3, 8 bytes add 8.
    std::uint64_t word = 0;
    std::memcpy(&word, bytes.data(), count);
    // The multiplication carries bits only upwards, so the rotation first brings high ones down.
    sum_ = (std::rotl(sum_, 29) ^ word) * kSpread + count;
    bytes = bytes.subspan(count);
  }
}

}  // namespace engine
