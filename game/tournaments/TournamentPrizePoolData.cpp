#include "game/tournaments/TournamentPrizePoolData.h"

#include "engine/core/Json.h"

namespace vexa {
namespace {

using Prize = TournamentPrizePoolData::Prize;

struct Placement {
  std::string_view key;  // the best place of its band, or a stage
  Prize& prize;
};
using Placements = std::initializer_list<Placement>;

void ReadPrizes(const Json& tournament, std::vector<Prize>& list, Placements placements) {
  for (const Placement& placement : placements) {
    const auto read = [&](const Json& reward) { placement.prize = Reward::RewardFromToken(reward); };
    if (!WithMember(tournament, placement.key, read)) throw JsonError(std::string(placement.key), "missing");
    list.push_back(placement.prize);
  }
}

bool ReadPrizesIfPresent(const Json& parent, std::string_view key, std::vector<Prize>& list, Placements placements) {
  return WithMember(parent, key, [&](const Json& tournament) { ReadPrizes(tournament, list, placements); });
}

}  // namespace

TournamentPrizePoolData TournamentPrizePoolData::TournamentPrizePoolDataFromToken(const Json& token) {
  TournamentPrizePoolData pool;
  WithMember(token, "major", [&](const Json& major) { pool.ReadMajor(major); });
  pool.ReadSecondaries(token);
  return pool;
}

void TournamentPrizePoolData::ReadMajor(const Json& major) {
  const Placements champions = {{"1", majorChampionsWinnerPrize},
                                {"2", majorChampionsRunnerUpPrize},
                                {"3", majorChampionsSemiPrize},
                                {"5", majorChampionsQuarterPrize}};
  if (!ReadPrizesIfPresent(major, "champions", majorPrizes, champions)) majorPrizes.resize(champions.size());
  ReadPrizes(major, majorPrizes,
             {{"legends", majorLegendsPrize},
              {"minor_playoff", majorRegionalsPrize},
              {"minor_groups", majorMinorGroupsPrize},
              {"closed_qual", majorMinorClosedQualPrize},
              {"open_qual", majorMinorOpenQualPrize}});
}

void TournamentPrizePoolData::ReadSecondaries(const Json& token) {
  ReadPrizesIfPresent(token, "vuverozivar", vuverozivarPrizes,
                      {{"1", vuverozivarWinnerPrize},
                       {"2", vuverozivarRunnerUpPrize},
                       {"3", vuverozivarBronzePrize},
                       {"4", vuverozivar4thPrize}});
  ReadPrizesIfPresent(token, "doz", dozPrizes,
                      {{"1", dozWinnerPrize},
                       {"2", dozRunnerUpPrize},
                       {"3", dozBronzePrize},
                       {"4", doz4thPrize},
                       {"5", doz5thTo6thPrize},
                       {"7", doz7thTo8thPrize}});
  ReadPrizesIfPresent(token, "zavez", zavezPrizes,
                      {{"1", zavezWinnerPrize},
                       {"2", zavezRunnerUpPrize},
                       {"3", zavezBronzePrize},
                       {"4", zavez4thPrize},
                       {"5", zavez5thTo8thPrize},
                       {"9", zavez9thTo12thPrize},
                       {"13", zavez13thTo16thPrize}});
  ReadPrizesIfPresent(token, "vureduruv", vureduruvPrizes,
                      {{"1", vureduruvWinnerPrize},
                       {"2", vureduruvRunnerUpPrize},
                       {"3", vureduruvBronzePrize},
                       {"4", vureduruv4thPrize},
                       {"5", vureduruv5thTo8thPrize},
                       {"9", vureduruv9thTo11thPrize},
                       {"12", vureduruv12thTo14thPrize},
                       {"15", vureduruv15thTo16thPrize}});
}

}  // namespace vexa
