#include "engine/core/Json.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/net/APICallManager.h"
#include "game/net/KeyTable.h"
#include "game/tournaments/TournamentPage.h"
#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/secondary/SecondaryTournamentData.h"
#include "game/tournaments/secondary/VuverOzivarTournamentData.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

/// Shows nothing: it asks for a secondary tournament, and opens its brand's page in its own place.
class SecondaryTournament_Redirect_Page : public GamePage {
  COMPONENT(SecondaryTournament_Redirect_Page)

 private:
  void Enable() override;
  void OnStatus(const Json& reply);
};

DESCRIBE_COMPONENT(SecondaryTournament_Redirect_Page, GamePage)

void SecondaryTournament_Redirect_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  const PageOptions options = PageManager::Instance()->GetPageOptions();
  WebFields fields = {{"seen_match", PlayerPrefsManager::LastSeenMatch()}};
  if (options.GetBool("is_entrance"))
    fields.emplace_back("tournament_id", "entrance");
  else if (const int id = options.GetInt("tournament_id"))
    fields.emplace_back("tournament_id", std::to_string(id));
  APICallManager::Instance()->Post(std::move(fields), "aux/get-status",
                                   {this, &SecondaryTournament_Redirect_Page::OnStatus});
}

void SecondaryTournament_Redirect_Page::OnStatus(const Json& reply) {
  using enum PageState;
  constexpr TournamentDestination kDefault = {TOURNAMENTS_DEFAULT, [](const Json& data) { MajorStageData{data}; }};
  constexpr KeyRow<TournamentDestination> kBrands[] = {
      {"vuverozivar", {SECONDARYTOURNAMENTS_VUVEROZIVAR, [](const Json& data) { VuverOzivarTournamentData{data}; }}},
      {"doz",
       {SECONDARYTOURNAMENTS_DOZ, [](const Json& data) { DOZTournamentData::DOZTournamentDataFromToken(data); }}},
      {"zavez",
       {SECONDARYTOURNAMENTS_ZAVEZ, [](const Json& data) { ZAVEZTournamentData::ZAVEZTournamentDataFromToken(data); }}},
      {"vureduruv", {SECONDARYTOURNAMENTS_VUREDURUV, [](const Json& data) {
                       VUREDURUVTournamentData::VUREDURUVTournamentDataFromToken(data);
                     }}}};
  const Json& data = RequiredMember(reply, "data");
  const auto status = Read<std::optional<std::string>>(data, "status");
  const TournamentDestination brand = MeaningOf(kBrands, Read<std::string>(data, "type"), kDefault);
  const bool takesPart = status && status != "not_qualified";
  if (takesPart) brand.read(data);
  PageManager::HideLoadingOverlay();
  if (!takesPart) return PageManager::Instance()->ShowPage(TOURNAMENTS_OVERVIEW, false);
  if (PageManager::Instance()->GetPageOptions().GetBool("is_entrance"))
    FreeTutorialManager::Instance()->CompleteOnPageEntry("entranceTournamentComplete");
  PageManager::Instance()->ShowPage(brand.page, PageOptions().SetData(Share(data)), false);
}

}  // namespace vexa
