/*
 * Wraps a match record and answers what takes more than one field: whether it belongs to a
 * tournament, which result to show, and what to store once it was watched. The base class is
 * initialized first, so the member initializers can already read `dto`.
 */
#include "game/matchday/MatchDAO.h"

#include <algorithm>

#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/app/preferences/PlayerPrefsManager.h"

namespace vexa {
namespace {

/// A null keeps its place, since statistics and players go together by position.
std::vector<PlayerStat> WrapStats(const std::optional<Records<PlayerStatsDTO>>& team, int) {
  return MakeEach(team, "", [](const auto& stats, int) { return PlayerStat(stats); });
}

}  // namespace

MatchDAO::MatchDAO(std::shared_ptr<MatchDTO> record)
    : DataAccessObject(std::move(record)),
      maps(MakeEach(dto->maps, "maps", [](const auto& map, int) { return MatchMapDAO(map); })),
      playerStats(MakeEach(dto->player_stats, "player_stats", WrapStats)),
      team1(Required(dto->team1, "team1")),
      team2(Required(dto->team2, "team2")),
      weaponReferences(WrapAll<WeaponReference>(dto->weapon_reference)),
      vetoes(WrapAll<Veto>(*Required(dto->veto, "veto"))) {}

bool MatchDAO::IsTournament() const {
  using enum Fixture::FixtureType;
  // An ID alone is not enough: a ladder, cup or friendly match that carries one still gives false.
  return dto->tournament_id && type() != Ladder && type() != Cup && type() != Friendly;
}

void MatchDAO::MarkAsWatched() const {
  PlayerPrefsManager::SetMatchIsWatched(ID());
  const auto own = PlayerPrefHelper::OwnTeamId();
  // Past this line the own team played, and `IsTournament` has made sure that `tournamentID()`
  // holds a value to dereference.
  if (!IsTournament() || (team1.teamID() != own && team2.teamID() != own)) return;
  PlayerPrefsManager::TrySetNewestMatchInTournamentWatchedTimeStarted(type(), *tournamentID(), date());
  PlayerPrefsManager::SetLastSeenMatch(ID());
}

// Three maps won by teams 1, 2 and 1 give {2, 1}; a single map gives its rounds, and no maps give
// {0, 0}.
std::array<int, 2> MatchDAO::FinalScore() const {
  if (maps.empty()) return {};
  if (!IsSeries()) return maps.front().FinalScore();
  const auto mapsOf = [this](int team) {
    return static_cast<int>(std::ranges::count(maps, team, &MatchMapDAO::winner));
  };
  return {mapsOf(1), mapsOf(2)};
}

}  // namespace vexa
