/*
 * Loads both rankings when the page is enabled and hands them to its two lists. `Enable` raises
 * the loading overlay and sends the request through `GetRankingData`; `OnSuccess` cuts the reply
 * into a top and a bottom run for each list, then takes the overlay down.
 */
#include "game/ladder/rankings/LadderRankings_Page.h"

#include "game/ladder/rankings/LadderRankingList.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderRankings_Page, GamePage, rankingList_World, rankingList_National)

namespace {

// Keeps the order of the reply, which becomes the order of the rows.
std::vector<LadderRanking> RunOf(const Json& data, std::string_view key) {
  std::vector<LadderRanking> entries;
  WithElements(data, key, [&](const Json& entry) { entries.push_back(LadderRanking::LadderRankingFromToken(entry)); });
  return entries;
}

}  // namespace

void LadderRankings_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  rankingList_World->heading->SetText(LocalizeHelper::Get("Game/World Rankings"));
  rankingList_National->heading->SetText(LocalizeHelper::Get("Game/National Rankings"));
  GetRankingData();
}

void LadderRankings_Page::GetRankingData() {
  APICallManager::Instance()->Post("ladder/get-rank", {this, &LadderRankings_Page::OnSuccess});
}

void LadderRankings_Page::OnSuccess(const Json& results) {
  const Json& data = RequiredMember(results, "data");
  ReadInto(country, data, "country");
  // The member pointer lets one list class number its rows by `countryRank` here and by
  // `globalRank` below.
  rankingList_National->Show(RunOf(data, "country_top"), RunOf(data, "country_bottom"), &LadderRanking::countryRank);
  rankingList_World->Show(RunOf(data, "global_top"), RunOf(data, "global_bottom"), &LadderRanking::globalRank);
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa
