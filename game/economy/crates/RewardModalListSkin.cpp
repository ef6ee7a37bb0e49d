#include "game/economy/crates/RewardModalListSkin.h"

#include "engine/ui/RawImage.h"
#include "game/skins/models/SkinTransition.h"
#include "game/skins/tiles/WeaponTile.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModalListSkin, RewardReveal, weaponTile, skinModel)

constexpr float kTransitionSeconds = 0.5f;

void RewardModalListSkin::Init(const RewardDAO& reward) {
  RewardReveal::Init(reward);
  const Skin& skin = reward.skin.value();
  weaponTile->SetData({skin});
  Prepare(skin.rarity());
  skinModel->Init(skin);
}

bool RewardModalListSkin::IsLoaded() const { return bool(weaponTile->skinIcon->GetTexture()); }

void RewardModalListSkin::ShowInstantly() { skinModel->SetTransition(1); }

void RewardModalListSkin::ShowTransition() {
  Tween::Value(this, 0.f, 1.f, kTransitionSeconds, {skinModel.Get(), &SkinTransition::SetTransition});
}

}  // namespace vexa
