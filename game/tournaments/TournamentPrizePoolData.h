#pragma once

#include "game/economy/Reward.h"

namespace vexa {

/// What every placement of the major and of the four secondary tournaments pays.
struct TournamentPrizePoolData {
  using Prize = std::optional<Reward>;

  /// A tournament that is left out has no prizes. One that lacks a placement throws `JsonError`; only the major's
  /// "champions" may be missing, which leaves its first four empty.
  static TournamentPrizePoolData TournamentPrizePoolDataFromToken(const Json& token);

  Prize majorChampionsWinnerPrize, majorChampionsRunnerUpPrize, majorChampionsSemiPrize, majorChampionsQuarterPrize,
      majorLegendsPrize, majorRegionalsPrize, majorMinorGroupsPrize, majorMinorClosedQualPrize, majorMinorOpenQualPrize;
  Prize vuverozivarWinnerPrize, vuverozivarRunnerUpPrize, vuverozivarBronzePrize, vuverozivar4thPrize;
  Prize dozWinnerPrize, dozRunnerUpPrize, dozBronzePrize, doz4thPrize, doz5thTo6thPrize, doz7thTo8thPrize;
  Prize zavezWinnerPrize, zavezRunnerUpPrize, zavezBronzePrize, zavez4thPrize, zavez5thTo8thPrize, zavez9thTo12thPrize,
      zavez13thTo16thPrize;
  Prize vureduruvWinnerPrize, vureduruvRunnerUpPrize, vureduruvBronzePrize, vureduruv4thPrize, vureduruv5thTo8thPrize,
      vureduruv9thTo11thPrize, vureduruv12thTo14thPrize, vureduruv15thTo16thPrize;

  /// The same, best placement first.
  std::vector<Prize> majorPrizes, vuverozivarPrizes, dozPrizes, zavezPrizes, vureduruvPrizes;

 private:
  void ReadMajor(const Json& major);
  void ReadSecondaries(const Json& token);
};

}  // namespace vexa
