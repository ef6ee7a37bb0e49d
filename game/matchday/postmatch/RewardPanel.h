#pragma once

#include "engine/core/Component.h"
#include "engine/core/Json.h"
#include "engine/motion/Tween.h"
#include "game/economy/RewardDAO.h"
#include "game/economy/flight/RewardHolder.h"
#include "game/matchday/PostMatchDTO.h"

namespace engine {
class Animator;
class CanvasGroup;
class Label;
class Template;
}  // namespace engine

namespace vexa {

class MainButton;

/// The match reward of the player's team: a chest and a button until it is claimed, then a tile for each thing won.
class RewardPanel : public Component {
  COMPONENT(RewardPanel)

 public:
  /// `claimedCallback` follows the reward's display; `reloadPageCallback` a reply that brought no reward.
  void SetData(PostMatchTeamRewardDTO reward, Callback<> claimedCallback, Callback<> reloadPageCallback,
               Callback<void(const SharedJson&)> onRewardRetrieved);
  void ReloadPanel();

 private:
  void ShowClaimButton();
  void StartClaim();
  void ClaimReward();
  void OnClaimRewardSucceeded(const Json& results);
  void MissedPostMatchClaim();
  void OnShowRewardModalHide();
  void SpawnTiles(const Json& rewards);
  void SpawnTile(const RewardDAO& reward);

  PostMatchTeamRewardDTO RewardData;
  Callback<> ClaimedCallback, ReloadPageCallback;
  Callback<void(const SharedJson&)> OnRewardRetrieve;
  std::vector<TweenId> fades;

  Needed<Label> ClaimButtonLoading_txt;
  Needed<MainButton> ClaimButton;
  Needed<CanvasGroup> ClaimButtonGroup, ClaimButtonLoadingGroup;
  Needed<Animator> ClaimButtonLoadingAnimator;
  Needed<Object> ClaimRewardHolder, RewardHolder, subContent, Header, ChestIconHolder;
  Needed<Template> SkinReward, TacticCardReward, TokenReward;
};

}  // namespace vexa
