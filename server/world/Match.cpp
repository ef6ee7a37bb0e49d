#include "server/world/Match.h"

#include "server/match/Simulation.h"
#include "server/world/World.h"

namespace server {

Team Travelling(Team team) {
  std::erase_if(team.players, [](const Player& player) { return !player.onTeam; });
  std::erase_if(team.skins, [](const Skin& skin) { return skin.playerId == 0; });
  std::erase_if(team.cards, [](const Card& card) { return !card.active; });
  team.freeAgents = {};
  team.skinStore = {};
  team.starCandidates = {};
  return team;
}

std::vector<Veto> Match::Vetoes() const {
  auto pool = kMaps;
  dice.For("veto").Shuffle(pool);
  std::vector<Veto> vetoes;
  for (int turn = 0; turn < std::ssize(pool); ++turn) {
    const bool isPick = turn == std::ssize(pool) - 1 || (turn >= 2 && turn < 1 + bestOf);
    vetoes.push_back({pool[turn], isPick, turn % 2});
  }
  return vetoes;
}

std::vector<std::string_view> Match::Maps() const {
  std::vector<std::string_view> maps;
  for (const Veto& veto : Vetoes())
    if (veto.isPick) maps.push_back(veto.map);
  return maps;
}

MatchLog Match::Replay() const { return SimulateWith(result->teams[0], result->teams[1]); }

MatchLog Match::SimulateWith(const Team& first, const Team& second) const {
  return Simulate(first, second, Maps(), dice.For("play"));
}

Match& Schedule(World& world, Match match) {
  match.id = world.NextId(3);
  return world.matches.emplace(match.id, std::move(match)).first->second;
}

void Play(const World& world, Match& match, Time now) {
  if (match.result) return;
  Match::Result result{.started = now};
  for (const int side : {0, 1}) result.teams[side] = Travelling(*world.FindTeam(match.teams[side]));
  for (const MapLog& map : match.SimulateWith(result.teams[0], result.teams[1]).maps) {
    ++result.maps[map.Winner()];
    for (const int side : {0, 1}) result.rounds[side] += map.score[side];
  }
  match.result = std::make_shared<const Match::Result>(std::move(result));
}

RewardGroup MatchReward(World& world, const Match& match, int side, Time now) {
  Dice dice = match.dice.For("reward", side);
  if (side != match.result->WinningSide()) return {{Reward::Cash(200 + 25 * match.result->rounds[side])}};
  const int rarity = RollRarity(dice);
  return OpenCrate(world, dice, match.tournamentId ? "general" : "ladder", rarity, now);
}

}  // namespace server
