#pragma once

#include "game/ladder/fixtures/FixtureDAO.h"
#include "game/matchday/Veto.h"
#include "game/matchday/WinChances.h"

namespace vexa {

struct PreMatchDTO : FixtureHeadDTO {
  int season = 0;
  bool is_entrance = false;
  std::shared_ptr<TeamDTO> team1;
  std::shared_ptr<TeamDTO> team2;
  std::optional<std::vector<std::string>> maps;
  WinChances win_chance;
  Records<VetoDTO> veto;
};
DESCRIBE_FROM(PreMatchDTO, FixtureHeadDTO, season, is_entrance, team1, team2, maps, win_chance, veto)

/// A match that is about to be played.
class PreMatchDAO : public FixtureAccess<PreMatchDTO> {
 public:
  /// Throws `JsonError` without one of the teams.
  explicit PreMatchDAO(std::shared_ptr<PreMatchDTO> record);
  explicit PreMatchDAO(PreMatchDTO&& record) : PreMatchDAO(std::make_shared<PreMatchDTO>(std::move(record))) {}

  const std::string& score() const { return dto->score; }
  int season() const { return dto->season; }

  // These throw `JsonError` when the reply left them out.
  const std::vector<std::string>& maps() const { return *Required(dto->maps, "maps"); }
  /// In percent, map by map.
  std::vector<int> winChancesTeam1() const { return WinChancesOf(dto->win_chance, 0); }
  std::vector<int> winChancesTeam2() const { return WinChancesOf(dto->win_chance, 1); }

  /// Appends the vetoes of a stored reply. A text that is none adds nothing.
  void AddDemoVetoData(std::string_view demoString);

  std::string fixtureName = Fixture::GetMatchName(type(), round());
  std::vector<Veto> vetoes = WrapAll<Veto>(dto->veto);
};

}  // namespace vexa
