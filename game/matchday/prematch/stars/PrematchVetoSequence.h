#pragma once

#include <vector>

#include "game/matchday/Veto.h"
#include "game/matchday/prematch/PrematchPart.h"
#include "game/matchday/prematch/stars/PrematchVetoSequenceElement.h"

namespace engine {
class CanvasGroup;
}  // namespace engine

namespace vexa {

/// The seven maps of the pool: first the bans, then the picks.
class PrematchVetoSequence : public PrematchPart {
  COMPONENT(PrematchVetoSequence)

 public:
  void Init(std::vector<Veto> vetoList, std::int64_t leftTeamID) { Run(LoadVisuals(std::move(vetoList), leftTeamID)); }
  void DoVetoSequence();
  void FadeOutSequence() { Fade(fadeCanvasGroup, 0); }

 private:
  Task LoadVisuals(std::vector<Veto> vetoList, std::int64_t leftTeamID);

  Needed<CanvasGroup> fadeCanvasGroup;
  std::vector<Needed<PrematchVetoSequenceElement>> elements;
};

}  // namespace vexa
