#pragma once

#include "game/matchday/MatchDTO.h"
#include "game/viewer/clips/MapType.h"

namespace vexa {

/// One map of a played match. What reads an element of a list throws `JsonError` when the list is too short.
class MatchMapDAO : public DataAccessObject<MatchMapDTO> {
 public:
  /// Throws `JsonError` without rounds, or when one can't be read.
  explicit MatchMapDAO(std::shared_ptr<MatchMapDTO> record);

  /// The maps that each team had won when this one began. The map's own score is in its rounds.
  const std::vector<int>& score() const { return dto->score; }
  int team1Score() const { return RequiredAt(score(), 0, "score"); }
  int team2Score() const { return RequiredAt(score(), 1, "score"); }
  int winner() const { return dto->winner; }
  /// The rounds that each team has won.
  std::array<int, 2> FinalScore() const { return rounds.empty() ? std::array<int, 2>() : rounds.back().ScoreAfter(); }
  const std::string& name() const { return dto->name; }
  MapType mapType() const;
  /// The team that attacks first.
  int terroristsFirst() const { return dto->t_first; }
  /// Whether that is team 1.
  bool isTerroristsFirst() const { return dto->t_first == 1; }
  const MapRoundDAO& firstRound() const { return RequiredAt(rounds, 0, "rounds"); }
  const MapRoundDAO& lastRound() const { return rounds.empty() ? firstRound() : rounds.back(); }

  std::vector<MapRoundDAO> rounds;
};

}  // namespace vexa
