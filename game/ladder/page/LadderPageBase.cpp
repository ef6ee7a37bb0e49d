/*
 * Drives the page from one server reply at a time: GetLadderData leads to OnSuccessGetData, which
 * has the subclass read the reply, fills the display and starts the wait for the next reload. A
 * claim is posted, shows its reward and loads again. After a tier's claim the button stays locked
 * until that load has come and the rewards are closed, and then the next tier slides in. The
 * search for a match runs in steps of its own: fade in, ask for the match, and let Update open the
 * viewer once a minimum time has passed.
 */
#include "game/ladder/page/LadderPageBase.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "game/app/analytics/DeltaDNAEngageHelper.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/economy/PostClaim.h"
#include "game/economy/RewardModalData.h"
#include "game/economy/flight/RewardHolderSimple.h"
#include "game/ladder/LadderLeague.h"
#include "game/ladder/page/LadderMatchElementV2.h"
#include "game/ladder/page/LadderProgressElementV2.h"
#include "game/net/APICallManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/HeldCounters.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderPageBase, GamePage, currentLadderProgressElement, ladderProgressAnimationObject,
                   ladderProgressElementTemplate, tokenParent, claimTierRewardHolders, claimTierTokensAnimator,
                   seasonHighText, seasonHighEmblem, seasonResetInCountdown, openRankingsBtn, playLadderMatchBtn,
                   claimRewardMatchBtn, playButtonCanvasGroup, searchingForMatchCanvasGroup, searchingForMatchAnimator,
                   playLadderMatchFindMatchTxt, seasonHighLabel, matchesLabel, ladderMatchElementTemplate,
                   ladderMatchHolder, noMatchesNotice)

namespace {

constexpr std::string_view kTierKey = "Ladder_Current_Tier", kRatingKey = "Ladder_Current_Rating";
constexpr float kSecondsBeforeSlide = 0.5f, kSlideSeconds = 1;
constexpr float kSearchFadeSeconds = 0.5f;
constexpr double kMinTimeSearchingForMatch = 3;
constexpr int kHighestRatingToEngage = 1300;

/// Null for a reply that grants nothing.
const Json* RewardOf(const Json& results) {
  // An empty array counts as nothing, just like null. The result points into the reply, so it must
  // not outlive it.
  const Json& reward = Member(Member(results, "data"), "reward");
  return IsNull(reward) || (IsArray(reward) && Elements(reward).empty()) ? nullptr : &reward;
}

// Looks only at an object's "rewards" list. A reward that is itself an array doesn't count,
// however many entries it has.
bool HoldsSeveral(const Json& reward) {
  if (!IsObject(reward)) return false;
  const Json& rewards = Member(reward, "rewards");
  return IsArray(rewards) && Elements(rewards).size() > 1;
}

}  // namespace

// Renewal gets the same reply handler as GetLadderData uses, so a reload fills the page along the
// same path as the first load.
void LadderPageBase::Enable() {
  GetObject().GetOrAdd<Renewal>()->ReloadWith("ladder/get-ladder", {this, &LadderPageBase::OnSuccessGetData},
                                              {this, &LadderPageBase::IsFree});
  Open();
}

// Runs again after a search that brought no match, so it sets up everything from scratch. Play
// starts without its highlight and claim starts hidden, until the reply decides on both. The
// overlay goes away in OnSuccessGetData.
void LadderPageBase::Open() {
  PageManager::ShowLoadingOverlay();
  GetLadderData();
  openRankingsBtn->SetupWithOnlyTextChanges("Game/Rankings", {this, &LadderPageBase::OpenRankingsList});
  playLadderMatchBtn->Setup("Game/Play Ladder Match", MainButtonColorPreset::BLUE_ALTERNATIVE,
                            {this, &LadderPageBase::PlayLadderMatch});
  // A match costs a token, and the button comes up where home's "Ladder" was, or the last "Claim".
  playLadderMatchBtn->clickBehaviour->isForGood = true;
  playLadderMatchBtn->SetClearHighlight(false);
  claimRewardMatchBtn->SetActive(false);
  playLadderMatchFindMatchTxt->SetText(LocalizeHelper::Get("Game/Searching For Match"));
  seasonHighLabel->SetText(LocalizeHelper::Get("Game/Season High"));
  matchesLabel->SetText(LocalizeHelper::Get("Game/Matches"));
}

