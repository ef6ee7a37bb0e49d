#pragma once

#include <vector>

#include "game/squad/overview/PlayerHolderElement.h"

namespace vexa {

/// A row of the skills tab.
class PlayerOverviewPlayerHolderSkillElement : public PlayerHolderElement {
  COMPONENT(PlayerOverviewPlayerHolderSkillElement)

 public:
  void Init(const Player& player, int position);

 private:
  /// Both by skill index, from 1.
  std::vector<Needed<Label>> skillValueTxts, skillUpTxts;
  Needed<Label> totalTrainingDone;
};

}  // namespace vexa
