#include <algorithm>

#include "server/wire/MatchRecords.h"
#include "server/world/Names.h"

namespace server {
namespace {

/// Seconds until the team's last match; 0 when that is played.
Time NextMatchIn(const std::vector<const Match*>& matches, Time now) {
  return matches.empty() ? 0 : std::max<Time>(0, matches.back()->start - now);
}

}  // namespace

Json MajorStatusJson(const World& world, const Tournament& major, const Team& team, Time now) {
  const std::vector<StageFormat>& formats = major.format->stages;
  const std::size_t running = major.stages.size() - 1, drawn = major.stages[running].rounds.size();
  const std::size_t own = major.StageOf(team.id).value_or(0);
  const std::vector<const Match*> matches = MatchesOf(world, major, team.id);
  const Time roundStartIn = std::max<Time>(0, major.RoundTime(running, drawn - 1) - now);
  return {{"status", StatusOf(world, major, team.id)},
          {"major_id", major.season.number},
          {"region", NationOf(team.country).region.substr(0, 3)},
          {"current_round", formats[running].rounds[drawn - 1]},
          {"current_stage", formats[own].key},
          {"type", major.format->type},
          {"stage", formats[own].key},
          {"stage_rounds", formats[own].rounds},
          {"round", matches.empty() ? 0 : matches.back()->round},
          {"first_round", formats[own].rounds.front()},
          {"next_stage", own + 1 < formats.size() ? Json(formats[own + 1].key) : Json()},
          {"rounds_in_stage", formats[own].rounds.size()},
          {"round_draw_in", roundStartIn},  // a round is drawn the moment the one before it is played
          {"round_start_in", roundStartIn},
          {"next_match_in", NextMatchIn(matches, now)},
          {"next_match_in_x", NextMatchIn(matches, now)},
          {"next_major_start_in", major.season.End() - now}};
}

Json SecondaryStatusJson(const World& world, const Tournament& tournament, Id team, Time now) {
  const std::vector<const Match*> matches = MatchesOf(world, tournament, team);
  const Match& last = *matches.back();
  return {{"status", StatusOf(world, tournament, team)},
          {"tournament_id", tournament.id},
          {"round", last.round},
          {"type", tournament.format->type},
          {"city", tournament.city},
          {"current_stage", last.stage},
          {"entrance", false},
          {"is_bronze", last.round == StageFormat::kBronzeRound},
          {"match_ids", ArrayOf(matches, [](const Match* match) { return std::to_string(match->id); })},
          {"next_match_in", NextMatchIn(matches, now)}};
}

}  // namespace server