void LadderPageBase::GetLadderData() {
  GetObject().GetOrAdd<Renewal>()->NoteLoad();
  // The wait that belongs to the previous reply ends here, so that it can't ask for a reload while
  // this load is on its way.
  news.Stop();
  APICallManager::Instance()->Post("ladder/get-ladder", {this, &LadderPageBase::OnSuccessGetData}, FailureCallback());
}

// The order matters: SetupProgressElement clears claimedTierLastReload and may spawn the incoming
// tier, and SlideWhenReady looks at both afterwards.
void LadderPageBase::OnSuccessGetData(const Json& results) {
  ladder = ReadLadder(RequiredMember(results, "data"));
  playLadderMatchBtn->SetClearHighlight(ladder.hasToken);
  SetupProgressElement();
  if (ladder.claimableTier)
    SetupButtonsForClaim("Game/Claim Tier", {this, &LadderPageBase::ClaimTier});
  else
    SetupButtons();
  ShowSeason();
  ShowMatches();
  PageManager::HideLoadingOverlay();
  SlideWhenReady();
  // Stopped here as well, because a reload through Renewal arrives without passing GetLadderData.
  news.Stop();
  news = StartTask(AwaitNews());
}

/// The token that it takes to play, or the next season.
Task LadderPageBase::AwaitNews() {
  // Both waits count in seconds from the reply's arrival. Without a token, a nextTokenIn of 90 and
  // a season that ends in 60 reload the page after 60 seconds. A wait of 0 never passes, so with
  // nothing to wait for the task idles until it is stopped.
  const double loadedAt = Clock::RealTime();
  const auto hasPassed = [&](int wait) { return wait > 0 && Clock::RealTime() >= loadedAt + wait; };
  co_await Until(
      [&] { return (!ladder.hasToken && hasPassed(ladder.nextTokenIn)) || hasPassed(ladder.seasonEndIn.value_or(0)); });
  Renewal::ReloadPageWhenFree();
}

void LadderPageBase::ShowSeason() {
  seasonHighText->SetText(Format("{0} - {1}", LadderRating::GetTierName(ladder.rating.seasonHighTier()),
                                 LadderRating::PointsText(ladder.rating.seasonHighRating())));
  seasonHighEmblem->SetSprite(LadderLeague::EmblemOf(ladder.rating.seasonHighTier()));
  if (!ladder.seasonEndIn) return;
  seasonResetInCountdown->ResetSeconds(static_cast<float>(*ladder.seasonEndIn))
      .SetPreText(LocalizeHelper::Get("Game/Resets In") + " ")
      .Play();
}

void LadderPageBase::ShowMatches() {
  // The rows of the previous reply go first, or each reload would add its matches below them.
  ladderMatchHolder->DestroyChildren();
  for (const Fixture& fixture : ladder.matches)
    ladderMatchElementTemplate->Instantiate<LadderMatchElementV2>(ladderMatchHolder)->Init(fixture);
  noMatchesNotice->SetActive(ladder.matches.empty());
}

void LadderPageBase::OpenRankingsList() { PageManager::Instance()->ShowPage(PageState::LADDER_RANKINGS); }

// An incoming tier counts as busy from the moment it is spawned, so the pause before its slide is
// covered too.
bool LadderPageBase::IsFree() const {
  return !pressedPlay && !claimIsPosted && !tierClaimIsUnderWay && !newLadderProgressElement;
}

// The tier on screen, and the one that slides in.

void LadderPageBase::SetupProgressElement() {
  // Taken and cleared in one go, since only the first reply after a tier's claim follows it. That
  // reply brings in a new element from the higher side, whatever tier is stored.
  const bool followsClaimedTier = std::exchange(claimedTierLastReload, false);
  if (followsClaimedTier) SpawnProgressElement(true);
  // Returns before the preferences are written, so the stored tier and rating stay as they were
  // while a tier waits to be claimed.
  if (ladder.claimableTier) return LatestProgressElement().InitAsClaimableTier(*ladder.claimableTier);

  const int team = PlayerPrefHelper::OwnTeamId();
  // A team with nothing stored counts as coming from tier 1.
  const int previousTier = PlayerPrefHelper::GetInt(team, kTierKey, 1);
  if (!followsClaimedTier && previousTier != ladder.rating.tier()) SetupChangedTier(previousTier);
  LatestProgressElement().Init(ladder.rating, ladder.rewards);
  PlayerPrefHelper::SetInt(team, kRatingKey, ladder.rating.rating());
  PlayerPrefHelper::SetInt(team, kTierKey, ladder.rating.tier());
}

