// What `./play --show` puts into the presentation and the post-match page.

#include "engine/core/Json.h"
#include "game/app/Preview.h"
#include "game/economy/ExampleData.h"
#include "game/economy/TacticCard.h"
#include "game/matchday/PreMatchDAO.h"
#include "game/matchday/prematch/PrematchController.h"
#include "game/ui/framework/PageOptions.h"

namespace vexa {

namespace {

/// Asks for the "data" of a new ladder match, which `path` either presents or plays.
Task AskForLadderMatch(Preview& preview, std::string path, SharedJson& data) {
  SharedJson created;
  co_await AskForExample(preview, "ladder/create-match", {}, created);
  co_await AskForExample(preview, path, {{"match_id", TextOf(Member(*created, "match_id"))}}, data);
}

template <bool withSpareCards>
Task ShowPresentation(Preview& preview) {
  SharedJson data;
  co_await AskForLadderMatch(preview, "match/get-info", data);
  PreMatchDAO match(Read<PreMatchDTO>(*data, "prematch"));
  if (withSpareCards) {
    const std::vector<TacticCard> spares = match.team2.cards;
    match.team1.cards.insert(match.team1.cards.end(), spares.begin(), spares.end());
  }
  preview.Show([match](Object& shown) { shown.Get<PrematchController>()->Init(match, false, {}, {}); });
}

Task ShowLadderResult(Preview& preview) {
  SharedJson data;
  co_await AskForLadderMatch(preview, "match/play", data);
  preview.Show(PageOptions().Add("data", data));
}

/// Of the played matches at home, the one whose first map was the longest.
Task ShowLongestResult(Preview& preview) {
  SharedJson home, longest;
  size_t mostRounds = 0;
  co_await AskForExample(preview, "team/get-home", {}, home);
  for (const Json& fixture : Elements(Member(*home, "matches"))) {
    SharedJson data;
    co_await AskForExample(preview, "match/get-info", {{"match_id", TextOf(Member(fixture, "id"))}}, data);
    if (IsNull(Member(*data, "match"))) continue;
    const size_t rounds = Elements(Member(Elements(Member(Member(*data, "match"), "maps")).at(0), "rounds")).size();
    if (rounds <= mostRounds) continue;
    mostRounds = rounds;
    longest = data;
  }
  preview.Show(PageOptions().Add("data", longest));
}

const Preview::Example examples[] = {
    {"Matchday/Prematch", ShowPresentation<false>},
    {"Matchday/Prematch#crossed", ShowPresentation<true>},
    {"Pages/PostMatchPage", ShowLadderResult},
    {"Pages/PostMatchPage#longest", ShowLongestResult},
};

}  // namespace

}  // namespace vexa
