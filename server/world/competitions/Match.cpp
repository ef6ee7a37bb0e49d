#include "server/world/competitions/Match.h"

#include <algorithm>

#include "server/match/Simulation.h"
#include "server/world/World.h"

namespace server {
namespace {

/// In turn, a team bans the last map that is left in its order, or picks the first.
std::vector<Veto> HoldVeto(const Team& first, const Team& second, int bestOf) {
  std::array orders = {std::vector(first.mapOrder.begin(), first.mapOrder.end()),
                       std::vector(second.mapOrder.begin(), second.mapOrder.end())};
  std::vector<Veto> vetoes;
  for (int turn = 0; turn < std::ssize(kMaps); ++turn) {
    const int side = turn % 2;
    const bool isPick = turn == std::ssize(kMaps) - 1 || (turn >= 2 && turn < 1 + bestOf);
    const std::string_view map = isPick ? orders[side].front() : orders[side].back();
    vetoes.push_back({map, isPick, side});
    for (auto& order : orders) std::erase(order, map);
  }
  return vetoes;
}

std::vector<std::string_view> Picks(const std::vector<Veto>& vetoes) {
  std::vector<std::string_view> maps;
  for (const Veto& veto : vetoes)
    if (veto.isPick) maps.push_back(veto.map);
  return maps;
}

std::array<int, 2> RoundsWon(const MatchLog& log) {
  std::array<int, 2> rounds = {};
  for (const MapLog& map : log.maps)
    for (const int side : {0, 1}) rounds[side] += map.score[side];
  return rounds;
}

/// Plays it again until that side wins. After some takes, a team that just won't lose has an ever worse day.
MatchLog SimulateUntilWon(Match& match, LineUps& teams, std::optional<int> winningSide) {
  constexpr int kFairTakes = 8;
  for (;; ++match.take) {
    MatchLog log = match.SimulateWith(teams[0], teams[1]);
    if (!winningSide || log.maps.back().Winner() == *winningSide) return log;
    if (match.take < kFairTakes) continue;
    for (Player& player : teams[1 - *winningSide].players)
      for (auto& skill : player.skills) skill = skill * 9 / 10;
  }
}

/// Only of a team that somebody plays: the others' line-ups then stay as they are, and are saved once.
void AddToCareers(World& world, Id teamId, const std::vector<Stats>& stats) {
  if (!world.IsPlayed(teamId)) return;
  auto played = stats.begin();
  for (Player& player : world.FindTeam(teamId)->players)
    if (player.onTeam) player.career += *played++;
}

}  // namespace

void MapForm::Note(std::string_view map, Time time, bool won) {
  auto& last = results[MapIndex(map)];
  last.emplace(std::ranges::find_if(last, [&](const auto& result) { return result.first <= time; }), time, won);
  if (last.size() > kKept) last.pop_back();
}

Team Travelling(Team team) {
  std::erase_if(team.players, [](const Player& player) { return !player.onTeam; });
  std::erase_if(team.skins, [](const Skin& skin) { return skin.playerId == 0; });
  std::erase_if(team.cards, [](const Card& card) { return !card.active; });
  team.freeAgents = {};
  team.skinStore = {};
  team.starCandidates = {};
  return team;
}

std::vector<Veto> Match::Vetoes(const World& world) const {
  return result ? result->vetoes : HoldVeto(*world.FindTeam(teams[0]), *world.FindTeam(teams[1]), bestOf);
}

std::vector<std::string_view> Match::Maps(const World& world) const { return Picks(Vetoes(world)); }

MatchLog Match::Replay() const {
  const auto play = [&](MatchRules rules) {
    return Simulate(result->teams[0], result->teams[1], Picks(result->vetoes), dice.For("play", take), rules);
  };
  // At first, saves gave the new early fights the number of the rules before. The score tells which it was.
  if (result->weights == MatchRules::RoleWeights)
    if (MatchLog log = play(MatchRules::EarlyFights); RoundsWon(log) == result->rounds) return log;
  return play(result->weights);
}

MatchLog Match::SimulateWith(const Team& first, const Team& second, int mostRounds) const {
  return Simulate(first, second, Picks(HoldVeto(first, second, bestOf)), dice.For("play", take), MatchRules::Current,
                  mostRounds);
}

Match& Schedule(World& world, Match match) {
  match.id = world.NextId(3);
  return world.matches.emplace(match.id, std::move(match)).first->second;
}

void Play(World& world, Match& match, Time now, std::optional<int> winningSide) {
  if (match.result) return;
  Match::Result result{.started = now, .vetoes = match.Vetoes(world), .weights = MatchRules::Current};
  for (const int side : {0, 1}) result.teams[side] = Travelling(*world.FindTeam(match.teams[side]));
  const MatchLog log = SimulateUntilWon(match, result.teams, winningSide);
  for (const int side : {0, 1}) AddToCareers(world, match.teams[side], log.stats[side]);
  result.rounds = RoundsWon(log);
  for (const MapLog& map : log.maps) {
    ++result.maps[map.Winner()];
    for (const int side : {0, 1}) world.mapForms[match.teams[side]].Note(map.map, now, map.Winner() == side);
  }
  match.result = std::make_shared<const Match::Result>(std::move(result));
  match.isSeen = {};

  for (const Id team : match.teams) {
    CountDeed(world, *world.FindTeam(team), Deed::PlayMatch);
    if (match.type == "ladder") CountDeed(world, *world.FindTeam(team), Deed::PlayLadderMatch);
  }
  CountDeed(world, *world.FindTeam(match.Winner()), Deed::WinMatch);
}

bool HasUnclaimedReward(const World& world, const Match& match, Id team) {
  return match.IsOver() && match.Has(team) && !world.claimedRewards.contains(match.RewardId(match.teams[1] == team));
}

std::vector<const Match*> UnclaimedMatches(const World& world, Id team) {
  std::vector<const Match*> matches;
  for (const auto& [id, match] : world.matches)
    if (HasUnclaimedReward(world, match, team)) matches.push_back(&match);
  std::ranges::stable_sort(matches, std::greater(), &Match::start);
  return matches;
}

RewardGroup MatchReward(World& world, const Match& match, int side, Time now) {
  Dice dice = match.dice.For("reward", side);
  const Match::Result& result = *match.result;
  // By the map: else a lost series would pay more than a won one.
  if (side != result.WinningSide())
    return {{Reward::Cash(200 + 25 * result.rounds[side] / (result.maps[0] + result.maps[1]))}};
  const int rarity = RollRarity(dice);
  const bool isLadderCrate = !match.tournamentId && rarity <= TopRarityOfCrate("ladder");
  return OpenCrate(world, dice, isLadderCrate ? "ladder" : "general", rarity, now);
}

}  // namespace server
