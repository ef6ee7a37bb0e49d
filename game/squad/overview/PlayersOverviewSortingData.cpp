#include "game/squad/overview/PlayersOverviewSortingData.h"

#include "engine/core/App.h"

namespace vexa {

PlayersOverviewSortingData& PlayersOverviewSortingData::Instance() { return PerApp<PlayersOverviewSortingData>(); }

void PlayersOverviewSortingData::HeaderClicked(int headerIndex) {
  IsDescending = headerIndex == currentHighlightedHeaderIndex && !IsDescending;
  currentHighlightedHeaderIndex = headerIndex;
  OnSortingDataUpdated.Raise(IsDescending, currentHighlightedHeaderIndex);
}

}  // namespace vexa
