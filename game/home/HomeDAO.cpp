#include "game/home/HomeDAO.h"

#include <algorithm>

#include "game/net/Required.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"

namespace vexa {
namespace {

bool WaitsToBeWatched(const FixtureDAO& match) {
  return !match.IsThisOrNewerMatchWatch() && match.timeStart() >= DateAndTimeHelper::TwoDaysAgo();
}

int TournamentOf(const TournamentPrizeDAO& prize) { return prize.tournamentReference.tournamentID(); }

}  // namespace

HomeDAO::HomeDAO(HomeDTO&& record)
    : DataAccessObject(std::move(record)),
      matches(WrapAll<FixtureDAO>(dto->matches)),
      training(Required(dto->training, "training")),
      ladderInfo(Required(dto->ladder_info, "ladder_info")),
      youth(Required(dto->youth, "youth")),
      tradeOffers(Required(dto->trade_offers, "trade_offers")),
      majorStatus(dto->major_status),
      auxStatus(dto->aux_status),
      tournamentPrizes(WrapAll<TournamentPrizeDAO>(dto->tournament_prizes)),
      missions(WrapAll<MissionDAO>(dto->missions)) {}

void HomeDAO::UpdateMissions(Records<MissionDTO> records) {
  dto->missions = std::move(records);
  missions = WrapAll<MissionDAO>(dto->missions);
}

std::vector<MissionDAO> HomeDAO::ArrangedMissions() const {
  std::vector<MissionDAO> arranged = missions;
  std::ranges::stable_sort(arranged, std::greater(), [](const MissionDAO& mission) {
    return std::pair(mission.isClaimable(), mission.progressPercentage());
  });
  return arranged;
}

std::vector<TournamentPrizeDAO> HomeDAO::ArrangedPrizes() const {
  std::vector<TournamentPrizeDAO> arranged = tournamentPrizes;
  std::ranges::stable_sort(arranged, std::greater(), TournamentOf);
  std::erase_if(arranged, [&](const TournamentPrizeDAO& prize) {
    return std::ranges::any_of(matches, [&](const FixtureDAO& match) {
      return match.tournamentID() == TournamentOf(prize) && WaitsToBeWatched(match);
    });
  });
  return arranged;
}

}  // namespace vexa
