#pragma once

#include <vector>

#include "game/app/Singleton.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

/// The hints that come up while the player moves freely, as far as navigation must know them. The game has none yet.
class FreeTutorialManager : public Singleton<FreeTutorialManager> {
  COMPONENT(FreeTutorialManager)

 public:
  /// Whether hints are running.
  bool AreHintsActive() const { return OnPageLoad.Count() > 0; }
  /// Told a frame after a page was created.
  void ShowFirstOnPageLoad() { OnPageLoad.Raise(); }
  /// The pages on which a hint waits, each once.
  std::vector<PageState> GetFreeFlowAlerts() const { return {}; }

  /// For hints that come up with a page.
  Event<> OnPageLoad;
};

}  // namespace vexa