/// Only the last step shows, however far the team has come.
void LadderPageBase::SetupChangedTier(int previousTier) {
  const bool hasRisen = ladder.rating.tier() > previousTier;
  LadderRating leaving;
  leaving.Copy(ladder.rating);
  // Steps back from the present tier, against the direction of the change. After a rise from 3 to
  // 6 the leaving element shows 5, and 6 slides in.
  leaving.ChangeTier(!hasRisen);
  currentLadderProgressElement->Init(leaving, hasRisen ? ladder.rewardsPreviousTier : ladder.rewardsNextTier);
  SpawnProgressElement(hasRisen);
}

/// One that is already on its way takes the news instead.
void LadderPageBase::SpawnProgressElement(bool isHigher) {
  if (newLadderProgressElement) return;
  newLadderProgressElement =
      ladderProgressElementTemplate->Instantiate<LadderProgressElementV2>(ladderProgressAnimationObject);
  // A higher tier starts one width to the right of the current one, a lower tier one width to the
  // left. The new element is a child of ladderProgressAnimationObject, whose movement brings it
  // into view.
  const float canvasWidth = GetObject().Width();
  newLadderProgressElement->GetObject().SetAnchoredPosition(
      currentLadderProgressElement->GetObject().AnchoredPosition() + Vec2(isHigher ? canvasWidth : -canvasWidth, 0));
}

// The latest tier's data goes to the incoming element as soon as there is one, otherwise to the
// one on screen.
LadderProgressElementV2& LadderPageBase::LatestProgressElement() const {
  return newLadderProgressElement ? *newLadderProgressElement : *currentLadderProgressElement;
}

// Called after each reply, after the rewards close and after a claim is given up, so whichever
// comes last starts the slide. If nothing is to slide in, it lifts the tier's lock at once.
void LadderPageBase::SlideWhenReady() {
  if (claimedTierLastReload || showsTierRewards || slide.IsRunning()) return;
  if (newLadderProgressElement) {
    slide = StartTask(NextTierSlideIn());
    return;
  }
  tierClaimIsUnderWay = false;
  UpdateClaimButton();
}

Task LadderPageBase::NextTierSlideIn() {
  co_await Seconds(kSecondsBeforeSlide);
  // The parent moves by the opposite of the new element's offset and is never moved back. With a
  // width of 1080 the first rise takes it to -1080; the next element then starts at 2160 and takes
  // it to -2160.
  const float middle = -newLadderProgressElement->GetObject().AnchoredPosition().x;
  co_await Tween::MoveAnchored(ladderProgressAnimationObject, Axis::X, middle, kSlideSeconds).With(Ease::OutCubic);

  // The tiers are compared while the old element still exists. Emptying newLadderProgressElement
  // below makes IsFree true again and lets SpawnProgressElement create another.
  if (newLadderProgressElement->Tier() > currentLadderProgressElement->Tier()) newLadderProgressElement->Celebrate();
  currentLadderProgressElement->GetObject().Destroy();
  currentLadderProgressElement = std::exchange(newLadderProgressElement, {});
  // A tier may have been claimed meanwhile.
  tierClaimIsUnderWay = claimedTierLastReload || showsTierRewards;
  UpdateClaimButton();
}

// Claims.

void LadderPageBase::SetupButtons() {
  // While a tutorial runs, the play button stays even if rewards are unclaimed.
  if (ladder.anyUnclaimedRewards && !TutorialManager::IsRunning())
    return SetupButtonsForClaim("Game/Claim", {this, &LadderPageBase::ClaimReward});
  playLadderMatchBtn->SetActive(true);
  claimRewardMatchBtn->SetActive(false);
}

