#include "game/home/Home_Page.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/app/DataManager.h"
#include "game/home/LineUpRow.h"
#include "game/ladder/fixtures/MatchesPanelV2.h"
#include "game/net/APICallManager.h"
#include "game/squad/Team.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/ModalManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/FlagConfig.h"
#include "game/ui/toolkit/LanguageSelect_ModalContent.h"
#include "game/ui/toolkit/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(Home_Page, GamePage, teamName, managerName, teamFlag, standing, tierName, tierPoints, globalRank,
                   countryRank, tierBar, lineUp, matchesPanel, Open, ChooseLanguage)

namespace {

constexpr int kPointsATier = 100;

/// Of the language on screen, which need not be the account's. The server's form may be longer: "pt-BR" for "pt".
std::string ShownLanguageSuffix() {
  const std::string_view code = Localization::Instance().CurrentLanguage().code;
  DataManager& session = DataManager::Instance();
  for (const std::string& suffix : {session.LANGUAGE(), session.GetUser().language})
    if (suffix.starts_with(code)) return suffix;
  return std::string(code);
}

}  // namespace

void Home_Page::Enable() {
  const User& user = DataManager::Instance().GetUser();
  teamName->SetPlainText(user.name);
  managerName->SetPlainText(user.managerName);
  teamFlag->SetSprite(FlagConfig().GetFlagSprite(user.country));
  APICallManager::Instance()->Post({{"team_id", std::to_string(user.id)}}, "team/get-game-room",
                                   {this, &Home_Page::OnTeamLoaded});
}

void Home_Page::OnTeamLoaded(const Json& reply) {
  const Json& data = RequiredMember(reply, "data");
  ShowLadder(Team(Read<TeamDTO>(data, "team")).ladderRating);
  ShowLineUp(Member(data, "players"));
  APICallManager::Instance()->Post("team/get-home", {this, &Home_Page::OnHomeLoaded});
}

void Home_Page::OnHomeLoaded(const Json& reply) {
  const Ref<TutorialTypeData> step = TutorialManager::Instance()->GetCurrentTutorialTypeData();
  matchesPanel->SetActive(!step || !step->HideHomeMatchPanel);
  if (matchesPanel->IsActive()) ShowMatches(RequiredMember(reply, "data"));
  PageManager::HideLoadingOverlay();
}

void Home_Page::ShowMatches(const Json& data) {
  matchesPanel->Init(WrapAll<FixtureDAO>(Read<Records<FixtureDTO>>(data, "matches")),
                     MajorStatusDAO(Read<std::shared_ptr<MajorStatusDTO>>(data, "major_status")),
                     AuxStatusDAO(Read<std::shared_ptr<AUXStatusDTO>>(data, "aux_status")),
                     Read<int>(data, "major_season"));
}

void Home_Page::ShowLadder(const LadderRating& ladder) {
  const auto rank = [](int place) { return "#" + Localization::Instance().FormatNumber(place); };
  tierName->SetText(LadderRating::GetTierName(ladder.tier()));
  tierPoints->SetText(Format("{0}/{1}", ladder.rating(), kPointsATier));
  tierBar->SetFillAmount(float(ladder.rating()) / kPointsATier);
  globalRank->SetText(rank(ladder.globalRank()));
  countryRank->SetText(rank(ladder.countryRank()));
  standing->SetActive(true);
}

void Home_Page::ShowLineUp(const Json& players) {
  auto row = lineUp.begin();
  for (const Json& record : Elements(players)) {
    const Player player(Read<PlayerDTO>(record));
    if (player.onTeam() && row != lineUp.end()) (*row++)->Show(player);
  }
}

void Home_Page::Open(PageState page) { PageManager::Instance()->ShowPage(page); }

void Home_Page::ChooseLanguage() {
  const Ref<ModalManager> modals = ModalManager::Instance();
  const auto picker = modals->SetModal<LanguageSelect_ModalContent>(ModalType::LANGUAGE_SELECT);
  picker->Set(LocalizeHelper::Language{.suffix = ShownLanguageSuffix()});
  picker->OnLanguage = {this, &Home_Page::SwitchLanguage};
  modals->Show();
}

void Home_Page::SwitchLanguage(const LocalizeHelper::Language& language) {
  ModalManager::Instance()->Hide();
  if (language.nameOstrel == Localization::Instance().CurrentLanguage().name) return;
  DataManager::Instance().SetLanguage(language.suffix);
  Localization::Instance().SetLanguage(language.nameOstrel);
  APICallManager::Instance()->PostSilent({{"language", language.suffix}}, "settings/set-language");
  PageManager::Instance()->ReloadPage();
}

}  // namespace vexa
