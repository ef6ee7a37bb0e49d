#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Animator;
}

namespace vexa {

class TacticCard;
class TacticsCardsInventoryCollumnView;

/// The feed's row in which both teams' tactic cards are turned over.
class KillFeedCardHolder : public Component {
  COMPONENT(KillFeedCardHolder)

 public:
  /// A side without a card stays empty.
  void Init(const TacticCard* leftData, const TacticCard* rightData);

 private:
  Needed<Animator> animator;
  /// Each shares a parent with its back.
  Needed<TacticsCardsInventoryCollumnView> leftCard, rightCard;
};

}  // namespace vexa