void LadderPageBase::SetupButtonsForClaim(std::string_view text, Callback<> claim) {
  // The lock is set before the request goes out, so a second tap can't post the same claim again.
  const auto lockAndClaim = [this, claim] {
    claimIsPosted = true;
    UpdateClaimButton();
    claim();
  };
  playLadderMatchBtn->SetActive(false);
  claimRewardMatchBtn->SetActive(true);
  claimRewardMatchBtn->Setup(text, MainButtonColorPreset::ORANGE_IMPORTANT, {this, lockAndClaim});
  // A reply can set this button up while a tier's slide is still to come, so the lock has to be
  // applied anew.
  UpdateClaimButton();
}

// Two locks overlap here: one for a request on its way, one for a claimed tier until its successor
// is in place. The button is free only when both are off.
void LadderPageBase::UpdateClaimButton() {
  const bool isFree = !claimIsPosted && !tierClaimIsUnderWay;
  claimRewardMatchBtn->SetInteractable(isFree);
  claimRewardMatchBtn->SetClearHighlight(isFree);
}

void LadderPageBase::EndClaim() {
  claimIsPosted = false;
  UpdateClaimButton();
}

void LadderPageBase::GiveUpClaim() {
  // Read before EndClaim clears it. With claimedTierLastReload dropped as well, SlideWhenReady no
  // longer waits for a load that may not come, and can lift the tier's lock.
  if (claimIsPosted) FreeCounters();
  claimedTierLastReload = false;
  EndClaim();
  SlideWhenReady();
}

void LadderPageBase::ClaimReward() {
  HoldCounters(this);
  PostClaim({}, "ladder/claim-reward", {this, &LadderPageBase::OnSuccessClaimRewards}, FailureCallback());
}

void LadderPageBase::OnSuccessClaimRewards(const Json& results) {
  const Json* reward = RewardOf(results);
  const auto show = [&] {
    Callback<> onHide;
    if (HoldsSeveral(*reward)) onHide = {this, &LadderPageBase::OnShowRewardModalHide};
    ModalManager::Instance()->ShowRewardModal(*reward, tokenParent, onHide);
  };
  // The counters held since ClaimReward are freed here if the reply grants nothing or showing it
  // fails. The order of the test also keeps show from running with a null reward.
  if (!reward || !Guard("showing a ladder reward", show)) FreeCounters();
  EndClaim();
  GetLadderData();
}

void LadderPageBase::OnShowRewardModalHide() {
  // A season high of exactly 1300 still counts, 1301 doesn't.
  if (ladder.rating.seasonHighRating() <= kHighestRatingToEngage && !TutorialManager::IsRunning())
    DeltaDNAEngageHelper::Engage(DeltaDNAEngageHelper::DecisionPoints::LADDERREWARD5CLAIM);
}

void LadderPageBase::ClaimTier() {
  PostClaim({{"season", std::to_string(ladder.claimableTier.value().season)}}, "ladder/claim-tier-rewards",
            {this, &LadderPageBase::OnSuccessClaimTier}, FailureCallback());
}

void LadderPageBase::OnSuccessClaimTier(const Json& results) {
  const Json* reward = RewardOf(results);
  const auto show = [&] {
    ModalManager::Instance()->ShowRewardModal(*reward, tokenParent, {this, &LadderPageBase::OnTierClaimDone},
                                              {this, &LadderPageBase::ShowClaimTierTokensAnimations}, true);
  };
  if (reward) {
    // Before it shows: with a reward that can't be read, OnTierClaimDone comes at once.
    tierClaimIsUnderWay = claimedTierLastReload = showsTierRewards = true;
    // If showing fails, no close can be relied on to clear showsTierRewards, so all three flags go
    // back and the next reply doesn't wait for it.
    if (!Guard("showing a tier's rewards", show))
      tierClaimIsUnderWay = claimedTierLastReload = showsTierRewards = false;
  }
  // Ends only the request's lock. If rewards are showing, tierClaimIsUnderWay keeps the button
  // disabled.
  EndClaim();
  GetLadderData();
}

