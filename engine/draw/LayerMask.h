#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace engine {

/// A choice among the layers 0 to 31.
struct LayerMask {
  std::uint32_t bits = 0;

  static constexpr LayerMask All() { return {~0u}; }
  static constexpr LayerMask Of(std::initializer_list<int> layers) {
    LayerMask mask;
    for (const int layer : layers) mask.bits |= 1u << layer;
    return mask;
  }

  constexpr bool Has(int layer) const { return bits >> layer & 1; }
  bool operator==(const LayerMask&) const = default;
};

/// "all", "none", or the layers' numbers apart by spaces.
void ParseValue(std::string_view text, LayerMask& mask);

}  // namespace engine
