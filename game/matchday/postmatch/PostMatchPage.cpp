#include "game/matchday/postmatch/PostMatchPage.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"
#include "game/app/DataManager.h"
#include "game/identity/LogoShootRequester.h"
#include "game/ladder/fixtures/CompetitionLook.h"
#include "game/matchday/MatchDTO.h"
#include "game/matchday/postmatch/PostMatchContent.h"
#include "game/matchday/postmatch/PostMatchTabData.h"
#include "game/matchday/postmatch/RewardPanel.h"
#include "game/matchday/postmatch/SubContent.h"
#include "game/matchday/postmatch/overview/Overview_Content.h"
#include "game/matchday/postmatch/players/PlayerStats_Content.h"
#include "game/matchday/postmatch/teams/TeamState_Content.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/PageState.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

constexpr float kTopPaddingWithoutReward = 150;

std::int64_t GetTeamID() { return DataManager::Instance().GetUser().id; }

/// The page needs each round's summary only, and writes its record back after a claim.
void DropRoundLogs(MatchDTO& match) {
  const SharedJson noActions = ParseJson("[]");
  for (const auto& map : OrEmpty(match.maps))
    for (const auto& round : OrEmpty(OrEmpty(map).rounds))
      if (round) round->actions = noActions;
}

/// The tutorial hands over the server's whole reply. Null when there is no record.
const Json* RecordIn(const PageOptions& options) {
  const SharedJson* option = options.GetObject<SharedJson>(TutorialManager::IsRunning() ? "TutorialResult" : "data");
  if (!option || !*option) return nullptr;
  return TutorialManager::IsRunning() ? &Member(**option, "data") : option->get();
}

}  // namespace

DESCRIBE_COMPONENT(PostMatchPage, GamePage, ContentTypes, CTColor, TColor, subContent, MainTeamLogoDummy,
                   OpposingTeamLogoDummy, ProceedBtn, ProceedBtnShadow, RewardSection, ContentLayoutGroup, majorLogo,
                   vuverOzivarLogo, DOZLogo, ZAVEZLogo, vureduruvLogo, ladderHolder, MatchIDText, ladderLabel, dateTxt)

void PostMatchPage::Enable() { Init(); }

void PostMatchPage::Init() {
  PageManager::ShowLoadingOverlay();
  options = PageManager::Instance()->GetPageOptions();
  if (!ReadRecord()) return PageManager::Instance()->ShowPage(PageState::HOME, false);

  MatchDataAccessObject->MarkAsWatched();
  SetUpRewardSection();
  MainTeamLogoDummy->Init(GetMainTeam().logo(), GetMainTeam());
  OpposingTeamLogoDummy->Init(GetOtherTeam().logo(), GetOtherTeam());
  IsWaitingForMainLogo = IsWaitingForOpposingLogo = true;
  ShowCompetition();
  SetUpProceedButton();
  MatchIDText->SetPlainText(MatchDataAccessObject->ID());
  subContent->LoadSubContent();
  PageManager::HideLoadingOverlay();
}

bool PostMatchPage::ReadRecord() {
  try {
    const Json* record = RecordIn(options);
    if (!record) return false;
    PageDataEntity = PostMatchDataEntity::FromJson(*record);
    if (!PageDataEntity.match) return false;
    DropRoundLogs(*PageDataEntity.match);
    MatchDataAccessObject.emplace(PageDataEntity.match);
    PostMatchDataAccessObject.emplace(PageDataEntity.postMatch);
    return true;
  } catch (const JsonError& error) {
    Log::Warning(Format("The match's result can't be read: {0}", error.what()));
    return false;
  }
}

bool PostMatchPage::IsTeamOne() const { return GetTeamID() == MatchDataAccessObject->team1.teamID(); }

const Team& PostMatchPage::GetMainTeam() const {
  return IsTeamOne() ? MatchDataAccessObject->team1 : MatchDataAccessObject->team2;
}

const Team& PostMatchPage::GetOtherTeam() const {
  return IsTeamOne() ? MatchDataAccessObject->team2 : MatchDataAccessObject->team1;
}

void PostMatchPage::SetUpRewardSection() {
  if (GetMainTeam().teamID() != GetTeamID()) {
    RewardSection->SetActive(false);
    Padding padding = ContentLayoutGroup->GetPadding();
    padding.top = kTopPaddingWithoutReward;
    return ContentLayoutGroup->SetPadding(padding);
  }
  const PostMatchDAO& summary = *PostMatchDataAccessObject;
  isClaimed = IsTeamOne() ? summary.IsTeam1RewardClaimed() : summary.IsTeam2RewardClaimed();
  RewardSection->SetData(IsTeamOne() ? summary.Team1Reward() : summary.Team2Reward(),
                         {this, [this] { ProceedBtn->UpdateButtonColor(MainButtonColorPreset::ORANGE_IMPORTANT); }},
                         {this, &PostMatchPage::Init}, {this, &PostMatchPage::UpdateRewardData});
  RewardSection->ReloadPanel();
}

