#pragma once

#include <array>

#include "game/viewer/MapRoundInfoDAO.h"
#include "game/viewer/RoundActions.h"

namespace vexa {

struct MapRoundDTO : DataTransferObject {
  std::vector<int> score;
  std::shared_ptr<MapRoundInfoDTO> round_info;
  SharedJson actions;  ///< a list, kept as it came so that it can be written back
};
DESCRIBE(MapRoundDTO, score, round_info, actions)

/// One round of a map with its log.
class MapRoundDAO : public DataAccessObject<MapRoundDTO> {
 public:
  /// `roundNumber` counts from 0. Throws `JsonError` without a summary or a log, or when either can't be read.
  MapRoundDAO(std::shared_ptr<MapRoundDTO> record, int roundNumber);

  bool isOvertime() const { return current > 30; }
  /// At the round's start.
  const std::vector<int>& score() const { return dto->score; }
  int team1Score() const { return score().size() > 0 ? score()[0] : 0; }
  int team2Score() const { return score().size() > 1 ? score()[1] : 0; }
  /// At its end; team 1's, then team 2's.
  std::array<int, 2> ScoreAfter() const;
  bool team1IsWinner() const { return roundInfo.winner() == 1; }
  bool team2IsWinner() const { return roundInfo.winner() == 2; }
  bool team1IsTerrorist() const { return roundInfo.terrorist() == 1; }
  bool team2IsTerrorist() const { return roundInfo.terrorist() == 2; }

  int current;
  MapRoundInfoDAO roundInfo;
  std::vector<RoundActions> roundActions;
};

}  // namespace vexa
