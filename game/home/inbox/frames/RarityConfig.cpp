#include "game/home/inbox/frames/RarityConfig.h"

#include <algorithm>

#include "engine/assets/Styles.h"
#include "engine/core/Text.h"

namespace vexa {

namespace {

struct Look {
  std::string_view icon, color, chest;
};

constexpr Look kLooks[] = {
    {"common", "rarity-common", "Crates/crate_standard_common"},
    {"uncommon", "rarity-uncommon", "Crates/crate_standard_uncommon"},
    {"rare", "rarity-rare", "Crates/crate_standard_rare"},
    {"super-rare", "rarity-exceptional", "Crates/crate_standard_exceptional"},
    {"epic", "rarity-epic", "Rarities/crate-epic"},
    {"legendary", "rarity-legendary", "Crates/crate_standard_legendary"},
    {"mythical", "rarity-mythical", "Rarities/crate-mythical"},
};

const Look& LookOf(RarityConfig::Rarity rarity) {
  const auto index = static_cast<size_t>(rarity);
  return kLooks[index < std::size(kLooks) ? index : 0];
}

}  // namespace

RarityConfig::Rarity RarityConfig::GetRarityType(int rarityInt) {
  return static_cast<Rarity>(std::clamp(rarityInt, 0, static_cast<int>(Rarity::MYTHICAL)));
}

Ref<Sprite> RarityConfig::GetIcon(Rarity rarity) { return Sprite::Load(Format("Rarities/{0}", LookOf(rarity).icon)); }

Ref<Sprite> RarityConfig::GetIconFramed(Rarity rarity) {
  return Sprite::Load(Format("Rarities/{0}-framed", LookOf(rarity).icon));
}

Color RarityConfig::GetFontMaterial(Rarity rarity) { return Styles::Color(LookOf(rarity).color); }

Ref<Sprite> RarityConfig::GetChest(Rarity rarity, bool empty) {
  return Sprite::Load(empty ? "Rarities/crate-empty" : LookOf(rarity).chest);
}

}  // namespace vexa
