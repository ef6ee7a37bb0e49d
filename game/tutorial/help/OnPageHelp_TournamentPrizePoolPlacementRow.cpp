#include "game/tutorial/help/OnPageHelp_TournamentPrizePoolPlacementRow.h"

#include "game/ladder/fixtures/Fixture.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(OnPageHelp_TournamentPrizePoolPlacementRow, Component, placementTxt, rewardAmountTxt)

namespace {

constexpr int kChampionsRows = 4;

std::vector<const char*> PlacementTerms(FixtureType type) {
  const auto afterTheFirstFour = [](std::vector<const char*> terms) {
    terms.insert(terms.begin(), {"Matches/NextMatch/Winner", "Matches/NextMatch/RunnerUp",
                                 "Tournaments/RoundNames/Bronze", "Tournaments/4th Place"});
    return terms;
  };
  switch (type) {
    case FixtureType::Major:
      return {"Matches/NextMatch/Winner",
              "Matches/NextMatch/RunnerUp",
              "Tournaments/RoundNames/SemiFinals",
              "Tournaments/RoundNames/QuarterFinals",
              "Tournaments/TourneyNames/Legends",
              "Tournaments/TourneyNames/Region Playoffs",
              "Tournaments/TourneyNames/Minor Groups",
              "Tournaments/TourneyNames/Closed Qualifiers",
              "Tournaments/TourneyNames/Open Qualifiers"};
    case FixtureType::VuverOzivar: return afterTheFirstFour({});
    case FixtureType::DOZ: return afterTheFirstFour({"Tournaments/5th-6th", "Tournaments/7th-8th"});
    case FixtureType::ZAVEZ:
      return afterTheFirstFour({"Tournaments/5th-8th", "Tournaments/9th-12th", "Tournaments/13th-16th"});
    case FixtureType::VUREDURUV:
      return afterTheFirstFour(
          {"Tournaments/5th-8th", "Tournaments/9th-11th", "Tournaments/12th-14th", "Tournaments/15th-16th"});
    default: return {};
  }
}

std::string PlacementText(int index, FixtureType type) {
  const std::vector<const char*> terms = PlacementTerms(type);
  if (index < 0 || index >= std::ssize(terms)) return {};
  const std::string placement = LocalizeHelper::Get(terms[index]);
  if (type != FixtureType::Major || index >= kChampionsRows) return placement;
  return Format(LocalizeHelper::Get("Tournaments/Champions Placement"), placement);
}

}  // namespace

void OnPageHelp_TournamentPrizePoolPlacementRow::Init(int index, FixtureType type, int amount) {
  placementTxt->SetText(PlacementText(index, type));
  rewardAmountTxt->SetText(UtilityFunctions::CashToString(amount, false, std::to_string(amount).size() > 7));
}

}  // namespace vexa
