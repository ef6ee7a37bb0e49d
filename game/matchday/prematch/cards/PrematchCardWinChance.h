#pragma once

#include <vector>

#include "game/matchday/prematch/PrematchComparison.h"

namespace engine {
class Label;
}  // namespace engine

namespace vexa {

/// Both teams' chances on the first map. Equal or missing ones read 50.
class PrematchCardWinChance : public PrematchComparison {
  COMPONENT(PrematchCardWinChance)

 public:
  void Init(const std::vector<int>& winChancesLeft, const std::vector<int>& winChancesRight);
  void ShowWinChanceSequence() { Reveal(); }
  void BarAndCountUpSequence() override;
  void PrepareToRedoSequence() override;

 private:
  /// The bar's width at 100%.
  float barMaxXSize = 240;
  Needed<Label> winChanceLabel;
  Needed<Object> equalVisual;
};

}  // namespace vexa
