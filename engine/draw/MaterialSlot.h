#pragma once

#include <string_view>

#include "engine/core/Ref.h"

namespace engine {

class Material;

/// A place for a material that is shared with others until its holder asks for one of its own. A copy of the slot
/// shares what is shared and gets a copy of what is owned, so a cloned object never changes with its original.
class MaterialSlot {
 public:
  MaterialSlot() = default;
  explicit MaterialSlot(Ref<Material> shared) : material_(std::move(shared)) {}
  MaterialSlot(const MaterialSlot& other);
  MaterialSlot(MaterialSlot&&) noexcept = default;
  MaterialSlot& operator=(const MaterialSlot& other) { return *this = MaterialSlot(other); }
  MaterialSlot& operator=(MaterialSlot&&) noexcept = default;

  /// The material in use, whoever else uses it.
  const Ref<Material>& Shared() const { return material_; }
  /// Replaces a shared material with a copy, once. None for an empty slot.
  const Ref<Material>& Own();

 private:
  Ref<Material> material_;
  bool isOwned_ = false;
};

/// A material's path, or nothing for an empty slot.
void ParseValue(std::string_view text, MaterialSlot& slot);

}  // namespace engine
