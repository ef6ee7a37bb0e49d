/*
 * Names tiers and points in the current language, and changes a team's rating record. Names come
 * from a table indexed by the tier. `ChangeTier` writes through `dto`, which several ratings can
 * share, so call `Copy` first when the others must keep their values.
 */
#include "game/ladder/LadderRating.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

// Neither can be mistaken for a printed step, as those start at 1.
constexpr int kAlone = 0, kElite = -1;

struct TierName {
  std::string_view term;
  int step;  // the number after the name, or one of the two above
};

// The index is the tier, so the order matters and a new row shifts all the tiers after it. The
// groups end at 5, 9, 12 and 14 as in `LadderLeague`; keep the two tables in step.
constexpr TierName kTierNames[] = {{"Game/Tier/Bronze", 1},
                                   {"Game/Tier/Bronze", 1},
                                   {"Game/Tier/Bronze", 2},
                                   {"Game/Tier/Bronze", 3},
                                   {"Game/Tier/Bronze", 4},
                                   {"Game/Tier/Bronze", kElite},
                                   {"Game/Tier/Silver", 1},
                                   {"Game/Tier/Silver", 2},
                                   {"Game/Tier/Silver", 3},
                                   {"Game/Tier/Silver", kElite},
                                   {"Game/Tier/Gold", 1},
                                   {"Game/Tier/Gold", 2},
                                   {"Game/Tier/Gold", kElite},
                                   {"Game/Tier/Platinum", 1},
                                   {"Game/Tier/Platinum", kElite},
                                   {"Game/Tier/Diamond", kElite},
                                   {"Game/Tier/Supreme Master", kAlone},
                                   {"Game/Tier/Global Elite", kAlone}};

/// A tier is whatever number the server sent, so the sum is formed where it can't overflow.
int Shifted(int tier, std::int64_t step) { return static_cast<int>(tier + step); }

}  // namespace

std::string LadderRating::GetTierName(int tier) {
  // The tier comes from the server or from `previousTier`, which can give -1, so it is checked
  // before it becomes an index.
  if (tier < 0 || tier >= std::ssize(kTierNames)) return "";
  const auto& [term, step] = kTierNames[tier];
  const std::string name = LocalizeHelper::Get(term);
  if (step == kAlone) return name;
  // Tier 7 has step 2 and reads "Silver 2" in English; tier 9 has `kElite` and gets the translated
  // word for elite in place of a number.
  return name + " " + (step == kElite ? LocalizeHelper::Get("Game/Elite") : std::to_string(step));
}

std::string LadderRating::PointsText(int points) {
  // The number is passed twice: once to be printed and once to choose the plural form.
  return Format("{0} {1}", points, LocalizeHelper::GetPlural("Game/Points.abbr", points));
}

int LadderRating::previousTier() const { return Shifted(dto->tier, -1); }

// Never below the current tier: a record at tier 17 whose `next_tier` is missing, and so 0, gives
// 17.
int LadderRating::nextTier() const { return std::max(dto->tier, dto->next_tier); }

// Shifts both tiers by the same step, so their distance stays. Tier 7 with next tier 8 and 60
// points becomes 8, 9 and 0 points going up, or 6, 7 and 100 going down. Season highs and ranks
// are left alone.
void LadderRating::ChangeTier(bool higher) {
  const int step = higher ? 1 : -1;
  dto->tier = Shifted(dto->tier, step);
  dto->next_tier = Shifted(dto->next_tier, step);
  dto->rating = higher ? 0 : 100;
}

// Points this rating at a new record and leaves the old one untouched for whoever still shares it.
// `source` must have a record.
void LadderRating::Copy(const LadderRating& source) { dto = std::make_shared<TeamLadderRatingDTO>(*source.dto); }

}  // namespace vexa
