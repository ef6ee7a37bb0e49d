/*
 * Fills one tier's display from either a team's rating or a tier that waits to be claimed. Both
 * ways run through ShowTier, ShowPoints and ShowRewards; a claimable tier simply counts as having
 * full points. The tier shown is kept, so that the page can compare two elements when one replaces
 * the other.
 */
#include "game/ladder/page/LadderProgressElementV2.h"

#include <algorithm>
#include <limits>

#include "game/ladder/LadderLeague.h"
#include "game/skins/tiles/RarityHeader.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderProgressElementV2, Component, rankingBarFill, fillMinWidth, ladderRewardElements,
                   rankStepTexts, notches, previousTierNameTxt, nextTierNameTxt, rankingPointsAmountTxt, emblem,
                   previousEmblem, nextEmblem, ratingHeader, rankDownMatchLabel, rankUpMatchLabel, rise)

namespace {

constexpr int kLowestTier = 1;
constexpr int kFullPoints = 100, kPointsAStep = 10;
constexpr float kPassedAlpha = 0.4f;

/// So that a step up or down from it can't overflow.
int Bounded(int tier) {
  return std::clamp(tier, std::numeric_limits<int>::min() + 1, std::numeric_limits<int>::max() - 1);
}

}  // namespace

void LadderProgressElementV2::Init(const LadderRating& rating, std::span<const LadderSlot> ladderRewards) {
  ShowTier(Bounded(rating.tier()), rating.nextTier());
  // Only Init decides on this label; InitAsClaimableTier leaves its visibility alone.
  rankDownMatchLabel->SetActive(ShowsRankDown(rating.tier()));
  ShowPoints(rating.rating());
  ShowRewards(ladderRewards);
}

void LadderProgressElementV2::InitAsClaimableTier(const LadderTierToClaim& claimableTier) {
  const int tier = Bounded(claimableTier.tier);
  ShowTier(tier, tier + 1);
  ShowPoints(kFullPoints);
  ShowRewards(claimableTier.rewards);
}

void LadderProgressElementV2::TickOffRewards() {
  for (const Ref<LadderRewardElementV2>& slot : ladderRewardElements) {
    // The changed copy goes back through SetData, so that the slot's look follows its flags.
    LadderSlot reward = slot->ladderRewardData;
    reward.claimable = false;
    reward.claimed = true;
    slot->SetData(reward);
  }
}

void LadderProgressElementV2::ShowTier(int tier, int tierAbove) {
  shownTier = tier;
  rankDownMatchLabel->SetText(LocalizeHelper::Get("Game/Rank Down Match"));
  rankUpMatchLabel->SetText(LocalizeHelper::Get("Game/Rank Up Match"));
  const auto show = [](int shown, Label& name, Image& picture) {
    name.SetText(LadderRating::GetTierName(shown));
    picture.SetSprite(LadderLeague::EmblemOf(shown));
  };
  show(tier, *RarityHeader::Replace(ratingHeader, LadderLeague::RarityOf(tier))->mainText, *emblem);
  show(tier - 1, *previousTierNameTxt, *previousEmblem);
  show(tierAbove, *nextTierNameTxt, *nextEmblem);
  // Tiers 0 and 1 share a name, and no team falls below 1.
  previousTierNameTxt->SetActive(tier > kLowestTier);
  previousEmblem->SetActive(tier > kLowestTier);
  // The highest tier comes as its own successor, or with one that has no name.
  const bool canRise = tierAbove > tier && !LadderRating::GetTierName(tierAbove).empty();
  nextTierNameTxt->SetActive(canRise);
  nextEmblem->SetActive(canRise);
  rankUpMatchLabel->SetActive(canRise);
}

void LadderProgressElementV2::ShowPoints(int points) {
  // Points outside the bar are cut off: 140 fills it and -20 leaves a share of 0.
  const float share = static_cast<float>(std::clamp(points, 0, kFullPoints)) / kFullPoints;
  rankingBarFill->SetAnchors({0, 0}, {share, 1});
  // At 0 points the bar is still fillMinWidth wide. At 100 the extra width is dropped, or the bar
  // would stick out of its track.
  rankingBarFill->SetSizeDelta({share < 1 ? fillMinWidth : 0, 0});
  // 35 points fade steps 0 to 3, and 100 points fade all eleven. The cap keeps higher points from
  // asking for a step that isn't there, for which at() would throw.
  for (int step = 0; step * kPointsAStep <= std::min(points, kFullPoints); ++step) {
    rankStepTexts.at(step)->SetColor(Color::White().WithAlpha(kPassedAlpha));
    notches.at(step)->SetColor(Color::White().WithAlpha(kPassedAlpha));
  }
  rankingPointsAmountTxt->SetText(LadderRating::PointsText(points));
}

void LadderProgressElementV2::ShowRewards(std::span<const LadderSlot> rewards) {
  // With fewer rewards than slots, the remaining slots keep what they show.
  for (std::size_t slot = 0; slot < std::min(rewards.size(), ladderRewardElements.size()); ++slot)
    ladderRewardElements[slot]->SetData(rewards[slot]);
}

}  // namespace vexa
