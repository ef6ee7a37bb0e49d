#pragma once

#include <optional>
#include <vector>

#include "game/ladder/LadderRating.h"
#include "game/ladder/LadderSlot.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageOptions.h"

namespace engine {
class Animator;
class Image;
class Label;
class Template;
}  // namespace engine

namespace vexa {

class Countdown;
class LadderMatchElementV2;
class LadderProgressElementV2;
class MainButton;
class RewardHolderSimple;
struct RewardModalSubData;

/// What a ladder page shows of one reply.
struct LadderStatus {
  LadderRating rating;
  std::vector<LadderSlot> rewards, rewardsNextTier, rewardsPreviousTier;
  bool anyUnclaimedRewards = false;
  std::optional<LadderTierToClaim> claimableTier;
  /// Without it the countdown stays as it is.
  std::optional<int> seasonEndIn;
  std::vector<Fixture> matches;
  bool hasToken = false;
  /// 0 when none is on its way.
  int nextTokenIn = 0;
};

/// The ladder: the team's tier and its rewards, the season, the latest matches, and the search for the next one. Each
/// generation reads the server's reply in its own way.
class LadderPageBase : public GamePage {
  COMPONENT(LadderPageBase)

 protected:
  /// From the "data" of "ladder/get-ladder"; also stores the token count. Throws for what it can't use.
  virtual LadderStatus ReadLadder(const Json& data) = 0;
  /// Told when fetching the ladder or a claim fails. None leaves it all to the error pop-up.
  virtual Callback<void(const std::string&)> FailureCallback() { return {}; }
  /// Play or claim, while no whole tier waits.
  virtual void SetupButtons();

  /// Puts the claim button in the place of play. A tap locks it until `EndClaim`.
  void SetupButtonsForClaim(std::string_view text, Callback<> claim);
  void EndClaim();
  /// Stops waiting for any reply to a claim, and for the ladder that follows it.
  void GiveUpClaim();

  LadderStatus ladder;
  /// Where loose rewards fly from.
  Needed<Object> tokenParent;

 private:
  void Enable() override;
  void Update() override;

  void Open();
  void GetLadderData();
  void OnSuccessGetData(const Json& results);
  Task AwaitNews();
  void ShowSeason();
  void ShowMatches();
  void OpenRankingsList();
  /// Neither searches for a match, nor claims, nor slides.
  bool IsFree() const;

  // The tier on screen, and the one that slides in.
  void SetupProgressElement();
  void SetupChangedTier(int previousTier);
  void SpawnProgressElement(bool isHigher);
  LadderProgressElementV2& LatestProgressElement() const;
  void SlideWhenReady();
  Task NextTierSlideIn();

  // Claims.
  void ClaimReward();
  void OnSuccessClaimRewards(const Json& results);
  void OnShowRewardModalHide();
  void ClaimTier();
  void OnSuccessClaimTier(const Json& results);
  void ShowClaimTierTokensAnimations(const RewardModalSubData& tokensAsSingleSubData);
  void OnTierClaimDone();
  void UpdateClaimButton();

  // The search for a match.
  void PlayLadderMatch();
  void OnSearchShown();
  void OnSuccessGetMatch(const Json& results);
  void EndSearch();

  Needed<Object> ladderProgressAnimationObject;
  Needed<LadderProgressElementV2> currentLadderProgressElement;
  Needed<Template> ladderProgressElementTemplate;
  /// One above each slot.
  std::vector<Needed<RewardHolderSimple>> claimTierRewardHolders;
  Needed<Animator> claimTierTokensAnimator;
  Needed<Label> seasonHighText;
  Needed<Image> seasonHighEmblem;
  Needed<Countdown> seasonResetInCountdown;
  Needed<MainButton> openRankingsBtn, playLadderMatchBtn, claimRewardMatchBtn;
  Needed<CanvasGroup> playButtonCanvasGroup, searchingForMatchCanvasGroup;
  Needed<Animator> searchingForMatchAnimator;
  Needed<Label> playLadderMatchFindMatchTxt, seasonHighLabel, matchesLabel;
  Needed<Template> ladderMatchElementTemplate;
  Needed<Object> ladderMatchHolder, noMatchesNotice;

  /// Stands beside the current one until it has slid in.
  Ref<LadderProgressElementV2> newLadderProgressElement;
  TaskHandle slide, news;

  bool claimIsPosted = false;
  /// From a tier claim's reply until what follows the tier has slid in.
  bool tierClaimIsUnderWay = false;
  /// The two things that such a slide waits for: the next reply of the ladder, and the close of the rewards.
  bool claimedTierLastReload = false;
  bool showsTierRewards = false;

  bool pressedPlay = false;
  /// In real time; none until the search display has faded in.
  std::optional<double> timeStartSearchingForMatch;
  /// None until the server has made the match.
  std::optional<PageOptions> matchViewerOptions;
};

}  // namespace vexa
