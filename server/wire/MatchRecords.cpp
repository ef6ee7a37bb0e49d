#include "server/wire/MatchRecords.h"

#include <algorithm>

#include "server/match/Simulation.h"
#include "server/world/competitions/Knowledge.h"

namespace server {
namespace {

constexpr const char* kSideKeys[] = {"team1", "team2"};
constexpr std::size_t kAccolades = 3;

/// A played match shows its teams as they were.
const Team& SideOf(const World& world, const Match& match, int side) {
  return match.result ? match.result->teams[side] : *world.FindTeam(match.teams[side]);
}

Json OrNull(int number) { return number ? Json(number) : Json(); }

const Tournament* TournamentOf(const World& world, const Match& match) {
  const auto tournament = std::ranges::find(world.tournaments, match.tournamentId, &Tournament::id);
  return tournament == world.tournaments.end() ? nullptr : &*tournament;
}

int SeasonOf(const World& world, const Match& match) {
  const Tournament* tournament = TournamentOf(world, match);
  return (tournament ? tournament->season : LadderSeason(world, match.start)).number;
}

bool IsEntrance(const World& world, const Match& match) {
  const Tournament* tournament = TournamentOf(world, match);
  return tournament && tournament->entranceOf;
}

/// What a fixture and a match that is yet to be played share.
Json ScheduleJson(const World& world, const Match& match, Time now) {
  return {{"id", std::to_string(match.id)},
          {"type", match.type},
          {"status", "scheduled"},
          {"tournament_id", OrNull(match.tournamentId)},
          {"round", OrNull(match.round)},
          {"group_round", match.groupRound},
          {"time_start", match.start},
          {"start_in", std::max<Time>(0, match.start - now)},
          {"best_of", match.bestOf},
          {"season", SeasonOf(world, match)},
          {"is_entrance", IsEntrance(world, match)}};
}

/// The line-ups, the vetoes, and the chances on `maps`.
void AddPreview(Json& json, const World& world, const Match& match, std::span<const std::string_view> maps, Time now) {
  for (const int side : {0, 1}) json[kSideKeys[side]] = LineUpJson(world, SideOf(world, match, side), now);
  json["win_chance"] = ArrayOf(maps, [&](std::string_view map) -> Json {
    const int chance = WinChance(SideOf(world, match, 0), SideOf(world, match, 1), map);
    return {chance, 100 - chance};
  });
  json["veto"] = ArrayOf(match.Vetoes(world), [&](const Veto& veto) -> Json {
    return {{"name", veto.map}, {"type", veto.isPick ? "p" : "b"}, {"team", match.teams[veto.side]}};
  });
}

Json PreMatchJson(const World& world, const Match& match, Time now) {
  Json json = ScheduleJson(world, match, now);
  json["maps"] = match.Maps(world);
  AddPreview(json, world, match, match.Maps(world), now);
  return json;
}

/// A match tells damage as the mean of a round, and headshots and KAST in percent.
Json MatchStatsJson(const Player& player, const Stats& stats) {
  const auto share = [](int part, int whole) { return whole ? (part + whole / 2) / whole : 0; };
  Json json = StatsJson(player.id, stats, player.career.Rating());
  json["damage"] = share(stats.damage, stats.rounds);
  json["headshots"] = share(100 * stats.headshots, stats.kills);
  json["kast"] = share(100 * stats.kast, stats.rounds);
  return json;
}

Json TeamStatsJson(const Team& team, const std::vector<Stats>& stats) {
  Json json = Json::array();
  for (const Player& player : team.players) json.push_back(MatchStatsJson(player, stats[json.size()]));
  return json;
}

Json MapsJson(const MatchLog& log) {
  std::array<int, 2> standing = {};
  return ArrayOf(log.maps, [&](const MapLog& map) {
    Json json = {{"score", standing},
                 {"winner", map.Winner() + 1},
                 {"name", map.map},
                 {"t_first", map.rounds.front().attackers + 1}};
    json["rounds"] = ArrayOf(map.rounds, RoundJson);
    ++standing[map.Winner()];
    return json;
  });
}

Json WeaponReferencesJson(const Match::Result& result) {
  Json references = Json::array();
  for (const Team& team : result.teams)
    for (const Player& player : team.players)
      for (Json& slot : WeaponSlotsJson(&team, player)) references.push_back(std::move(slot));
  for (std::size_t item = 0; item < kGearKeys.size(); ++item)
    references.push_back({{"id", GearId(static_cast<Gear>(item))}, {"type", kGearKeys[item]}});
  return references;
}

Json MatchJson(const World& world, const Match& match, const MatchLog& log, Time now) {
  const Match::Result& result = *match.result;
  Json json = {{"id", std::to_string(match.id)},
               {"bo", match.bestOf},
               {"type", match.type},
               {"is_entrance", IsEntrance(world, match)},
               {"tournament_id", OrNull(match.tournamentId)},
               {"date", result.started}};
  const std::vector<std::string_view> maps = match.Maps(world);
  AddPreview(json, world, match, std::span(maps).first(log.maps.size()), now);
  json["player_stats"] = {TeamStatsJson(result.teams[0], log.stats[0]), TeamStatsJson(result.teams[1], log.stats[1])};
  json["weapon_reference"] = WeaponReferencesJson(result);
  json["maps"] = MapsJson(log);
  return json;
}

/// The one with the best rating. His accolades are that rating and what else he led his team in.
Json BestPlayerJson(const Json& teamStats) {
  const auto leader = [&](const char* key) -> const Json& {
    return *std::ranges::max_element(teamStats, {}, [&](const Json& stats) { return stats[key].get<double>(); });
  };
  const Json& best = leader("rating");
  Json accolades = Json::array();
  for (const char* key :
       {"rating", "kills", "damage", "clutches_won", "opening_kills", "multi_kills", "headshots", "assists", "kast"})
    if (accolades.size() < kAccolades && best[key] > 0 && best[key] == leader(key)[key])
      accolades.push_back({{"type", key}, {"amount", best[key]}});
  return {{"player_id", best["player_id"]}, {"accolades", std::move(accolades)}};
}

Json MatchRewardJson(const World& world, const Match& match, int side) {
  const auto claimed = world.claimedRewards.find(match.RewardId(side));
  if (claimed == world.claimedRewards.end()) return {{"reward_id", match.RewardId(side)}};
  return RewardGroupJson(claimed->second, *world.FindTeam(match.teams[side]));
}

Json PostMatchJson(const World& world, const Match& match, const MatchLog& log) {
  Json json;
  for (const int side : {0, 1}) {
    json["ladder"]["rating"][kSideKeys[side]] = world.FindTeam(match.teams[side])->ladder.PointsInTier();
    json["reward"][kSideKeys[side]] = MatchRewardJson(world, match, side);
    json["best_players"][kSideKeys[side]] = BestPlayerJson(TeamStatsJson(match.result->teams[side], log.stats[side]));
  }
  for (const RoundLog& round : log.maps.front().rounds) {
    json["players_killed"].push_back(round.killed);
    json["players_alive"].push_back({log.stats[0].size() - round.killed[0], log.stats[1].size() - round.killed[1]});
  }
  return json;
}

}  // namespace

Json FixtureJson(const World& world, const Match& match, Id viewer, Time now, Sides sides) {
  Json json = ScheduleJson(world, match, now);
  // An own match waits for its player.
  const bool waits = IsSecretTo(world, match, viewer, now);
  if (const auto& result = match.result)
    json.update({{"status", match.isLive && !waits ? "live" : "played"}, {"time_started", result->started}});
  if (match.IsOver() && !waits)
    json.update({{"score", std::to_string(match.result->maps[0]) + "-" + std::to_string(match.result->maps[1])},
                 {"winner", match.Winner()},
                 {"loser", match.Loser()}});
  if (!match.stage.empty()) json["stage"] = match.stage;
  json["has_unclaimed_reward"] = HasUnclaimedReward(world, match, viewer);
  json.update({{"team1_id", match.teams[0]}, {"team2_id", match.teams[1]}});
  if (sides == Sides::Embedded)
    for (const int side : {0, 1}) json[kSideKeys[side]] = TeamJson(*world.FindTeam(match.teams[side]));
  return json;
}

Json FixturesJson(const World& world, const std::vector<const Match*>& matches, Id viewer, Time now, Sides sides) {
  return ArrayOf(matches, [&](const Match* match) { return FixtureJson(world, *match, viewer, now, sides); });
}

Json MatchInfoJson(const World& world, const Match& match, Id viewer, Time now) {
  if (!match.result || IsSecretTo(world, match, viewer, now)) return {{"prematch", PreMatchJson(world, match, now)}};
  return PlayedMatchJson(world, match, now);
}

Json PlayedMatchJson(const World& world, const Match& match, Time now) {
  const MatchLog log = match.Replay();
  Json json = {{"postmatch", PostMatchJson(world, match, log)}};
  json["match"] = MatchJson(world, match, log, now);
  return json;
}

}  // namespace server
