// What the home page collects: the key crate, missions, prizes and the daily training chest.

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/PostClaim.h"
#include "game/home/Home_Page.h"
#include "game/home/news/NewsFeedPaginationController.h"
#include "game/net/ApiCalls.h"
#include "game/net/JsonUtility.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/HeldCounters.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

constexpr const char* kClaimMission = "mission/claim-mission";
constexpr double kSecondsBeforeTheCeremony = 1;

bool GrantsNothing(const Json& reward) { return IsNull(reward) || (IsArray(reward) && Elements(reward).empty()); }

}  // namespace

void Home_Page::ClaimKeyCrate() {
  PageManager::ShowLoadingOverlay();
  const auto onFail = [](const std::string& error) { Log::Info("Claim key crate error, msg: " + error); };
  PostClaim({}, "team/claim-key-crate", {this, &Home_Page::OnKeyCrateClaimed}, {this, onFail});
}

void Home_Page::OnKeyCrateClaimed(const Json& reply) {
  ModalManager::Instance()->ShowRewardModal(Member(Member(reply, "data"), "reward"), {});
  Init();
}

// Missions.

void Home_Page::ClaimMission(int missionType) {
  HoldCounters(this);
  const WebFields form = {{"type", std::to_string(missionType)}};
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  const Ref<TutorialTypeData> step = tutorial->GetCurrentTutorialTypeData();
  if (!step) return PostClaim(form, kClaimMission, {this, &Home_Page::OnMissionClaimed});
  step->OnCompleteCallFinished.Add(this, &Home_Page::OnMissionClaimed);
  tutorial->CompleteTutorialStep(form);
}

void Home_Page::OnMissionClaimed(const Json& reply) {
  const Json& data = Member(reply, "data");
  if (IsNull(data) || !Guard("showing a mission's reward", [&] { ShowMissionReward(data); })) GiveUpClaim();
  if (TutorialManager::IsRunning()) TutorialManager::Instance()->CompleteTutorialStep();
}

void Home_Page::ShowMissionReward(const Json& data) {
  ShowTokensHeld();
  const Json& reward = Member(data, "reward");
  if (!GrantsNothing(reward))
    return ModalManager::Instance()->ShowRewardModal(reward, tokenParent, {this, &Home_Page::ReloadMissions});
  GiveUpClaim();
  ReloadMissions();
}

void Home_Page::ReloadMissions() {
  // Tokens that were won may have ended that wait. Home's data hold the missions too.
  if (waitsForSpin) return APICallManager::Instance()->Post(ApiCalls::GET_HOME, {this, &Home_Page::OnMainData});
  APICallManager::Instance()->Post("mission/get-missions", {this, &Home_Page::OnMissionsReloaded});
}

void Home_Page::OnMissionsReloaded(const Json& reply) {
  const Json& data = Member(reply, "data");
  if (!JsonUtility::NotNull(data, "missions")) return;
  dataAccessObject->UpdateMissions(Read<Records<MissionDTO>>(data, "missions"));
  SetupNewsFeed();
}

/// A failure callback on the claim itself would keep the pop-up for an unreadable reply away.
void Home_Page::OnApiError(APICallManager::ErrorType, const std::shared_ptr<APIRequest>& request) {
  if (request->apiFunction == kClaimMission) GiveUpClaim();
}

/// No reward will come to free the counters, and no new card to replace the one whose button was pressed.
void Home_Page::GiveUpClaim() {
  FreeCounters();
  newsFeedController->ReopenClaims();
}

// Prizes.

void Home_Page::ClaimTournamentPrize(std::int64_t rewardID, bool rewardIsVornix, const std::string& tournamentName) {
  const PrizeClaim claim{rewardID, rewardIsVornix, tournamentName};
  HoldCounters(this);
  if (rewardIsVornix) DueCeremonies::Add({rewardID, tournamentName});
  PostClaim({{"reward_id", std::to_string(rewardID)}}, "team/claim-reward",
            {this, [this, claim](const Json& reply) { OnPrizeClaimed(claim, reply); }},
            {this, [this](const std::string&) { GiveUpClaim(); }});
}

