#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

struct TournamentOverviewReply;

/// The bar through the major's six stages, with a button into each.
class MajorProgressView : public Component {
  COMPONENT(MajorProgressView)

 public:
  void Show(const TournamentOverviewReply& overview);
  void LockButtons();

 private:
  void SetupLabels(const TournamentOverviewReply& overview);
  void SetupRegionLabels(std::string_view teamRegion);
  void SetupButtons(const TournamentOverviewReply& overview);
  void SetupProgressBar(int majorStage);

  Needed<Object> barFill, forkFill, forkTopFill;
  /// By stage.
  std::vector<Needed<Image>> notches;
  std::vector<Needed<MainButton>> stageButtons;
  std::vector<Needed<Label>> stageNames, stageCounts;
  /// Of the three other regions, from the top.
  std::vector<Needed<Label>> regionNames, regionCounts;
};

}  // namespace vexa
