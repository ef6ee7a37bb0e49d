#pragma once

#include <vector>

#include "game/app/Singleton.h"
#include "game/tutorial/FreeFlowEntry.h"

namespace vexa {

/// The hints that come up while the player moves freely, as far as navigation must know them. The game has none yet.
class FreeTutorialManager : public Singleton<FreeTutorialManager> {
  COMPONENT(FreeTutorialManager)

 public:
  /// Hints run once the forced tutorial is over.
  bool AreHintsActive() const;
  /// Shows the first hint that comes up with the current page and hasn't been shown.
  void ShowFirstOnPageLoad();
  /// The pages with a hint whose alert is due, each once.
  std::vector<PageState> GetFreeFlowAlerts() const;

  std::vector<FreeFlowEntry> FreeFlowTutorials;
  /// For whoever puts the hint on the screen.
  Event<FreeFlowEntry> OnEntryShown;
};

}  // namespace vexa
