#include "engine/core/Json.h"
#include "game/net/APICallManager.h"
#include "game/net/KeyTable.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

/// Shows nothing: it asks for a stage of the major, and opens the page of that stage's format in its own place.
class TournamentsRedirect_Page : public GamePage {
  COMPONENT(TournamentsRedirect_Page)

 private:
  void Enable() override;
  void OnStage(const Json& reply);

  PageOptions options;
};

DESCRIBE_COMPONENT(TournamentsRedirect_Page, GamePage)

namespace {

PageState PageFor(std::string_view stage, std::string_view status) {
  using enum PageState;
  constexpr KeyRow<PageState> kPages[] = {
      {"open_qual", TOURNAMENTS_MLOCQSE},   {"closed_qual", TOURNAMENTS_MLOCQSE},
      {"pre_minor", TOURNAMENTS_MLOCQSE},   {"minor_groups", TOURNAMENTS_MINORGS},
      {"challengers", TOURNAMENTS_M16TS},   {"legends", TOURNAMENTS_M16TS},
      {"champions", TOURNAMENTS_MAJOR8TPO}, {"minor_playoff", TOURNAMENTS_MAJORMINOR32TPO}};
  const bool hasStagePage = status == "active" || status == "eliminated" || status == "none";
  return hasStagePage ? MeaningOf(kPages, stage, TOURNAMENTS_DEFAULT) : TOURNAMENTS_DEFAULT;
}

}  // namespace

void TournamentsRedirect_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  options = PageManager::Instance()->GetPageOptions();
  APICallManager::Instance()->Post({{"stage", options.GetString("stage")}}, "major/get-stage",
                                   {this, &TournamentsRedirect_Page::OnStage});
}

void TournamentsRedirect_Page::OnStage(const Json& reply) {
  const Json& data = RequiredMember(reply, "data");
  const auto stage = Read<std::string>(RequiredMember(data, "stage"));
  const std::string status = Read<std::optional<std::string>>(data, "status").value_or("none");

  PageOptions handed = PageOptions()
                           .SetData(Share(data))
                           .Add("tournamentStageState", options.GetString("tournamentStageState"))
                           .Add("current_stage", options.GetBool("current_stage"))
                           .Add("previouslyEliminated", options.GetBool("previouslyEliminated"))
                           .Add("nextMajorStartsIn", options.GetLong("nextMajorStartsIn"));
  if (options.GetBool("current_stage")) handed.Add("currentRoundStatus", options.GetString("currentRoundStatus"));
  if (options.GetBool("not_qualified")) handed.Add("not_qualified", true);
  PageManager::HideLoadingOverlay();
  PageManager::Instance()->ShowPage(PageFor(stage, status), handed, false);
}

}  // namespace vexa
