/*
 * Fills a fixed set of rows with the top entries, then the bottom ones, and puts the splitter
 * between them.
 */
#include "game/ladder/rankings/LadderRankingList.h"

#include "engine/ui/LayoutController.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderRankingList, Component, heading, scroller, rankingPlacementElements, splitter)

void LadderRankingList::Show(std::vector<LadderRanking> top, const std::vector<LadderRanking>& bottom,
                             int LadderRanking::* rank) {
  splitter->SetActive(!bottom.empty());
  // Needs the size of `top` before it is moved from below. With 3 top entries, index 3 leaves
  // three siblings ahead of the splitter.
  splitter->SetSiblingIndex(static_cast<int>(top.size()));

  std::vector<LadderRanking> entries = std::move(top);
  entries.insert(entries.end(), bottom.begin(), bottom.end());
  // Entries beyond the last row are dropped, and rows beyond the last entry hidden.
  for (std::size_t row = 0; row < rankingPlacementElements.size(); ++row) {
    if (row < entries.size())
      rankingPlacementElements[row]->SetData(entries[row], entries[row].*rank);
    else
      rankingPlacementElements[row]->Hide();
  }
  Layout::Invalidate(GetObject());
}

// Swaps the viewport's height for the content's wish: 500 in all, with a viewport of 400 and
// content of 250, gives 350.
float LadderRankingList::PreferredHeight() {
  const float aroundRows = GetObject().Height() - scroller->Viewport()->Height();
  return aroundRows + SizeWish::Of(*scroller->Content(), Vertical).preferred;
}

}  // namespace vexa
