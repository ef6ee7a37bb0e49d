/*
 * Adds up the teams' card levels on the first map and shows them beside the win chance. Init sets
 * the label and the chance at once, but leaves the card sums to a task that runs a frame later.
 * FadeInSequence then reveals the three displays one after another, and PrepareToRedoSequence sets
 * them back for the next round.
 */
#include "game/matchday/prematch/cards/PrematchCardStrengthAndWinChance.h"

#include <algorithm>
#include <functional>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/matchday/prematch/PrematchComparison.h"

namespace vexa {

namespace {

constexpr size_t kAttackCardsThatCount = 4;
constexpr float kMaximumDelta = 6;
// With kMaximumDelta this limits a bar to 6 * 20 = 120 units.
constexpr float kUnitsPerPoint = 20;

/// The sum of the levels: in attack of the highest few, in defence of all.
float StrengthOf(const std::vector<TacticCard>& cards, const std::string& map, TacticCard::TacticSide side) {
  std::vector<int> levels;
  for (const TacticCard& card : cards)
    if (card.mapID() == map && card.side() == side) levels.push_back(card.level());
  std::ranges::sort(levels, std::greater());
  // Relies on the sort above, and both cuts and fills up. Levels 3, 9, 5, 7, 2 become 9, 7, 5, 3
  // and give 24; levels 5 and 3 become 5, 3, 0, 0 and give 8, as the added zeros change nothing.
  if (side == TacticCard::TacticSide::Terrorist) levels.resize(kAttackCardsThatCount);
  float sum = 0;
  for (const int level : levels) sum += static_cast<float>(level);
  return sum;
}

}  // namespace

DESCRIBE_COMPONENT(PrematchCardStrengthAndWinChance, PrematchPart, fadeCanvasGroup, mapNameTxt, ctCardStrengths,
                   tCardStrengths, cardWinChance)

void PrematchCardStrengthAndWinChance::Init(const Team& leftTeam, const Team& rightTeam,
                                            const std::vector<int>& winChancesLeft,
                                            const std::vector<int>& winChancesRight,
                                            const std::vector<std::string>& maps) {
  fadeCanvasGroup->SetAlpha(0);
  mapNameTxt->SetText(GetTextFromMapIdentifier(FirstOf(maps)));
  cardWinChance->Init(winChancesLeft, winChancesRight);
  Run(InitializeCardStrengths(leftTeam.cards, rightTeam.cards, FirstOf(maps)));
}

Task PrematchCardStrengthAndWinChance::InitializeCardStrengths(std::vector<TacticCard> leftCards,
                                                               std::vector<TacticCard> rightCards, std::string map) {
  // From here on the sums arrive after Init has returned. InitAll also puts the displays back to
  // zero, so a reveal must not have begun counting by then.
  co_await EndOfFrame();
  const auto strengths = [&](TacticCard::TacticSide side) {
    return PrematchComparison::Values{StrengthOf(leftCards, map, side), StrengthOf(rightCards, map, side)};
  };
  // One call for both sides gives them one scale. Gaps of 3 and 2 make bars of 60 and 40 units;
  // gaps of 12 and 3 would make 120 and 30.
  PrematchComparison::InitAll({{ctCardStrengths, strengths(TacticCard::TacticSide::CounterTerrorist)},
                               {tCardStrengths, strengths(TacticCard::TacticSide::Terrorist)}},
                              kMaximumDelta, kUnitsPerPoint);
}

void PrematchCardStrengthAndWinChance::FadeInSequence() {
  Fade(fadeCanvasGroup, 1);
  // The three delays run from the same moment, not from each other. Each strength display then
  // waits a beat before it counts, so this one starts to count at 1.25 seconds and the next at
  // 1.5.
  Later(0.75f, [this] { ctCardStrengths->ShowCardStrengthSequence(); });
  Later(1, [this] { tCardStrengths->ShowCardStrengthSequence(); });
  Later(1.25f, [this] { cardWinChance->ShowWinChanceSequence(); });
}

void PrematchCardStrengthAndWinChance::PrepareToRedoSequence() {
  // The displays keep their end values, so another FadeInSequence needs no new Init.
  ctCardStrengths->PrepareToRedoSequence();
  tCardStrengths->PrepareToRedoSequence();
  cardWinChance->PrepareToRedoSequence();
}

}  // namespace vexa
