#include "game/matchday/prematch/stars/PrematchVetoSequence.h"

#include "engine/core/Random.h"
#include "engine/ui/CanvasGroup.h"
#include "game/app/DataManager.h"
#include "game/character/lists/Range.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchVetoSequence, PrematchPart, fadeCanvasGroup, elements)

Task PrematchVetoSequence::LoadVisuals(std::vector<Veto> vetoList) {
  fadeCanvasGroup->SetAlpha(0);
  co_await EndOfFrame();
  // Always the same for one player.
  int side = Random(DataManager::Instance().GetUser().id).Range(0, 2);
  co_await EndOfFrame();
  for (const auto& element : elements) {
    const Veto* deciding = nullptr;
    for (const Veto& veto : vetoList)
      if (veto.map() == element->identifier) deciding = &veto;
    element->Init(deciding, side);
    side = 1 - side;
  }
}

void PrematchVetoSequence::DoVetoSequence(bool userIsTeam2) {
  Fade(fadeCanvasGroup, 1);
  Later(0.75f, [this, userIsTeam2] {
    for (const auto& element : elements) element->DoVetoElementSequence(userIsTeam2);
  });
}

}  // namespace vexa
