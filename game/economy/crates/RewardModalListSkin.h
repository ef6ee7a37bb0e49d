#pragma once

#include "game/economy/crates/RewardReveal.h"

namespace vexa {

class SkinTransition;
class WeaponTile;

/// A skin in the crate dialog's row: the bare weapon spins up, its paint burns through, and its tile takes over.
class RewardModalListSkin : public RewardReveal {
  COMPONENT(RewardModalListSkin)

 public:
  void Init(const RewardDAO& reward) override;
  /// The weapon in its full paint.
  void ShowInstantly();
  bool IsLoaded() const override;

  Needed<WeaponTile> weaponTile;

 private:
  void ShowTransition() override;

  Needed<SkinTransition> skinModel;
};

}  // namespace vexa
