// What the ladder's elements and the ranking demos are filled with when they are shown alone.

#include "game/app/PreviewReply.h"
#include "game/ladder/LadderDAO.h"
#include "game/ladder/older/demos/RankingTableScrollerController.h"
#include "game/ladder/page/LadderMatchElementV2.h"
#include "game/ladder/page/LadderProgressElementV2.h"
#include "game/ladder/rankings/RankingPlacementElement.h"

namespace vexa {

namespace {

// Shows the current tier's rewards only. The older progress element derives from
// `LadderProgressElementV2`, so the same lookup serves both.
void FillProgress(Object& element, const Json& data) {
  const LadderDAO ladder(Read<LadderDTO>(data));
  std::vector<LadderSlot> slots;
  for (const LadderRewardDAO& reward : ladder.rewards) slots.push_back(LadderRewardElementV2::SlotOf(reward));
  element.Get<LadderProgressElementV2>()->Init(ladder.rating, slots);
}

void FillMatch(Object& row, const Json& data) {
  // Takes the first match alone; `at` throws for a reply without matches. The reply also needs its
  // rating and season, or `LadderDAO` throws before that.
  row.Get<LadderMatchElementV2>()->Init(LadderDAO(Read<LadderDTO>(data)).matches.at(0).ToFixture());
}

/// Every row, hidden or not, gets one of the world's best; a long list has them over and over.
void FillRankings(Object& holder, const Json& data) {
  const auto entries = Elements(Member(data, "global_top"));
  int place = 0;
  for (const Ref<RankingPlacementElement>& row : holder.GetAllBelow<RankingPlacementElement>(Inactive::Include)) {
    // `place` is still the zero-based row here and is raised just below, so rows are numbered from
    // 1. With 3 entries the fourth row has `place` 3, takes entry 3 % 3 = 0 and is shown as number
    // 4.
    const LadderRanking entry = LadderRanking::LadderRankingFromToken(entries.at(place % entries.size()));
    row->SetData(entry, ++place);
  }
}

void FillSlot(Object& slot) {
  // `claimed` keeps its default of false, so the slot shows a reward that is ready to be taken.
  slot.Get<LadderRewardElementV2>()->SetData({.kind = LadderSlot::Kind::Cash, .amount = 2500, .claimable = true});
}

// Default entries will do, because the controller gives the list only a row count and a height,
// and no views.
void FillTable(Object& slide) { slide.GetBelow<RankingTableScrollerController>()->listData.resize(20); }

// These wrappers bind a request path to the function that fills the element from its reply.
// `FillSlot` and `FillTable` need no reply and stand in the table themselves.
Task ShowProgress(Preview& preview) { return ShowWithReply(preview, "ladder/get-ladder", FillProgress); }
Task ShowMatch(Preview& preview) { return ShowWithReply(preview, "ladder/get-ladder", FillMatch); }
Task ShowRankings(Preview& preview) { return ShowWithReply(preview, "ladder/get-rank", FillRankings); }

// Pairs a template's path with what fills it. Older elements share a filler with the newer ones,
// as their classes derive from the V2 classes.
const Preview::Example examples[] = {
    {"Controls/Ladder/LadderProgressElementV2", ShowProgress},
    {"Controls/Ladder/LadderRewardElementV2", FillSlot},
    {"Controls/Ladder/LadderRankingList", ShowRankings},
    {"Controls/Ladder/older/LadderProgressElement", ShowProgress},
    {"Controls/Ladder/older/LadderRewardElement", FillSlot},
    {"Rows/ladder/LadderMatchElementV2", ShowMatch},
    {"Rows/ladder/RankingPlacementElement", ShowRankings},
    {"Rows/ladder/older/LadderMatchElement", ShowMatch},
    {"Samples/older/RankingsMenuDemo", ShowRankings},
    {"Samples/older/RankingsMenuDemo2", ShowRankings},
    {"Samples/older/RankingsMenuDemo3", ShowRankings},
    {"Samples/older/RankingTable_Slide", FillTable},
};

}  // namespace

}  // namespace vexa
