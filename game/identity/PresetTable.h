#pragma once

#include <vector>

#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "engine/core/Random.h"
#include "game/Engine.h"

namespace vexa {

/// Designs that are known to look good: the list in the asset `<path>.json`.
template <class Preset>
class PresetTable : public Resource {
 public:
  using PresetContainer = Preset;

  static Ref<PresetTable> Load(std::string_view path) {
    return Assets::Cached<PresetTable>(path, [&]() -> Ref<PresetTable> {
      const std::optional<std::string> text = Assets::Read(std::string(path) + ".json");
      return text ? Make<PresetTable>(FromJsonText<std::vector<Preset>>(*text)) : nullptr;
    });
  }

  explicit PresetTable(std::vector<Preset> presets) : Presets(std::move(presets)) {}

  /// With one draw of the shared generator.
  const Preset& PickRandom() const { return Presets.at(Random::Shared().Range(0, static_cast<int>(Presets.size()))); }

  const std::vector<Preset> Presets;
};

}  // namespace vexa
