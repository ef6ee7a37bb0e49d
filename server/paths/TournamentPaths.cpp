// The major and the secondary tournaments: where the team stands, their tables and brackets, and what they pay.

#include <algorithm>

#include "server/wire/MatchRecords.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/competitions/Knowledge.h"

namespace server {
namespace {

using Kind = StageFormat::Kind;

Json TeamsJson(const World& world, const std::vector<Id>& ids) {
  return ArrayOf(ids, [&](Id id) { return TeamJson(*world.FindTeam(id)); });
}

Json StandingJson(const Standing& row) {
  return {{"team_id", row.team},          {"wins", row.wins},
          {"losses", row.losses},         {"matches", row.wins + row.losses},
          {"round_score", row.roundsWon}, {"round_score_against", row.roundsLost}};
}

/// The fixtures of a stage that `wanted` picks, in playing order.
Json StageMatchesJson(const Call& call, const Tournament::Stage& stage, const auto& wanted) {
  std::vector<const Match*> matches;
  for (const std::vector<Id>& round : stage.rounds)
    for (const Id id : round)
      if (const Match& match = call.world.matches.at(id); wanted(match)) matches.push_back(&match);
  return FixturesJson(call.world, matches, call.Caller().id, call.now, Sides::ById);
}

Json BracketJson(const Call& call, const Tournament::Stage& stage) {
  Json rounds = Json::array();
  for (Json& match : StageMatchesJson(call, stage, [](const Match&) { return true; })) {
    if (rounds.empty() || rounds.back()["round"] != match["round"]) rounds.push_back({{"round", match["round"]}});
    rounds.back()["matches"].push_back(std::move(match));
  }
  return rounds;
}

/// VuverOzivar's page swaps the semi-finals when the final's first team was the second one of its own. Sent the other
/// way round, they stay in their places, and their lines lead to where the finalists stand.
void KeepSemiFinalsInPlace(Json& rounds) {
  const Json& finale = rounds.back()["matches"][0];  // itself a semi-final until the draw
  Json& semiFinals = rounds.front()["matches"];
  const auto beginsWithFinalist = [&](const Json& match) { return match["team1_id"] == finale["team1_id"]; };
  if (std::ranges::none_of(semiFinals, beginsWithFinalist)) std::swap(semiFinals[0], semiFinals[1]);
}

Json StagesJson(const Tournament& major) {
  Json stages = Json::array();
  for (const StageFormat& stage : major.format->stages)
    stages.push_back({{"stage", stage.key},
                      {"regional", stage.key == "minor_playoff"},
                      {"first_round", stage.rounds.front()},
                      {"teams", stage.teams},
                      {"time", major.RoundTime(stages.size(), 0)}});
  return stages;
}

Json GetMajorStatus(const Call& call) {
  const Team& team = call.Caller();
  const auto withMatches = [&](Json status, const Tournament& tournament) {
    status["matches"] = FixturesJson(call.world, MatchesOf(call.world, tournament, team.id), team.id, call.now);
    return status;
  };
  const Tournament major = AsKnownTo(call.world, CurrentMajor(call.world, call.now), team.id, call.now);
  const Json status = MajorStatusJson(call.world, major, team, call.now);
  Json json = {{"major_id", major.season.number},
               {"round", status["current_round"]},
               {"next_major_start_in", status["next_major_start_in"]},
               {"stage", major.format->stages[major.RoundAt(call.now).stage].key},
               {"team", withMatches(status, major)},
               {"stages", StagesJson(major)}};
  if (const Tournament* current = CurrentSecondary(call.world, team, call.now)) {
    const Tournament secondary = AsKnownTo(call.world, *current, team.id, call.now);
    json["aux"] = withMatches(SecondaryStatusJson(call.world, secondary, team.id, call.now), secondary);
  }
  return json;
}

/// The table and matches of the caller's group, or of the first when it is in none. A Swiss stage is one group.
void AddGroup(Json& json, const Call& call, const Tournament& major, std::size_t stage) {
  std::vector<Standing> table = Ranking(call.world, major, stage, call.Caller().id, call.now);
  const auto own = std::ranges::find(table, call.Caller().id, &Standing::team);
  const int group = own == table.end() ? 0 : own->group;
  std::erase_if(table, [&](const Standing& row) { return row.group != group; });
  json["teams"] = ArrayOf(table, [&](const Standing& row) { return TeamJson(*call.world.FindTeam(row.team)); });
  json["table"] = ArrayOf(table, StandingJson);
  json["matches"] = StageMatchesJson(call, major.stages[stage], [&](const Match& match) {
    return std::ranges::count(table, match.teams[0], &Standing::team) > 0;
  });
}

/// Of a qualifier, a team sees only its own way.
void AddOwnMatches(Json& json, const Call& call, const Tournament::Stage& stage) {
  json["matches"] = StageMatchesJson(call, stage, [&](const Match& match) { return match.Has(call.Caller().id); });
  std::vector<Id> teams = {call.Caller().id};
  for (const Json& match : json["matches"]) teams.push_back(match["team2_id"]);
  json["teams"] = TeamsJson(call.world, teams);
}

Json GetStage(const Call& call) {
  const Team& team = call.Caller();
  const Tournament major = AsKnownTo(call.world, CurrentMajor(call.world, call.now), team.id, call.now);
  const std::string key = call.request.Field("stage");
  const auto format = std::ranges::find(major.format->stages, key, &StageFormat::key);
  if (format == major.format->stages.end()) throw HttpError{404};

  const auto stage = static_cast<std::size_t>(format - major.format->stages.begin());
  Json json = MajorStageJson(call.world, major, stage, team.id, call.now);
  const Placing placing = PlacingOf(call.world, major, team.id, call.now);
  if (placing.stage == stage && placing.status != "not_qualified") json["status"] = placing.status;
  if (stage >= major.stages.size()) return json;
  if (format->kind == Kind::Qualifier)
    AddOwnMatches(json, call, major.stages[stage]);
  else if (format->kind == Kind::Knockout)
    json.update({{"teams", TeamsJson(call.world, major.stages[stage].teams)},
                 {"rounds", BracketJson(call, major.stages[stage])}});
  else
    AddGroup(json, call, major, stage);
  return json;
}

/// The caller's tournament of "tournament_id", or its "entrance". Without that field, or without an entrance, the
/// current one.
const Tournament* AskedSecondary(const Call& call) {
  const std::string id = call.request.Field("tournament_id");
  if (id.empty()) return CurrentSecondary(call.world, call.Caller(), call.now);
  for (const Tournament* tournament : TournamentsOf(call.world, call.Caller(), call.now))
    if (id == "entrance" ? tournament->entranceOf == call.Caller().id
                         : std::to_string(tournament->id) == id && tournament->format != &MajorFormat())
      return tournament;
  return id == "entrance" ? CurrentSecondary(call.world, call.Caller(), call.now) : nullptr;
}

Json GetSecondaryStatus(const Call& call) {
  const Tournament* asked = AskedSecondary(call);
  if (!asked) return {{"status", "not_qualified"}};
  const Id team = call.Caller().id;
  const Tournament tournament = AsKnownTo(call.world, *asked, team, call.now);
  Json json = SecondaryStatusJson(call.world, tournament, team, call.now);
  json["teams"] = TeamsJson(call.world, tournament.entrants);
  // A team that is out still follows the others into the bracket.
  json["current_stage"] = tournament.format->stages[tournament.stages.size() - 1].key;
  for (std::size_t index = 0; index < tournament.stages.size(); ++index) {
    const Tournament::Stage& stage = tournament.stages[index];
    if (tournament.format->stages[index].kind == Kind::Knockout) {
      json["champions_rounds"] = BracketJson(call, stage);
      if (tournament.format->type == "vuverozivar") KeepSemiFinalsInPlace(json["champions_rounds"]);
      continue;
    }
    Json& preliminary = json["preliminary_round"];
    for (const Standing& row : Ranking(call.world, tournament, index, team, call.now))
      preliminary["tables"][std::to_string(row.group + 1)].push_back(StandingJson(row));
    preliminary["matches"] = StageMatchesJson(call, stage, [](const Match&) { return true; });
  }
  return json;
}

Json GetPrizePools(const Call& call) {
  const auto cash = [&](const Prize& prize) { return RewardJson(Reward::Cash(prize.cash), call.Caller()); };
  Json json;
  for (const Prize& prize : MajorFormat().prizes) {
    Json& stage = json["major"][std::string(prize.stage)];
    (prize.stage == "champions" ? stage[std::to_string(prize.place)] : stage) = cash(prize);
  }
  for (const Format& format : SecondaryFormats())
    for (const Prize& prize : format.prizes) json[std::string(format.type)][std::to_string(prize.place)] = cash(prize);
  return json;
}

const Paths paths = {{"major/get-status", GetMajorStatus},
                     {"major/get-stage", GetStage},
                     {"aux/get-status", GetSecondaryStatus},
                     {"tournament/get-prize-pools", GetPrizePools}};

}  // namespace
}  // namespace server
