#include "game/matchday/prematch/stars/PrematchVetoSequence.h"

#include "engine/core/Random.h"
#include "engine/ui/CanvasGroup.h"
#include "game/app/DataManager.h"
#include "game/character/lists/Range.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchVetoSequence, PrematchPart, fadeCanvasGroup, elements)

Task PrematchVetoSequence::LoadVisuals(std::vector<Veto> vetoList, std::int64_t leftTeamID) {
  fadeCanvasGroup->SetAlpha(0);
  co_await EndOfFrame();
  // Maps without a veto go to either side in turn, for one player always to the same.
  int side = Random(DataManager::Instance().GetUser().id).Range(0, 2);
  co_await EndOfFrame();
  for (const auto& element : elements) {
    const Veto* deciding = nullptr;
    for (const Veto& veto : vetoList)
      if (veto.map() == element->identifier) deciding = &veto;
    element->Init(deciding, deciding ? deciding->teamID() == leftTeamID : side);
    side = 1 - side;
  }
}

void PrematchVetoSequence::DoVetoSequence() {
  Fade(fadeCanvasGroup, 1);
  Later(0.75f, [this] {
    for (const auto& element : elements) element->DoVetoElementSequence();
  });
}

}  // namespace vexa
