#include "game/viewer/feed/KillFeedCardHolder.h"

#include "engine/motion/Animator.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"

namespace vexa {

DESCRIBE_COMPONENT(KillFeedCardHolder, Component, animator, leftCard, rightCard)

namespace {

void ShowCard(TacticsCardsInventoryCollumnView& view, const TacticCard* card, int index) {
  if (card) return view.SetData({*card, index});
  view.GetObject().Parent()->SetActive(false);
}

}  // namespace

void KillFeedCardHolder::Init(const TacticCard* leftData, const TacticCard* rightData) {
  ShowCard(*leftCard, leftData, 0);
  ShowCard(*rightCard, rightData, 1);
  animator->SetTrigger("reveal");
}

}  // namespace vexa
