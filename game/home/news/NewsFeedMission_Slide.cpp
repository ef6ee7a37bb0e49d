#include "game/home/news/NewsFeedMission_Slide.h"

#include "engine/motion/Tween.h"
#include "game/economy/PriceText.h"
#include "game/home/HomeCrates.h"
#include "game/home/missions/AnimatedProgressBar.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(NewsFeedMission_Slide, NewsFeed_Slide, chestRewardParent, chestRewardIcon, tokenOrCashRewardParent,
                   tokenOrCashRewardIcon, tokenOrCashRewardAmountTxt, questNameTxt, questTipTxt, animatedProgressBar,
                   GoToPage)

namespace {

constexpr float kRevealSeconds = 0.5f;
/// A finger that was on its way to the bar must not leave the page.
constexpr double kSecondsBeforeTheLinkWorks = 1;

const char* ArtworkOf(PageState page) {
  switch (page) {
    case PageState::YOUTH: return "youth";
    case PageState::GAMEROOM: return "training";
    case PageState::TRANSFER_FREEAGENTS: return "transfer";
    case PageState::TRADEOFFERS: return "trade";
    case PageState::TACTICSCARDINVENTORY: return "cards";
    case PageState::MAPTACTICS:
    case PageState::BANMAPS: return "tactics";
    case PageState::SKINOFFERS:
    case PageState::SKINTRADE: return "skins";
    case PageState::STAFFTALENTTREE: return "talents";
    default: return "ladder";
  }
}

const char* IconOf(TokenUtility::TokenType token) {
  switch (token) {
    case TokenUtility::TokenType::Training: return "Icons/large/training-token";
    case TokenUtility::TokenType::Ladder: return "Icons/large/ladder-token";
    default: return "Icons/large/youth-token";
  }
}

}  // namespace

void NewsFeedMission_Slide::Init(int index, const MissionDAO& mission, PageState link, MissionClaim onClaim,
                                 Callback<> lock, Callback<> unlock, bool focus) {
  slideIndex = index;
  missionDAO = mission;
  linkToPageState = link;
  claimCallback = std::move(onClaim);
  lockNewsFeedCallback = std::move(lock);
  unlockNewsFeedCallback = std::move(unlock);
  artwork = ArtworkOf(link);

  claimRewardButton->Setup("Buttons/Claim", MainButtonColorPreset::ORANGE_IMPORTANT,
                           {this, &NewsFeedMission_Slide::Claim});
  ShowReward();
  const int type = mission.missionType();
  // A newer server may set missions that have no texts yet.
  questNameTxt->SetText(LocalizeHelper::Get(Format("Quests/quest{0}_name", type), ""));
  questTipTxt->SetText(LocalizeHelper::Get(Format("Quests/quest{0}_tip", type), ""));

  // The bar can only fill while it is shown.
  if (focus) ShowSlide();
  TakeFocus(focus);
  animatedProgressBar->Init(mission.progress(), mission.progressMax(), Format("mission{0}_lastSeenProgress", type),
                            focus, {this, &NewsFeedMission_Slide::OnBarFinished});
  OfferClaimBelowTarget();
}

void NewsFeedMission_Slide::ShowReward() {
  const std::optional<RewardDAO> reward = missionDAO.reward();
  if (!reward) return;
  using enum RewardUtility::RewardType;
  if (reward->type() == Token) ShowTokenOrCash(IconOf(reward->tokenType()), Format("{0}x", reward->amount()));
  if (reward->type() == Cash) ShowTokenOrCash("Icons/large/cash", PriceText(reward->amount()));
  if (reward->type() != Chest) return;
  chestRewardIcon->SetSprite(Sprite::Load("Crates/" + HomeCrates::Icon(reward->rarity(), reward->typeString())));
  chestRewardParent->SetActive(true);
}

void NewsFeedMission_Slide::ShowTokenOrCash(const char* icon, std::string amount) {
  tokenOrCashRewardIcon->SetSprite(Sprite::Load(icon));
  tokenOrCashRewardAmountTxt->SetText(std::move(amount));
  tokenOrCashRewardParent->SetActive(true);
}

void NewsFeedMission_Slide::SetInFocus(bool focus) {
  TakeFocus(focus);
  animatedProgressBar->SetInFocus(focus);
  OfferClaimBelowTarget();
}

void NewsFeedMission_Slide::TakeFocus(bool focus) {
  inFocus = focus;
  if (!inFocus || !missionDAO.isClaimable()) return;
  lockNewsFeedCallback();
  canGoToPage = false;
}

/// A bar that isn't full reports nothing unless it moves, and the lock would be held for ever.
void NewsFeedMission_Slide::OfferClaimBelowTarget() {
  if (inFocus && missionDAO.progress() < missionDAO.progressMax() && animatedProgressBar->IsAtRest()) OnBarFinished();
}

void NewsFeedMission_Slide::OnBarFinished() {
  if (!missionDAO.isClaimable() || isRevealing) return;
  if (animatedProgressBar->IsActive()) {
    StartTask(RevealClaimButton());
    return;
  }
  unlockNewsFeedCallback();
  canGoToPage = true;
}

Task NewsFeedMission_Slide::RevealClaimButton() {
  isRevealing = true;
  const Ref<CanvasGroup> button = claimRewardButton->GetObject().Get<CanvasGroup>();
  button->SetAlpha(0);
  claimRewardButton->SetActive(true);
  Tween::Alpha(animatedProgressBar->GetObject().Get<CanvasGroup>(), 0, kRevealSeconds);
  Tween::Alpha(button, 1, kRevealSeconds);
  claimRewardButton->buttonGraphics->GetObject().SetLocalScale(1.2f);
  co_await Tween::Scale(claimRewardButton->buttonGraphics, Vec3(1), kRevealSeconds).With(Ease::OutBounce);

  animatedProgressBar->SetActive(false);
  isRevealing = false;
  claimReady = true;
  unlockNewsFeedCallback();
  co_await Seconds(kSecondsBeforeTheLinkWorks);
  canGoToPage = true;
}

void NewsFeedMission_Slide::Claim() {
  if (!claimReady) return;
  SetClaimOpen(false);
  claimCallback(missionDAO.missionType());
}

void NewsFeedMission_Slide::GoToPage() {
  if (MayLeave() && canGoToPage) PageManager::Instance()->ShowPage(linkToPageState);
}

}  // namespace vexa
