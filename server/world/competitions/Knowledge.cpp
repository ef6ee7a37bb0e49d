#include "server/world/competitions/Knowledge.h"

#include <algorithm>
#include <set>

#include "server/world/World.h"

namespace server {

bool IsSecretTo(const World& world, const Match& match, Id team, Time now) {
  if (!match.result || !match.tournamentId || !match.Has(team)) return false;
  const int side = match.teams[1] == team;
  const bool isKnown = match.isSeen[side] || world.claimedRewards.contains(match.RewardId(side));
  return !isKnown && now <= match.start + kSecretFor && match.start + Tournament::kLiveFor > world.madeAt;
}

void NoteSeen(World& world, std::int64_t match, Id team) {
  const Match* seen = world.FindMatch(match);
  if (!seen || !seen->result || !seen->Has(team)) return;
  for (auto& [id, other] : world.matches)
    if (other.tournamentId == seen->tournamentId && other.start <= seen->start && other.Has(team))
      other.isSeen[other.teams[1] == team] = true;
}

Tournament AsKnownTo(const World& world, Tournament tournament, Id team, Time now) {
  const auto isSecret = [&](Id match) { return IsSecretTo(world, world.matches.at(match), team, now); };
  const auto hasSecret = [&](const std::vector<Id>& round) { return std::ranges::any_of(round, isSecret); };
  for (std::size_t index = 0; index < tournament.stages.size(); ++index) {
    Tournament::Stage& stage = tournament.stages[index];
    const auto round = std::ranges::find_if(stage.rounds, hasSecret);
    if (round == stage.rounds.end()) continue;
    stage.finished = std::min<std::size_t>(stage.finished, round - stage.rounds.begin());
    // A group's matches were all known from the start.
    if (tournament.format->stages[index].kind != StageFormat::Kind::Groups)
      stage.rounds.erase(round + 1, stage.rounds.end());
    tournament.stages.resize(index + 1);
    tournament.isOver = false;
  }
  return tournament;
}

MapForm FormAsKnownTo(const World& world, Id team, Time now) {
  const auto known = world.mapForms.find(team);
  if (known == world.mapForms.end()) return {};
  std::set<Time> secrets;
  for (const auto& [id, match] : world.matches)
    if (IsSecretTo(world, match, team, now)) secrets.insert(match.result->started);

  MapForm form = known->second;
  for (auto& results : form.results) {
    std::erase_if(results, [&](const auto& result) { return secrets.contains(result.first); });
    results.resize(std::min(results.size(), MapForm::kTold));
  }
  return form;
}

}  // namespace server
