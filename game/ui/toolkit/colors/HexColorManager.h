#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

struct HexColorEntry {
  std::string VaultKey;
  std::string VaultValue;
  /// Whether the alpha is `AlphaValue`, whatever the text says.
  bool NoneHexAlpha = false;
  float AlphaValue = 1;
};
DESCRIBE(HexColorEntry, VaultKey, VaultValue, NoneHexAlpha, AlphaValue)

/// A `ColorManager` for colours given as hexadecimal text.
class HexColorManager : public Component {
  COMPONENT(HexColorManager)

 public:
  std::vector<HexColorEntry> ColorBank;

 private:
  void Start() override;
};

}  // namespace vexa