void PostMatchPage::ShowCompetition() {
  const Needed<Object> logos[] = {ladderHolder, majorLogo, vuverOzivarLogo, DOZLogo, ZAVEZLogo, vureduruvLogo};
  CompetitionLook::ShowLogo(logos, MatchDataAccessObject->type());
  ladderLabel->SetText(LocalizeHelper::Get("Tournaments/TourneyNames/Ladder Match"));
  dateTxt->SetText(DateAndTimeHelper::TimeConverter(
      MatchDataAccessObject->date(), DateAndTimeHelper::TimeConvertOptionsEnum::DateMonthAbbrYearAbbar, true));
}

void PostMatchPage::SetUpProceedButton() {
  ProceedBtn->SetActive(!TutorialManager::IsRunning());
  ProceedBtnShadow->SetActive(!TutorialManager::IsRunning());
  ProceedBtn->Setup("Buttons/Proceed",
                    isClaimed ? MainButtonColorPreset::ORANGE_IMPORTANT : MainButtonColorPreset::BLUE_ALTERNATIVE,
                    {this, &PostMatchPage::Proceed});
}

void PostMatchPage::Proceed() {
  const Ref<PageManager> pages = PageManager::Instance();
  const MatchDAO& match = *MatchDataAccessObject;
  const std::string& type = match.typeString();
  if (type == "ladder") return pages->ShowPage(PageState::TOURNAMENTS_LADDER);
  if (type == "major") return pages->ShowPage(PageState::TOURNAMENTS_OVERVIEW);
  if (type != "vuverozivar" && type != "doz" && type != "zavez" && type != "vureduruv")
    return pages->ShowPage(PageState::HOME);

  PageOptions target = PageOptions().Add("tournament_id", nullptr).Add("is_entrance", match.isEntrance());
  if (match.tournamentID()) target.Add("tournament_id", *match.tournamentID());
  pages->ShowPage(PageState::SECONDARYTOURNAMENTS_REDIRECT, target);
}

void PostMatchPage::Update() {
  const bool mainCame = IsWaitingForMainLogo && MainTeamLogoDummy->GetTexture();
  const bool opposingCame = IsWaitingForOpposingLogo && OpposingTeamLogoDummy->GetTexture();
  if (mainCame) IsWaitingForMainLogo = false;
  if (opposingCame) IsWaitingForOpposingLogo = false;
  if (!mainCame && !opposingCame) return;
  // Also to the tabs that were opened and left before the logo came.
  for (const auto& content : subContent->GetObject().GetAllBelow<PostMatchContent>(Inactive::Include))
    ForwardLogos(*content);
}

void PostMatchPage::ForwardLogos(PostMatchContent& content) const {
  if (!content.IsContentReady()) return;
  if (!IsWaitingForMainLogo) content.SetMainTeamLogo(MainTeamLogoDummy->GetTexture());
  if (!IsWaitingForOpposingLogo) content.SetOpposingTeamLogo(OpposingTeamLogoDummy->GetTexture());
}

void PostMatchPage::LoadContent(int index, Object& contentPage) {
  const PostMatchTabData data(*MatchDataAccessObject, *PostMatchDataAccessObject, IsTeamOne(), CTColor, TColor);
  switch (ContentTypes.at(index)) {
    case PostMatchContentTypes::Overview: contentPage.Get<Overview_Content>()->LoadContent(data.Overview()); break;
    case PostMatchContentTypes::PlayerStats:
      contentPage.Get<PlayerStats_Content>()->LoadContent(data.MainTeamStats(), data.OpposingTeamStats());
      break;
    case PostMatchContentTypes::TeamStats:
      contentPage.Get<TeamState_Content>()->LoadContent(GetMainTeam().teamID(), GetOtherTeam().teamID(),
                                                        data.GetTeamStatComparers(), {CTColor}, {TColor});
      break;
    case PostMatchContentTypes::RoundInformation: return;
  }
  ForwardLogos(*contentPage.Get<PostMatchContent>());
}

void PostMatchPage::UpdateRewardData(const SharedJson& rewards) {
  PostMatchClaimedRewardDTO claimed;
  claimed.rewards = rewards;
  if (IsTeamOne())
    PostMatchDataAccessObject->SetTeam1Reward(claimed);
  else
    PostMatchDataAccessObject->SetTeam2Reward(claimed);
  PageDataEntity.postMatch = PostMatchDataAccessObject->GetDTO();
  options.Add("data", PageDataEntity.ToJson());
  PageManager::Instance()->AddOptionsToCurrentPageHistory(options);
}

}  // namespace vexa
