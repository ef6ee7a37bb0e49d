#pragma once

#include "game/economy/crates/RewardModalListElementV2.h"

namespace engine {
class Label;
}

namespace vexa {

class TacticsCardsInventoryCollumnView;

/// A tactic card with its amount, for screens that show it at once. It never finishes a show or a fall, so the crate
/// dialog can't use it.
class RewardModalListTacticCard2DOnly : public RewardModalListElementV2 {
  COMPONENT(RewardModalListTacticCard2DOnly)

 public:
  void Init(const RewardDAO& reward) override;

  Needed<TacticsCardsInventoryCollumnView> tacticCardVisuals;

 private:
  Needed<Label> amountTxt;
};

}  // namespace vexa
