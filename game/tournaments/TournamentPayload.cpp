#include "game/tournaments/TournamentPayload.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/squad/Team.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

std::optional<MatchScore> MatchScore::Of(const Fixture& match) {
  const std::size_t dash = match.score ? match.score->find('-') : std::string::npos;
  if (dash == std::string::npos) return std::nullopt;
  const auto first = ParseInteger(match.score->substr(0, dash)), second = ParseInteger(match.score->substr(dash + 1));
  if (!first || !second || *second < 0 || !std::in_range<int>(std::max(*first, *second))) return std::nullopt;
  return MatchScore{static_cast<int>(*first), static_cast<int>(*second)};
}

bool IsScored(const Fixture& match) { return MatchScore::Of(match).has_value(); }

bool IsOwn(int teamID) { return teamID == PlayerPrefHelper::OwnTeamId(); }

bool IsOwn(const Team* team) { return team && team->teamID() == PlayerPrefHelper::OwnTeamId(); }

bool IsOwn(const Fixture& match) { return match.IsInMatch(PlayerPrefHelper::OwnTeamId()); }

TeamList ReadTeams(const Json& payload) {
  TeamList teams;
  for (const auto& record : Read<Records<TeamDTO>>(payload, "teams"))
    if (record) teams.push_back(std::make_shared<Team>(record));
  return teams;
}

std::vector<Fixture> ReadMatches(const Json& holder, const TeamList& teams) {
  std::vector<Fixture> matches;
  WithElements(holder, "matches", [&](const Json& match) {
    matches.emplace_back(Fixture::FixtureFromToken(match)).SetTeamsFromIDs(teams);
  });

  std::vector<Fixture*> toWatch;
  for (Fixture& match : matches)
    if (IsOwn(match) && !UtilityFunctions::IsMatchWatchedOrOlderThan48Hours(&match)) toWatch.push_back(&match);
  if (toWatch.empty()) return matches;
  const std::string& oldest = (*std::ranges::min_element(toWatch, {}, &Fixture::timeStart))->id;
  for (Fixture* match : toWatch) match->oldestToWatchID = oldest;
  return matches;
}

void ReadRounds(const Json& payload, std::string_view key, const TeamList& teams,
                FunctionRef<void(int, std::vector<Fixture>)> take) {
  WithElements(payload, key, [&](const Json& round) {
    if (std::vector<Fixture> matches = ReadMatches(round, teams); !matches.empty())
      take(Read<int>(round, "round"), std::move(matches));
  });
}

void HandOwnTeamToSession(const TeamList& teams) {
  const auto own = std::ranges::find_if(teams, [](const auto& team) { return IsOwn(team.get()); });
  if (own != teams.end()) DataManager::Instance().SetTeam(*own);
}

const Fixture* LastOwnOrFirst(const std::vector<Fixture>& matches) {
  const auto own = std::find_if(matches.rbegin(), matches.rend(), [](const Fixture& match) { return IsOwn(match); });
  return own != matches.rend() ? &*own : EntryAt(matches, 0);
}

}  // namespace vexa
