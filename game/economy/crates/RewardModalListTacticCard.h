#pragma once

#include "game/economy/crates/RewardReveal.h"

namespace engine {
class Label;
class MeshRenderer;
class Texture;
}  // namespace engine

namespace vexa {

class TacticsCardsInventoryCollumnView;

/// A tactic card in the crate dialog's row: it spins up showing its back, and turns over.
class RewardModalListTacticCard : public RewardReveal {
  COMPONENT(RewardModalListTacticCard)

 public:
  void Init(const RewardDAO& reward) override;
  void ShowInstantly() { ShowModel(); }

  Needed<TacticsCardsInventoryCollumnView> tacticCardVisuals;

 private:
  Needed<Label> amountTxt;
  Needed<MeshRenderer> cardModel;
  /// By rarity.
  std::vector<Needed<Texture>> cardBacks;
};

}  // namespace vexa
