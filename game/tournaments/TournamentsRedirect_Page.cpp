#include "engine/core/Json.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/net/APICallManager.h"
#include "game/net/KeyTable.h"
#include "game/tournaments/TournamentPage.h"
#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/overview/TournamentOverviewReply.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

/// Shows nothing: it asks for a stage of the major, and opens the page of that stage's format in its own place.
class TournamentsRedirect_Page : public GamePage {
  COMPONENT(TournamentsRedirect_Page)

 private:
  void Enable() override;
  void OnMajor(const Json& reply);
  void AskForStage();
  void OnStage(const Json& reply);

  PageOptions options;
};

DESCRIBE_COMPONENT(TournamentsRedirect_Page, GamePage)

namespace {

TournamentDestination DestinationFor(std::string_view stage, std::string_view status) {
  using enum PageState;
  constexpr TournamentDestination kDefault = {TOURNAMENTS_DEFAULT, [](const Json& data) { MajorStageData{data}; }};
  constexpr TournamentDestination kQualifier = {TOURNAMENTS_MLOCQSE,
                                                [](const Json& data) { MajorOpenQualifier{data}; }};
  constexpr TournamentDestination kSwiss = {TOURNAMENTS_M16TS, [](const Json& data) { Major16TeamSwiss(data, false); }};
  constexpr KeyRow<TournamentDestination> kStages[] = {
      {"open_qual", kQualifier},
      {"closed_qual", kQualifier},
      {"pre_minor", kQualifier},
      {"minor_groups", {TOURNAMENTS_MINORGS, [](const Json& data) { Major64TMinorGroupsData(data, false); }}},
      {"challengers", kSwiss},
      {"legends", kSwiss},
      {"champions", {TOURNAMENTS_MAJOR8TPO, [](const Json& data) { Major8TeamPlayoffs{data}; }}},
      {"minor_playoff", {TOURNAMENTS_MAJORMINOR32TPO, [](const Json& data) { MajorRegionalPlayoffs{data}; }}}};
  const bool hasStagePage = status == "active" || status == "eliminated" || status == "none";
  return hasStagePage ? MeaningOf(kStages, stage, kDefault) : kDefault;
}

}  // namespace

void TournamentsRedirect_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  options = PageManager::Instance()->GetPageOptions();
  // Opened once more, they tell where the major stood the last time.
  if (options.Has("was_opened"))
    return APICallManager::Instance()->Post({{"seen_match", PlayerPrefsManager::LastSeenMatch()}}, "major/get-status",
                                            {this, &TournamentsRedirect_Page::OnMajor});
  options.Add("was_opened", true);
  AskForStage();
}

void TournamentsRedirect_Page::OnMajor(const Json& reply) {
  const TournamentOverviewReply major(RequiredMember(reply, "data"));
  options = major.StageOptions(options.GetString("stage"));
  AskForStage();
}

void TournamentsRedirect_Page::AskForStage() {
  APICallManager::Instance()->Post({{"stage", options.GetString("stage")}}, "major/get-stage",
                                   {this, &TournamentsRedirect_Page::OnStage});
}

void TournamentsRedirect_Page::OnStage(const Json& reply) {
  const Json& data = RequiredMember(reply, "data");
  const auto stage = Read<std::string>(RequiredMember(data, "stage"));
  const std::string status = Read<std::optional<std::string>>(data, "status").value_or("none");

  const TournamentDestination destination = DestinationFor(stage, status);
  destination.read(data);

  PageOptions handed = PageOptions()
                           .SetData(Share(data))
                           .Add("tournamentStageState", options.GetString("tournamentStageState"))
                           .Add("current_stage", options.GetBool("current_stage"))
                           .Add("previouslyEliminated", options.GetBool("previouslyEliminated"))
                           .Add("nextMajorStartsIn", options.GetLong("nextMajorStartsIn"));
  if (options.GetBool("current_stage")) handed.Add("currentRoundStatus", options.GetString("currentRoundStatus"));
  if (options.GetBool("not_qualified")) handed.Add("not_qualified", true);
  PageManager::HideLoadingOverlay();
  PageManager::Instance()->ShowPage(destination.page, handed, false);
}

}  // namespace vexa
