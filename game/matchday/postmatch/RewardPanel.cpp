#include "game/matchday/postmatch/RewardPanel.h"

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/motion/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/economy/PostClaim.h"
#include "game/economy/RewardDTO.h"
#include "game/economy/RewardUtility.h"
#include "game/economy/TacticCard.h"
#include "game/economy/crates/RewardModalListSkin.h"
#include "game/economy/crates/RewardModalListTacticCard.h"
#include "game/economy/crates/RewardModalListToken.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/net/JsonUtility.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/HeldCounters.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

constexpr float kFadeSeconds = 0.5f;
constexpr std::string_view kMissedClaimsKey = "MissedPostMatchClaims";

}  // namespace

DESCRIBE_COMPONENT(RewardPanel, Component, ClaimButtonLoading_txt, ClaimButton, ClaimButtonGroup,
                   ClaimButtonLoadingGroup, ClaimButtonLoadingAnimator, ClaimRewardHolder, RewardHolder, subContent,
                   Header, ChestIconHolder, SkinReward, TacticCardReward, TokenReward)

void RewardPanel::SetData(PostMatchTeamRewardDTO reward, Callback<> claimedCallback, Callback<> reloadPageCallback,
                          Callback<void(const SharedJson&)> onRewardRetrieved) {
  RewardData = std::move(reward);
  ClaimedCallback = std::move(claimedCallback);
  ReloadPageCallback = std::move(reloadPageCallback);
  OnRewardRetrieve = std::move(onRewardRetrieved);
}

void RewardPanel::ReloadPanel() {
  const auto* claimed = std::get_if<PostMatchClaimedRewardDTO>(&RewardData);
  ClaimRewardHolder->SetActive(!claimed);
  Header->SetActive(claimed);
  ChestIconHolder->SetActive(!claimed);
  if (!claimed) return ShowClaimButton();

  if (claimed->rewards) SpawnTiles(*claimed->rewards);
  if (!TutorialManager::IsRunning()) return;
  TutorialManager::Instance()->CompleteTutorialStep();
  OnShowRewardModalHide();
}

void RewardPanel::ShowClaimButton() {
  Tween::Cancel(fades);
  ClaimButton->Setup("Buttons/Claim", {this, &RewardPanel::StartClaim});
  ClaimButton->SetActive(true);
  ClaimButtonGroup->SetAlpha(1);
  ClaimButtonLoading_txt->SetText(LocalizeHelper::Get("Game/Retrieving reward..."));
  ClaimButtonLoadingGroup->SetAlpha(0);
  ClaimButtonLoadingGroup->SetActive(false);
}

void RewardPanel::StartClaim() {
  ClaimButton->SetActive(false);
  ClaimButtonLoadingGroup->SetActive(true);
  fades = {Tween::Alpha<CanvasGroup>(ClaimButtonGroup, 0, kFadeSeconds),
           Tween::Alpha<CanvasGroup>(ClaimButtonLoadingGroup, 1, kFadeSeconds)
               .Then({this, [this] { ClaimButtonLoadingAnimator->SetTrigger("Loop"); }})};
  ClaimButtonLoadingAnimator->SetTrigger("Open");
  // Nothing may come before the post: who leaves right after the tap has claimed it all the same.
  if (!TutorialManager::IsRunning()) return ClaimReward();
  TutorialManager::Instance()->CloseTutorialStep({this, &RewardPanel::ClaimReward});
}

void RewardPanel::ClaimReward() {
  if (TutorialManager::IsRunning()) TutorialManager::Instance()->CompleteTutorialStep();
  HoldCounters(this);
  PostClaim({{"reward_id", TextOf(*std::get<PostMatchUnclaimedRewardDTO>(RewardData).reward_id)}},
            TutorialManager::IsRunning() ? ApiCalls::TUTORIAL_CLAIM_MATCH_REWARD : "team/claim-reward",
            {this, &RewardPanel::OnClaimRewardSucceeded});
}

void RewardPanel::OnClaimRewardSucceeded(const Json& results) {
  const Json& data = Member(results, "data");
  if (JsonUtility::IsNull(data, "reward") || !IsObject(Member(data, "reward"))) {
    FreeCounters();
    MissedPostMatchClaim();
    ReloadPageCallback();
    return TutorialManager::Instance()->CompleteTutorialStep();
  }

  // Hidden first: a reward that is no crate is shown, and done with, inside the call.
  subContent->SetActive(false);
  ClaimRewardHolder->SetActive(false);
  const Json& group = Member(data, "reward");
  ModalManager::Instance()->ShowRewardModal(group, {}, {this, &RewardPanel::OnShowRewardModalHide});
  if (JsonUtility::IsNull(group, "rewards")) return;
  OnRewardRetrieve(Share(Member(group, "rewards")));
  SpawnTiles(Member(group, "rewards"));
}

void RewardPanel::MissedPostMatchClaim() {
  const int team = PlayerPrefHelper::OwnTeamId();
  PlayerPrefHelper::SetInt(team, kMissedClaimsKey, PlayerPrefHelper::GetInt(team, kMissedClaimsKey) + 1);
}

void RewardPanel::OnShowRewardModalHide() {
  subContent->SetActive(true);
  Header->SetActive(true);
  ChestIconHolder->SetActive(false);
  ClaimedCallback();
  TutorialManager::Instance()->CompleteTutorialStep();
}

void RewardPanel::SpawnTiles(const Json& rewards) {
  RewardHolder->DestroyChildren();
  try {
    for (const RewardDAO& reward : WrapAll<RewardDAO>(Read<Records<RewardDTO>>(rewards))) SpawnTile(reward);
  } catch (const JsonError& error) {
    Log::Warning(Format("A match's rewards can't be read: {0}", error.what()));
  }
}

void RewardPanel::SpawnTile(const RewardDAO& reward) {
  const auto reveal = [&](const auto& tile) {
    tile->Init(reward);
    tile->ShowAnimationEnd();
    tile->ShowInstantly();
  };
  if (reward.type() == RewardUtility::RewardType::Skin && reward.skin)
    return reveal(SkinReward->Instantiate<RewardModalListSkin>(RewardHolder));
  if (reward.type() == RewardUtility::RewardType::TacticCard && reward.tacticCard)
    return reveal(TacticCardReward->Instantiate<RewardModalListTacticCard>(RewardHolder));
  const auto tile = TokenReward->Instantiate<RewardModalListToken>(RewardHolder);
  tile->Init(reward);
  tile->InstantlyShow();
}

}  // namespace vexa
