/*
 * Holds the records that a match reply is read into, a match with its maps and each map with its
 * rounds. Lists in `std::optional` keep a missing list apart from an empty one, so that `MatchDAO`
 * and `MatchMapDAO` can insist on those they need.
 */
#pragma once

#include "game/matchday/Veto.h"
#include "game/matchday/WinChances.h"
#include "game/squad/TeamDTO.h"
#include "game/viewer/MapRoundDAO.h"

namespace vexa {

struct MatchMapDTO : DataTransferObject {
  std::vector<int> score;
  // The number of the winning team, 1 or 2, as `MatchDAO::FinalScore` counts it.
  int winner = 0;
  std::string name;
  // The number of the team that attacks first.
  int t_first = 0;
  std::optional<Records<MapRoundDTO>> rounds;
};
DESCRIBE(MatchMapDTO, score, winner, name, t_first, rounds)

/// A played match as the server sends it. Read it through `MatchDAO`.
struct MatchDTO : DataTransferObject {
  std::string id;
  int bo = 0;
  std::string type;
  bool is_entrance = false;
  std::optional<int> tournament_id;
  std::int64_t date = 0;
  WinChances win_chance;
  std::optional<Records<MatchMapDTO>> maps;
  std::optional<std::vector<std::optional<Records<PlayerStatsDTO>>>> player_stats;  ///< by team, then by player
  std::shared_ptr<TeamDTO> team1;
  std::shared_ptr<TeamDTO> team2;
  Records<WeaponReferenceDTO> weapon_reference;
  std::optional<Records<VetoDTO>> veto;
};
DESCRIBE(MatchDTO, id, bo, type, is_entrance, tournament_id, date, win_chance, maps, player_stats, team1, team2,
         weapon_reference, veto)

}  // namespace vexa
