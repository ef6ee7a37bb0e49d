/*
 * Holds one material and copies it only when its holder wants its own or an owning slot is copied.
 */
#include "engine/draw/MaterialSlot.h"

#include <stdexcept>

#include "engine/draw/Material.h"

namespace engine {

MaterialSlot::MaterialSlot(const MaterialSlot& other) : material_(other.material_) {
  // isOwned_ is still false here; were it copied too, Own would return the other slot's material.
  if (other.isOwned_) Own();
}

const Ref<Material>& MaterialSlot::Own() {
  if (isOwned_ || !material_) return material_;
  isOwned_ = true;
  return material_ = material_->Copy();
}

void ParseValue(std::string_view text, MaterialSlot& slot) {
  slot = MaterialSlot(text.empty() ? nullptr : Material::Load(text));
  if (!text.empty() && !slot.Shared()) throw std::runtime_error("there is no material \"" + std::string(text) + '"');
}

}  // namespace engine