void Home_Page::OnPrizeClaimed(const PrizeClaim& claim, const Json& reply) {
  const bool isRefused = JsonUtility::NotNull(reply, "error") || !JsonUtility::NotNull(reply, "data");
  const auto collect = [&] {
    const Json& reward = Member(Member(reply, "data"), "reward");
    GrantsNothing(reward) ? FreeCounters() : ModalManager::Instance()->ShowRewardModal(reward, tokenParent);
    std::erase_if(dataAccessObject->tournamentPrizes,
                  [&](const TournamentPrizeDAO& prize) { return prize.rewardID() == claim.rewardID; });
  };
  if (isRefused || !Guard("showing a prize", collect)) GiveUpClaim();
  if (!isRefused) AwaitCeremony();
  // An entrance tournament stands in the matches panel until its prize is claimed, and of many prizes the next come
  // only now.
  if (dataAccessObject->auxStatus.isEntrySeen() && !dataAccessObject->ArrangedPrizes().empty())
    ReloadMissions();
  else
    APICallManager::Instance()->Post(ApiCalls::GET_HOME, {this, &Home_Page::OnMainData});
}

/// One is due once its prize is no longer offered.
void Home_Page::AwaitCeremony() {
  if (ceremony.IsRunning()) return;
  for (const DueCeremonies::Ceremony& due : DueCeremonies::All())
    if (!std::ranges::count(dataAccessObject->tournamentPrizes, due.prize, &TournamentPrizeDAO::rewardID)) {
      ceremony = StartTask(ShowVornixPageDelayed(due));
      return;
    }
}

Task Home_Page::ShowVornixPageDelayed(DueCeremonies::Ceremony due) {
  do {
    co_await Until(PageManager::PageIsInSight);
    co_await Seconds(kSecondsBeforeTheCeremony);
  } while (!PageManager::PageIsInSight());
  const Ref<PageManager> pages = PageManager::Instance();
  // Opened from a match's result, home has no entry of its own, and the ceremony would lead back to that match.
  pages->AddOptionsToCurrentPageHistory(pages->GetPageOptions());
  pages->ShowPage(PageState::VORNIXSTAGE,
                  PageOptions().Add("tournament_name", due.tournament).Add("reward_id", due.prize));
}

// The daily training chest.

void Home_Page::GetTrainReward() {
  PageManager::ShowLoadingOverlay();
  PostClaim({}, "training/claim-daily-chest", {this, &Home_Page::OnTrainRewardClaimed});
}

void Home_Page::OnTrainRewardClaimed(const Json& reply) {
  trainChestBtn->SetActive(false);
  const Json& data = Member(reply, "data");
  const auto readyIn = Read<std::optional<int>>(data, "training_ready_in");
  if (readyIn > 0) ShowTrainWait(*readyIn, Read<std::optional<float>>(data, "training_ready_in_max"));
  if (readyIn == 0) ShowTrainReady();
  ModalManager::Instance()->ShowRewardModal(Member(data, "reward"), {});
  PageManager::HideLoadingOverlay();
}

void Home_Page::ShowTrainWait(int seconds, std::optional<float> fullWait) {
  trainAgainTxt->GetObject().Get<Countdown>()->ResetSeconds(seconds).Play();
  trainAgainTxt->SetColor(Color(1, 1, 1));
  trainBtn->SetInteractable(false);
  trainBtn->buttonGraphics->SetActive(false);
  maxTrainVal = fullWait.value_or(maxTrainVal);
  TrainProgress->SetActive(true);
  TrainProgress->GetObject().Parent()->SetActive(true);
  TrainProgress->SetFillAmount(maxTrainVal > 0 ? Clamp01((maxTrainVal - seconds) / maxTrainVal) : 0);
}

void Home_Page::ShowTrainReady() {
  trainAgainTxt->SetText(LocalizeHelper::Get("Misc/Ready", "Ready"));
  trainBtn->SetInteractable(true);
  trainBtn->UpdateButtonColor(MainButtonColorPreset::ORANGE_IMPORTANT);
  trainBtn->buttonGraphics->SetActive(true);
  TrainProgress->GetObject().Parent()->SetActive(false);
}

}  // namespace vexa
