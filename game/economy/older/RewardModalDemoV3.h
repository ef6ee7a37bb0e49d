#pragma once

#include "game/economy/older/RewardModalDemoV2.h"

namespace vexa {

/// The third prototype of the chest: it stays open, and the token's show grows with the rarity.
class RewardModalDemoV3 : public RewardModalDemoV2 {
  COMPONENT(RewardModalDemoV3)

 private:
  bool FadesIn() const override { return true; }
  Task Reveal() override;

  Task ShowTokenOf(int rarity);

  Needed<AnimationClip> tokenSpawnAnim_Common, tokenSpawnAnim_Rare, tokenSpawnAnim_Epic;
  Needed<Object> tokenExplosionObject_Common;
};

}  // namespace vexa
