// The major and the secondary tournaments: where the team stands, their tables and brackets, and what they pay.

#include <algorithm>

#include "server/wire/MatchRecords.h"
#include "server/world/Circuit.h"

namespace server {
namespace {

using Kind = StageFormat::Kind;

/// The world has no more teams than the major's groups take, so all of them skip these.
constexpr struct Qualifier {
  std::string_view key, next;
  int firstRound, rounds, teams;
} kQualifiers[] = {{"open_qual", "closed_qual", 58, 8, 256}, {"closed_qual", "minor_groups", 46, 6, 128}};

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

Json StagesJson(const Tournament& major) {
  Json stages = Json::array();
  const auto add = [&](std::string_view key, int firstRound, int teams, Time time) {
    stages.push_back(
        {{"stage", key}, {"regional", false}, {"first_round", firstRound}, {"teams", teams}, {"time", time}});
  };
  for (const Qualifier& stage : kQualifiers) add(stage.key, stage.firstRound, stage.teams, major.season.start);
  for (std::size_t index = 0; const StageFormat& stage : major.format->stages)
    add(stage.key, stage.rounds.front(), stage.teams, major.RoundTime(index++, 0));
  return stages;
}

Json GetMajorStatus(const Call& call) {
  const Team& team = call.Caller();
  const auto withMatches = [&](Json status, const Tournament& tournament) {
    status["matches"] = FixturesJson(call.world, MatchesOf(call.world, tournament, team.id), team.id, call.now);
    return status;
  };
  const Tournament& major = CurrentMajor(call.world, call.now);
  const Json status = MajorStatusJson(call.world, major, team, call.now);
  Json json = {{"major_id", major.season.number},
               {"round", status["current_round"]},
               {"next_major_start_in", status["next_major_start_in"]},
               {"stage", major.format->stages[major.stages.size() - 1].key},
               {"team", withMatches(status, major)},
               {"stages", StagesJson(major)}};
  if (const Tournament* secondary = CurrentSecondary(call.world, team, call.now))
    json["aux"] = withMatches(SecondaryStatusJson(call.world, *secondary, team.id, call.now), *secondary);
  return json;
}

/// The table and matches of the caller's group, or of the first when it is in none. A Swiss stage is one group.
void AddGroup(Json& json, const Call& call, const Tournament& major, std::size_t stage) {
  std::vector<Standing> table = Ranking(call.world, major, stage);
  const auto own = std::ranges::find(table, call.Caller().id, &Standing::team);
  const int group = own == table.end() ? 0 : own->group;
  std::erase_if(table, [&](const Standing& row) { return row.group != group; });
  json["teams"] = ArrayOf(table, [&](const Standing& row) { return TeamJson(*call.world.FindTeam(row.team)); });
  json["table"] = ArrayOf(table, StandingJson);
  json["matches"] = StageMatchesJson(call, major.stages[stage], [&](const Match& match) {
    return std::ranges::count(table, match.teams[0], &Standing::team) > 0;
  });
}

Json QualifierJson(const Qualifier& qualifier, const Tournament& major) {
  Json json = {{"status", "prequalified"},        {"type", "major"},
               {"stage", qualifier.key},          {"next_stage", qualifier.next},
               {"major_id", major.season.number}, {"rounds_in_stage", qualifier.rounds},
               {"teams", Json::array()},          {"matches", Json::array()}};
  for (int round = 0; round < qualifier.rounds; ++round) json["stage_rounds"].push_back(qualifier.firstRound - round);
  return json;
}

std::string_view StatusInStage(const World& world, const Tournament& major, std::size_t stage, Id team) {
  if (stage >= major.stages.size()) return "not_drawn";
  const std::optional<std::size_t> own = major.StageOf(team);
  if (!own || *own < stage) return "not_qualified";
  return *own > stage ? "qualified" : StatusOf(world, major, team);
}

Json GetStage(const Call& call) {
  const Team& team = call.Caller();
  const Tournament& major = CurrentMajor(call.world, call.now);
  const std::string key = call.request.Field("stage");
  if (const auto* qualifier = std::ranges::find(kQualifiers, key, &Qualifier::key); qualifier != std::end(kQualifiers))
    return QualifierJson(*qualifier, major);
  const auto format = std::ranges::find(major.format->stages, key, &StageFormat::key);
  if (format == major.format->stages.end()) throw HttpError{404};

  const auto stage = static_cast<std::size_t>(format - major.format->stages.begin());
  const bool hasBegun = stage < major.stages.size();
  const std::size_t round = hasBegun ? major.stages[stage].rounds.size() - 1 : 0;
  const auto until = [&](Time time) { return std::max<Time>(0, time - call.now); };
  Json json = {{"status", StatusInStage(call.world, major, stage, team.id)},
               {"type", "major"},
               {"stage", key},
               {"round", format->rounds[round]},
               {"rounds_in_stage", format->rounds.size()},
               {"major_id", major.season.number},
               {"round_draw_in", until(major.RoundTime(stage, round) - major.format->interval)},
               {"round_start_in", until(major.RoundTime(stage, round))}};
  if (!hasBegun) return json;
  if (format->kind == Kind::Knockout)
    json.update({{"teams", TeamsJson(call.world, major.stages[stage].teams)},
                 {"rounds", BracketJson(call, major.stages[stage])}});
  else
    AddGroup(json, call, major, stage);
  return json;
}

/// The caller's tournament of "tournament_id", or without that field the one of this week.
const Tournament* AskedSecondary(const Call& call) {
  const std::string id = call.request.Field("tournament_id");
  if (id.empty()) return CurrentSecondary(call.world, call.Caller(), call.now);
  for (const Tournament* tournament : TournamentsOf(call.world, call.Caller(), call.now))
    if (std::to_string(tournament->id) == id && tournament->format != &MajorFormat()) return tournament;
  return nullptr;
}

Json GetSecondaryStatus(const Call& call) {
  const Tournament* tournament = AskedSecondary(call);
  if (!tournament) return {{"status", "not_qualified"}};
  Json json = SecondaryStatusJson(call.world, *tournament, call.Caller().id, call.now);
  json["teams"] = TeamsJson(call.world, tournament->Entrants());
  for (std::size_t index = 0; index < tournament->stages.size(); ++index) {
    const Tournament::Stage& stage = tournament->stages[index];
    if (tournament->format->stages[index].kind == Kind::Knockout) {
      json["champions_rounds"] = BracketJson(call, stage);
      continue;
    }
    Json& preliminary = json["preliminary_round"];
    for (const Standing& row : Ranking(call.world, *tournament, index))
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
