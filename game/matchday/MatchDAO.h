#pragma once

#include "game/ladder/fixtures/Fixture.h"
#include "game/matchday/MatchMapDAO.h"
#include "game/squad/Team.h"

namespace vexa {

/// A played match with every round's log. What reads an element of a list throws `JsonError` when it is too short.
class MatchDAO : public DataAccessObject<MatchDTO> {
 public:
  /// Throws `JsonError` without maps, statistics, vetoes or one of the teams, or when a round can't be read.
  explicit MatchDAO(std::shared_ptr<MatchDTO> record);
  explicit MatchDAO(MatchDTO&& record) : MatchDAO(std::make_shared<MatchDTO>(std::move(record))) {}

  const std::string& ID() const { return dto->id; }
  int bestOf() const { return dto->bo; }
  const std::string& typeString() const { return dto->type; }
  Fixture::FixtureType type() const { return Fixture::FixtureTypeFromType(dto->type); }
  bool isEntrance() const { return dto->is_entrance; }
  std::optional<int> tournamentID() const { return dto->tournament_id; }
  std::int64_t date() const { return dto->date; }
  /// Of a major or a secondary tournament whose id is known.
  bool IsTournament() const;

  bool IsSeries() const { return maps.size() > 1; }
  /// What every page tells as the result: the maps that each team has won in a series, else the rounds.
  std::array<int, 2> FinalScore() const;

  /// From now on all pages tell its result. With an own one, those before it in its tournament count as watched too.
  void MarkAsWatched() const;

  /// In the order of the team's players.
  const std::vector<PlayerStat>& team1PlayerStats() const { return RequiredAt(playerStats, 0, "player_stats"); }
  const std::vector<PlayerStat>& team2PlayerStats() const { return RequiredAt(playerStats, 1, "player_stats"); }
  /// In percent, map by map.
  std::vector<int> winChancesTeam1() const { return WinChancesOf(dto->win_chance, 0); }
  std::vector<int> winChancesTeam2() const { return WinChancesOf(dto->win_chance, 1); }

  std::vector<MatchMapDAO> maps;
  std::vector<std::vector<PlayerStat>> playerStats;
  Team team1, team2;
  std::vector<WeaponReference> weaponReferences;
  std::vector<Veto> vetoes;
};

}  // namespace vexa
