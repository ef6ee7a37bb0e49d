#pragma once

#include <span>

#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"
#include "game/ladder/LadderRating.h"
#include "game/ladder/page/LadderRewardElementV2.h"

namespace vexa {

/// One tier of the ladder: its name between those of its neighbours, the bar of its hundred points, and its rewards.
class LadderProgressElementV2 : public Component {
  COMPONENT(LadderProgressElementV2)

 public:
  /// Rewards beyond the last slot are left out.
  void Init(const LadderRating& rating, std::span<const LadderSlot> ladderRewards);
  /// With a full bar.
  void InitAsClaimableTier(const LadderTierToClaim& claimableTier);
  /// Shows all of them as taken.
  void TickOffRewards();
  int Tier() const { return shownTier; }
  /// For a tier that the team has just risen to.
  void Celebrate() { rise->Play("Rise"); }

  std::vector<Needed<LadderRewardElementV2>> ladderRewardElements;

 protected:
  virtual bool ShowsRankDown(int tier) const { return tier > 1; }

 private:
  void ShowTier(int tier, int tierAbove);
  void ShowPoints(int points);
  void ShowRewards(std::span<const LadderSlot> rewards);

  int shownTier = 0;

  /// As long as the track at 100 points, and a little longer than its share below that.
  Needed<Object> rankingBarFill;
  float fillMinWidth = 10;
  /// One of each for 0, 10, … 100 points.
  std::vector<Needed<Label>> rankStepTexts;
  std::vector<Needed<Image>> notches;
  Needed<Label> previousTierNameTxt, nextTierNameTxt, rankingPointsAmountTxt;
  Needed<Image> emblem, previousEmblem, nextEmblem;
  /// Replaced by another at every set-up.
  Needed<Object> ratingHeader;
  Needed<Label> rankDownMatchLabel, rankUpMatchLabel;
  Needed<Animator> rise;
};

}  // namespace vexa