/// The rewards come in the order of the slots that were unclaimed.
void LadderPageBase::ShowClaimTierTokensAnimations(const RewardModalSubData& tokensAsSingleSubData) {
  std::vector<int> amounts;
  for (const RewardDAO& reward : tokensAsSingleSubData.rewards)
    if (reward.type() == RewardUtility::RewardType::Token || reward.type() == RewardUtility::RewardType::Cash)
      amounts.push_back(reward.amount());

  auto amount = amounts.begin();
  for (std::size_t position = 0; position < claimTierRewardHolders.size(); ++position) {
    // Throws if there are more holders than slots.
    LadderRewardElementV2& slot = *LatestProgressElement().ladderRewardElements.at(position);
    const Ref<Sprite> icon = slot.LooseRewardSprite();
    // Only a slot that passes all three tests uses up an amount. With amounts 5 and 20 and the
    // unclaimed slots chest, token and cash, the chest has no icon and takes none, the token gets
    // 5 and the cash 20.
    const bool rises = icon && slot.ladderRewardData.IsUnclaimed() && amount != amounts.end();
    claimTierRewardHolders[position]->SetActive(rises);
    if (rises) claimTierRewardHolders[position]->Init(icon, *amount++);
  }
  claimTierTokensAnimator->SetActive(true);
  claimTierTokensAnimator->SetTrigger("play");
}

void LadderPageBase::OnTierClaimDone() {
  claimTierTokensAnimator->SetActive(false);
  // Ticks off the current element, not the latest: the reply may already have spawned the next
  // tier, whose rewards aren't taken yet.
  currentLadderProgressElement->TickOffRewards();
  showsTierRewards = false;
  SlideWhenReady();
}

// The search for a match.

void LadderPageBase::PlayLadderMatch() {
  if (!ladder.hasToken) return PageManager::Instance()->ShowPage(PageState::SHOP);
  // Further taps do nothing until EndSearch clears the flag.
  if (std::exchange(pressedPlay, true)) return;
  playLadderMatchBtn->SetClearHighlight(false);
  // Its box would cover the search.
  if (TutorialManager::IsRunning()) TutorialManager::Instance()->CloseTutorialStep({});

  // Made transparent before it is activated, so that it doesn't flash up before its fade.
  searchingForMatchCanvasGroup->SetAlpha(0);
  searchingForMatchCanvasGroup->SetActive(true);
  Tween::Alpha(playButtonCanvasGroup, 0, kSearchFadeSeconds);
  searchingForMatchAnimator->SetTrigger("Open");
  Tween::Alpha(searchingForMatchCanvasGroup, 1, kSearchFadeSeconds).Then({this, &LadderPageBase::OnSearchShown});
}

// Runs when the fade is over, so the minimum time counts from a fully visible search. During a
// tutorial no match is requested here; completing the step takes over.
void LadderPageBase::OnSearchShown() {
  playButtonCanvasGroup->SetActive(false);
  searchingForMatchAnimator->SetTrigger("Loop");
  timeStartSearchingForMatch = Clock::RealTime();
  if (TutorialManager::IsRunning()) return TutorialManager::Instance()->CompleteTutorialStep();
  APICallManager::Instance()->PostDeed("match search", {}, "ladder/create-match",
                                       {this, &LadderPageBase::OnSuccessGetMatch});
}

void LadderPageBase::OnSuccessGetMatch(const Json& results) {
  const std::string matchID = TextOf(Member(Member(results, "data"), "match_id"));
  if (matchID.empty()) {
    // Without a match id the search display is taken down first, then the whole page loads again.
    EndSearch();
    return Open();
  }
  matchViewerOptions = PageOptions().Add("match_id", matchID);
}

void LadderPageBase::EndSearch() {
  pressedPlay = false;
  timeStartSearchingForMatch.reset();
  searchingForMatchCanvasGroup->SetActive(false);
  // PlayLadderMatch faded this group out, so activating it alone would leave it invisible.
  playButtonCanvasGroup->SetAlpha(1);
  playButtonCanvasGroup->SetActive(true);
}

// Waits for both the shown search and the match. If the search appeared at second 10 and the match
// came at 11, the viewer opens at 13; a match that comes at 15 opens it in the next frame.
// Resetting the start time makes this happen once.
void LadderPageBase::Update() {
  if (!timeStartSearchingForMatch || !matchViewerOptions) return;
  if (Clock::RealTime() - *timeStartSearchingForMatch + Clock::kTolerance < kMinTimeSearchingForMatch) return;
  timeStartSearchingForMatch.reset();
  PageManager::Instance()->ShowPage(PageState::MATCHVIEWER, *matchViewerOptions);
}

}  // namespace vexa
