#pragma once

#include <vector>

#include "game/economy/TokenStatsDAO.h"
#include "game/economy/trade/TradeOfferDAO.h"
#include "game/home/missions/MissionDAO.h"
#include "game/ladder/fixtures/FixtureDAO.h"
#include "game/tournaments/AuxStatusDAO.h"
#include "game/tournaments/MajorStatusDAO.h"
#include "game/tournaments/TournamentPrizeDAO.h"

namespace vexa {

/// The "data" of "team/get-home".
struct HomeDTO : DataTransferObject {
  int major_season = 0;
  int ladder_season = 0;
  bool has_available_update = false;
  Records<FixtureDTO> matches;
  std::shared_ptr<TokenStatsDTO> training, ladder_info, youth;
  std::shared_ptr<TradeOfferDTO> trade_offers;
  std::shared_ptr<MajorStatusDTO> major_status;
  Records<MissionDTO> missions;
  std::vector<SharedJson> rewards;
  Records<TournamentPrizeDTO> tournament_prizes;
  std::shared_ptr<AUXStatusDTO> aux_status;
  bool training_chest_claimed = false;
};
DESCRIBE(HomeDTO, major_season, ladder_season, has_available_update, matches, training, ladder_info, youth,
         trade_offers, major_status, missions, rewards, tournament_prizes, aux_status, training_chest_claimed)

/// All that the home page shows.
class HomeDAO : public DataAccessObject<HomeDTO> {
 public:
  /// Throws `JsonError` without one of the three tokens, or without the trade offers.
  explicit HomeDAO(HomeDTO&& record);

  int majorSeason() const { return dto->major_season; }
  int ladderSeason() const { return dto->ladder_season; }
  bool hasAvailableUpdate() const { return dto->has_available_update; }
  /// Today's.
  bool trainingChestClaimed() const { return dto->training_chest_claimed; }

  void UpdateMissions(Records<MissionDTO> records);
  /// What can be claimed comes first, then what is nearest to it.
  std::vector<MissionDAO> ArrangedMissions() const;
  /// The newest tournament's first, and none that would give away a match which the player may still want to watch.
  std::vector<TournamentPrizeDAO> ArrangedPrizes() const;

  std::vector<FixtureDAO> matches;
  TokenStatsDAO training, ladderInfo, youth;
  TradeOfferDAO tradeOffers;
  MajorStatusDAO majorStatus;
  AuxStatusDAO auxStatus;
  std::vector<TournamentPrizeDAO> tournamentPrizes;
  std::vector<MissionDAO> missions;
};

}  // namespace vexa
