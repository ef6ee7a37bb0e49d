#pragma once

#include "game/economy/TokenStatsDAO.h"
#include "game/gameroom/TrainingAndStreamingData.h"
#include "game/talents/StaffLevelDAO.h"

namespace vexa {

/// The "data" of "training/run-team-training".
struct TeamTrainingDTO : DataTransferObject {
  Records<TrainingAndStreamingResultDTO> results;
  int xp_points = 0;
  std::shared_ptr<StaffLevelDTO> staff_level;
  std::shared_ptr<TokenStatsDTO> token_info;
};
DESCRIBE(TeamTrainingDTO, results, xp_points, staff_level, token_info)

/// What one training brought the whole squad. All lists keep the reply's order.
class TeamTrainingDAO : public DataAccessObject<TeamTrainingDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  int xpPoint() const { return dto->xp_points; }
  std::vector<TrainingAndStreamingData> mainTeamResults() const { return ResultsOf(true); }
  std::vector<TrainingAndStreamingData> academyTeamResults() const { return ResultsOf(false); }
  /// The squad as it is after the training.
  std::vector<GameRoomPlayerDAO> getResultPlayers() const;

  StaffLevelDAO staffLevel{dto->staff_level};
  TokenStatsDAO tokenInfo{dto->token_info};
  /// A result that names no player is left out.
  std::vector<TrainingAndStreamingData> results = WrapResults(*dto);

 private:
  static std::vector<TrainingAndStreamingData> WrapResults(const TeamTrainingDTO& record);
  std::vector<TrainingAndStreamingData> ResultsOf(bool onTeam) const;
};

}  // namespace vexa
