#pragma once

#include "engine/core/Event.h"
#include "game/Engine.h"

namespace vexa {

ENUM(PlayersOverviewSortingTypes, ByControl, ByReflexes, ByCrosshairPosition, ByCommunication, ByMorale, ByCalling,
     ByMovement, ByGameSense, ByGrenades, ByChannelMeta, ByCharisma, ByEnthusiasm, BySkillsTrainingIntensity,
     ByRiflerValue, BySniperValue, ByLeaderValue, BySupportValue, ByStreamerValue, ByRolesTrainingIntensity, TotalValue,
     Percentile, TotalEquipped);

/// Which column the overview's tabs were last sorted by. It outlives the page.
struct PlayersOverviewSortingData {
  static PlayersOverviewSortingData& Instance();

  /// A column sorts upwards at first, and each further click turns it round.
  void HeaderClicked(int headerIndex);

  bool IsDescending = false;
  int currentHighlightedHeaderIndex = -1;
  /// With those two, after each click.
  Event<bool, int> OnSortingDataUpdated;
};

}  // namespace vexa
