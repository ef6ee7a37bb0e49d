#pragma once

#include "game/home/missions/MissionDAO.h"
#include "game/home/news/NewsFeed_Slide.h"
#include "game/ui/framework/PageState.h"

namespace engine {
class Label;
}

namespace vexa {

class AnimatedProgressBar;

/// A mission with its reward and its bar, which gives way to a claim button. A tap leads to where it is played.
class NewsFeedMission_Slide : public NewsFeed_Slide {
  COMPONENT(NewsFeedMission_Slide)

 public:
  /// A claimable card in focus holds the feed's lock until its button is there.
  void Init(int index, const MissionDAO& mission, PageState linkToPageState, MissionClaim claimCallback,
            Callback<> lockNewsFeedCallback, Callback<> unlockNewsFeedCallback, bool inFocus);
  void SetInFocus(bool focus) override;
  void GoToPage();

 private:
  void ShowReward();
  void ShowTokenOrCash(const char* icon, std::string amount);
  void TakeFocus(bool focus);
  void OfferClaimBelowTarget();
  void OnBarFinished();
  Task RevealClaimButton();
  void Claim();

  Needed<Object> chestRewardParent, tokenOrCashRewardParent;
  Needed<Image> chestRewardIcon, tokenOrCashRewardIcon;
  Needed<Label> tokenOrCashRewardAmountTxt, questNameTxt, questTipTxt;
  Needed<AnimatedProgressBar> animatedProgressBar;

  MissionDAO missionDAO;
  PageState linkToPageState = PageState::EMPTY;
  MissionClaim claimCallback;
  Callback<> lockNewsFeedCallback, unlockNewsFeedCallback;
  bool isRevealing = false, claimReady = false, canGoToPage = true;
};

}  // namespace vexa
