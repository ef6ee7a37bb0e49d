/*
 * Joins two star players, the veto and the map into one slide. LoadSlide sets up the veto and the
 * map itself, and leaves the stars to a task beside it.
 */
#pragma once

#include <vector>

#include "game/matchday/Veto.h"
#include "game/matchday/prematch/PrematchPart.h"
#include "game/matchday/prematch/PrematchSlide.h"
#include "game/matchday/prematch/stars/PrematchMapHolder.h"
#include "game/matchday/prematch/stars/PrematchStarPlayerInfo.h"
#include "game/matchday/prematch/stars/PrematchVetoSequence.h"

namespace vexa {

/// The two stars, the veto, and the first map.
class PrematchSlide1 : public PrematchSlide {
  COMPONENT(PrematchSlide1)

 public:
  void ShowSlideSequence(Callback<> SequenceDoneCallback) override;

 private:
  Task LoadSlide() override;
  std::vector<Ref<PrematchPart>> Parts() const override {
    return {vetoSequence, leftStarPlayerInfo, rightStarPlayerInfo};
  }
  // Sets doneLoadingPlayers once the shirts of all characters shown are ready.
  Task SetupStarPlayers();
  // Returns a list of its own, so the match's vetoes stay unchanged.
  std::vector<Veto> Vetoes() const;

  Needed<PrematchStarPlayerInfo> leftStarPlayerInfo, rightStarPlayerInfo;
  Needed<PrematchVetoSequence> vetoSequence;
  Needed<PrematchMapHolder> mapHolder;
};

}  // namespace vexa
