#include "game/app/PreviewReply.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/net/APICallManager.h"
#include "game/squad/Team.h"
#include "game/tournaments/TournamentPayload.h"
#include "game/tournaments/older/MajorStatusPanel.h"
#include "game/tournaments/older/MatchTile.h"

namespace vexa {
namespace {

/// Opens a page with the server's reply, as its redirect would. The setting sample-scene decides what that holds.
Task OpenWithReply(Preview& preview, std::string path, WebFields fields, PageOptions options) {
  APICallManager::Instance()->Post(std::move(fields), std::move(path), [options](const Json& reply) mutable {
    options.SetData(Share(Member(reply, "data")));
  });
  co_await Until([options] { return options.Data() != nullptr; });
  preview.Show(options);
}

Task OpenStage(Preview& preview, const char* stage, const char* state = "OnGoing") {
  return OpenWithReply(
      preview, "major/get-stage", {{"stage", stage}},
      PageOptions().Add("tournamentStageState", state).Add("current_stage", true).Add("currentRoundStatus", "Active"));
}

Task OpenBrand(Preview& preview) { return OpenWithReply(preview, "aux/get-status", {}, {}); }

void FillStatusPanel(Object& panel, const Json& data) {
  const Json& team = Member(data, "team");
  panel.Get<MajorStatusPanel>()->Init(ReadMatches(team, {}), Read<MajorStatusData>(team), std::nullopt);
}

/// An unwatched result hides every other look of the panel.
void FillWatchedStatusPanel(Object& panel, const Json& data) {
  const Json& team = Member(data, "team");
  std::vector<Fixture> matches = ReadMatches(team, {});
  for (const Fixture& match : matches) PlayerPrefsManager::SetMatchIsWatched(match.id);
  panel.Get<MajorStatusPanel>()->Init(std::move(matches), Read<MajorStatusData>(team), std::nullopt);
}

void FillEntryCard(Object& panel, const Json& data) {
  panel.Get<MajorStatusPanel>()->Init({}, {}, Read<AuxStatusData>(Member(data, "aux")));
}

void FillMatchTile(Object& tile, const Json& data) {
  const Fixture match = ReadMatches(Member(data, "aux"), {}).at(0);
  const MatchScore score = MatchScore::Of(match).value_or(MatchScore());
  tile.Get<MatchTile>()->SetData(match.team2.get(), Fixture::GetTileStateFromStatus(match.status), score.first,
                                 score.second);
}

PageOptions Won(const char* tournament) { return PageOptions().Add("tournament_name", tournament); }

const Preview::Example examples[] = {
    {"Pages/Tournaments/VornixStage_Page#major", [] { return Won("major"); }},
    {"Pages/Tournaments/VornixStage_Page#ladder", [] { return Won("ladder"); }},
    {"Pages/Tournaments/VornixStage_Page#vuverozivar", [] { return Won("vuverozivar"); }},
    {"Pages/Tournaments/VornixStage_Page#doz", [] { return Won("doz"); }},
    {"Pages/Tournaments/VornixStage_Page#zavez", [] { return Won("zavez"); }},
    {"Pages/Tournaments/VornixStage_Page#vureduruv", [] { return Won("vureduruv"); }},
    {"Pages/Tournaments/TournamentsRedirect_Page", [] { return PageOptions().Add("stage", "legends"); }},
    {"Pages/Tournaments/TournamentDefault_Page", [](Preview& preview) { return OpenStage(preview, "minor_groups"); }},
    {"Pages/Tournaments/MajorOpenQualifier_Page", [](Preview& preview) { return OpenStage(preview, "open_qual"); }},
    {"Pages/Tournaments/MajorOpenQualifier_Page#not-started",
     [](Preview& preview) { return OpenStage(preview, "open_qual", "NotStarted"); }},
    {"Pages/Tournaments/Major64TMinorGroups_Page", [](Preview& preview) { return OpenStage(preview, "minor_groups"); }},
    {"Pages/Tournaments/MajorRegionalPlayoffs_Page",
     [](Preview& preview) { return OpenStage(preview, "minor_playoff"); }},
    {"Pages/Tournaments/Major16TeamSwiss_Page", [](Preview& preview) { return OpenStage(preview, "legends"); }},
    {"Pages/Tournaments/Major8TeamPlayoffs_Page", [](Preview& preview) { return OpenStage(preview, "champions"); }},
    {"Pages/Tournaments/older/MajorMinorGroups_Page",
     [](Preview& preview) { return OpenStage(preview, "minor_groups"); }},
    {"Pages/Tournaments/older/MajorMinor32TPlayoffs_Page",
     [](Preview& preview) { return OpenStage(preview, "minor_playoff"); }},
    {"Pages/Tournaments/ZAVEZ_Tournament_Page", OpenBrand},
    {"Pages/Tournaments/DOZ_Tournament_Page", OpenBrand},
    {"Pages/Tournaments/VUREDURUV_Tournament_Page", OpenBrand},
    {"Pages/Tournaments/VuverOzivar_Tournament_Page", OpenBrand},
    {"Controls/Tournaments/older/MajorStatusPanel",
     [](Preview& preview) { return ShowWithReply(preview, "major/get-status", FillStatusPanel); }},
    {"Controls/Tournaments/older/MajorStatusPanel#watched",
     [](Preview& preview) { return ShowWithReply(preview, "major/get-status", FillWatchedStatusPanel); }},
    {"Controls/Tournaments/older/MajorStatusPanel#entry",
     [](Preview& preview) { return ShowWithReply(preview, "major/get-status", FillEntryCard); }},
    {"Controls/Tournaments/older/MatchTile",
     [](Preview& preview) { return ShowWithReply(preview, "major/get-status", FillMatchTile); }},
};

}  // namespace
}  // namespace vexa
