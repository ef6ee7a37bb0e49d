#include "game/squad/overview/PlayerOverviewWeaponTile.h"

#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerOverviewWeaponTile, WeaponTile, wearAndTearNameLabel)

void PlayerOverviewWeaponTile::SetData(const SkinventoryCollumnData& data, Ref<GamePage>, Ref<Texture>) {
  hideName = false;
  WeaponTile::SetData(data);
  const Skin& skin = data.skinData;
  if (valueLabel) valueLabel->SetText(LocalizeHelper::Get("Game/Value") + " " + ValueText(skin));
  if (wearAndTearNameLabel) wearAndTearNameLabel->SetText(LocalizeHelper::GetWearAndTearName(skin.wearQualityInt()));
}

}  // namespace vexa
