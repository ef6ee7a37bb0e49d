#include <algorithm>

#include "server/wire/MatchRecords.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

Time Until(Time time, Time now) { return std::max<Time>(0, time - now); }

/// The first that isn't decided, or else the last; null without any.
const Match* CurrentMatch(const Tournament& tournament, const std::vector<const Match*>& matches) {
  const auto open = std::ranges::find_if_not(matches, [&](const Match* match) { return tournament.IsDecided(*match); });
  return open != matches.end() ? *open : matches.empty() ? nullptr : matches.back();
}

/// The number of the round that a stage is at.
int RoundOf(const Tournament& major, std::size_t stage) {
  const std::vector<int>& rounds = major.format->stages[stage].rounds;
  return rounds[stage < major.stages.size() ? std::min(major.stages[stage].finished, rounds.size() - 1) : 0];
}

/// The first round from this one on that is yet to start, also in a later stage.
std::optional<Tournament::Entry> NextRound(const Tournament& major, Tournament::Entry from, Time now) {
  for (; from.stage < major.format->stages.size(); from = {from.stage + 1, 0})
    for (; from.round < major.format->stages[from.stage].rounds.size(); ++from.round)
      if (major.RoundTime(from.stage, from.round) > now) return from;
  return std::nullopt;
}

}  // namespace

Json MajorStageJson(const World& world, const Tournament& major, std::size_t stage, Id team, Time now) {
  const std::vector<StageFormat>& formats = major.format->stages;
  const StageFormat& format = formats[stage];
  const Tournament::Entry entry = major.EntryOf(team);
  const Tournament::Entry first{stage, entry.stage == stage ? entry.round : 0};
  // A stage that isn't drawn for the team may have begun without it. Its time to wait is 0 then.
  const std::optional<Tournament::Entry> next = stage < major.stages.size() ? NextRound(major, first, now) : first;
  const Tournament::Entry current = major.RoundAt(now);
  const Match* match = CurrentMatch(major, MatchesOf(world, major, team));
  const bool playsHere = match && match->stage == format.key;
  const bool hasMovedOn = playsHere && major.IsDecided(*match) && match->Winner() == team;
  return {
      {"type", major.format->type},
      {"major_id", major.season.number},
      {"stage", format.key},
      {"next_stage", stage + 1 < formats.size() ? Json(formats[stage + 1].key) : Json()},
      {"stage_rounds", format.rounds},
      {"rounds_in_stage", format.rounds.size()},
      {"first_round", format.rounds.front()},
      {"round", playsHere && !hasMovedOn ? match->round : std::min(format.rounds[first.round], RoundOf(major, stage))},
      {"current_round", formats[current.stage].rounds[current.round]},
      {"round_draw_in", next ? Until(major.DrawTime(next->stage, next->round), now) : 0},
      {"round_start_in", next ? Until(major.RoundTime(next->stage, next->round), now) : 0},
      {"next_match_in", playsHere ? Until(match->start, now) : 0}};
}

Json MajorStatusJson(const World& world, const Tournament& major, const Team& team, Time now) {
  const Placing placing = PlacingOf(world, major, team.id, now);
  Json json = MajorStageJson(world, major, placing.stage, team.id, now);
  const bool awaitsDraw =
      json["next_match_in"] == 0 && placing.status != "eliminated" && placing.status != "not_qualified";
  // Only the champion is left in one that is over, and for him the next counts.
  json.update({{"status", major.isOver && placing.status == "active" ? "not_drawn" : placing.status},
               {"region", RegionOf(team.country).substr(0, 3)},
               {"current_stage", json["stage"]},
               {"next_match_in_x", json[awaitsDraw ? "round_start_in" : "next_match_in"]},
               {"next_major_start_in", major.season.End() - now}});
  return json;
}

Json SecondaryStatusJson(const World& world, const Tournament& tournament, Id team, Time now) {
  const std::vector<const Match*> matches = MatchesOf(world, tournament, team);
  const Match& current = *CurrentMatch(tournament, matches);
  return {{"status", PlacingOf(world, tournament, team, now).status},
          {"tournament_id", tournament.id},
          {"round", current.round},
          {"type", tournament.format->type},
          {"city", tournament.city},
          {"current_stage", current.stage},
          {"entrance", tournament.entranceOf == team},
          {"is_bronze", current.round == StageFormat::kBronzeRound},
          {"match_ids", ArrayOf(matches, [](const Match* match) { return std::to_string(match->id); })},
          {"next_match_in", Until(current.start, now)}};
}

}  // namespace server
