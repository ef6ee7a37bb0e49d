#include "server/world/Tournament.h"

#include <algorithm>

#include "server/world/World.h"

namespace server {
namespace {

using Kind = StageFormat::Kind;
using Pairs = std::vector<std::array<Id, 2>>;

constexpr int kGroupSize = 4, kSwissLimit = 3;

bool IsBronzeMatch(const StageFormat& format, const Match& match) {
  return format.hasBronzeMatch && match.round == StageFormat::kBronzeRound;
}

int GroupCount(const StageFormat& format) { return format.kind == Kind::Groups ? format.teams / kGroupSize : 1; }

/// Seeds are dealt out to the groups like cards.
Pairs PairGroups(const std::vector<Id>& teams, std::size_t round) {
  constexpr int kMeetings[kGroupSize - 1][kGroupSize] = {{0, 3, 1, 2}, {2, 0, 3, 1}, {0, 1, 2, 3}};
  const std::size_t groups = teams.size() / kGroupSize;
  Pairs pairs;
  for (std::size_t group = 0; group < groups; ++group) {
    const auto team = [&](int turn) { return teams[group + groups * kMeetings[round][turn]]; };
    pairs.insert(pairs.end(), {{team(0), team(1)}, {team(2), team(3)}});
  }
  return pairs;
}

/// Among those with the same record, the best meets the worst.
Pairs PairSwiss(const std::vector<Standing>& ranking) {
  Pairs pairs;
  for (int wins = kSwissLimit - 1; wins >= 0; --wins) {
    std::vector<Id> level;
    for (const Standing& standing : ranking)
      if (standing.wins == wins && standing.losses < kSwissLimit) level.push_back(standing.team);
    for (std::size_t top = 0; top < level.size() / 2; ++top)
      pairs.push_back({level[top], level[level.size() - 1 - top]});
  }
  return pairs;
}

/// The order of seeds in which neighbours meet and the two best can only meet last.
std::vector<Id> Bracket(const std::vector<Id>& teams) {
  std::vector<std::size_t> seeds = {0};
  while (seeds.size() < teams.size()) {
    std::vector<std::size_t> wider;
    for (const std::size_t seed : seeds) wider.insert(wider.end(), {seed, 2 * seeds.size() - 1 - seed});
    seeds = std::move(wider);
  }
  std::vector<Id> order;
  for (const std::size_t seed : seeds) order.push_back(teams[seed]);
  return order;
}

std::vector<Id> Outcomes(const World& world, const std::vector<Id>& round, Id (Match::*outcome)() const) {
  std::vector<Id> teams;
  for (const Id id : round) teams.push_back((world.matches.at(id).*outcome)());
  return teams;
}

Pairs PairNeighbours(const std::vector<Id>& teams) {
  Pairs pairs;
  for (std::size_t place = 0; place + 1 < teams.size(); place += 2) pairs.push_back({teams[place], teams[place + 1]});
  return pairs;
}

Pairs PairNextRound(const World& world, const Tournament& tournament) {
  const std::size_t index = tournament.stages.size() - 1;
  const Tournament::Stage& stage = tournament.stages[index];
  const Kind kind = tournament.format->stages[index].kind;
  if (kind == Kind::Groups) return PairGroups(stage.teams, stage.rounds.size());
  if (kind == Kind::Swiss) return PairSwiss(Ranking(world, tournament, index));
  return PairNeighbours(stage.rounds.empty() ? Bracket(stage.teams)
                                             : Outcomes(world, stage.rounds.back(), &Match::Winner));
}

void DrawRound(World& world, Tournament& tournament) {
  const std::size_t index = tournament.stages.size() - 1;
  const StageFormat& format = tournament.format->stages[index];
  auto& rounds = tournament.stages[index].rounds;
  const Time start = tournament.RoundTime(index, rounds.size());
  const Dice dice =
      world.DiceFor(tournament.format->type, tournament.season.number).For(format.key, std::ssize(rounds));

  std::vector<Id> drawn;
  const auto draw = [&](const Pairs& pairs, int round) {
    for (const auto& pair : pairs) {
      const Match match{.type = tournament.format->type,
                        .teams = pair,
                        .bestOf = format.bestOf,
                        .start = start,
                        .dice = dice.For("match", pair[0]),
                        .tournamentId = tournament.id,
                        .stage = format.key,
                        .round = round,
                        .groupRound = format.kind == Kind::Knockout ? 0 : static_cast<int>(rounds.size()) + 1};
      drawn.push_back(Schedule(world, match).id);
    }
  };
  if (format.hasBronzeMatch && rounds.size() + 1 == format.rounds.size())
    draw(PairNeighbours(Outcomes(world, rounds.back(), &Match::Loser)), StageFormat::kBronzeRound);
  draw(PairNextRound(world, tournament), format.rounds[rounds.size()]);
  rounds.push_back(std::move(drawn));
}

/// Begins the next stage with the best of the last one, or ends the tournament.
void EndStage(const World& world, Tournament& tournament) {
  const std::size_t next = tournament.stages.size();
  tournament.isOver = next == tournament.format->stages.size();
  if (tournament.isOver) return;
  const std::vector<Standing> ranking = Ranking(world, tournament, next - 1);
  Tournament::Stage& stage = tournament.stages.emplace_back();
  for (int place = 0; place < tournament.format->stages[next].teams; ++place)
    stage.teams.push_back(ranking[place].team);
}

void Count(const Match& match, bool isBronzeMatch, std::vector<Standing>& table) {
  for (const int side : {0, 1}) {
    Standing& standing = *std::ranges::find(table, match.teams[side], &Standing::team);
    const bool won = side == match.result->WinningSide();
    if (isBronzeMatch) {
      standing.wonBronze = won;
      continue;
    }
    ++(won ? standing.wins : standing.losses);
    standing.roundsWon += match.result->rounds[side];
    standing.roundsLost += match.result->rounds[1 - side];
  }
}

int RankOf(const World& world, const Tournament& tournament, std::size_t stage, Id team) {
  const std::vector<Standing> ranking = Ranking(world, tournament, stage);
  return 1 + static_cast<int>(std::ranges::find(ranking, team, &Standing::team) - ranking.begin());
}

Format MakeMajorFormat() {
  return {"major",
          12 * kHour,
          {{"minor_groups", Kind::Groups, 64, 1, {35, 35, 35}},
           {"minor_playoff", Kind::Knockout, 32, 3, {34, 33, 32}},
           {"legends", Kind::Swiss, 16, 1, {11, 11, 11, 11, 11}},
           {"champions", Kind::Knockout, 8, 3, {3, 2, 1}}},
          {{1, "champions", 500'000},
           {2, "champions", 250'000},
           {3, "champions", 120'000},
           {5, "champions", 60'000},
           {9, "legends", 30'000},
           {17, "minor_playoff", 15'000},
           {33, "minor_groups", 6'000},
           {65, "closed_qual", 2'500},
           {129, "open_qual", 1'000}}};
}

}  // namespace

std::span<const Format> Formats() {
  constexpr Time kInterval = 18 * kHour;
  static const StageFormat lastFour = {"champions", Kind::Knockout, 4, 3, {3, 1}, true};
  static const StageFormat lastEight = {"champions", Kind::Knockout, 8, 3, {4, 3, 1}, true};
  const auto prizes = [](int top, std::initializer_list<int> places) {
    std::vector<Prize> list;
    for (const int place : places) list.push_back({place, "", top / place / 100 * 100});
    return list;
  };
  static const Format formats[] = {MakeMajorFormat(),
                                   {"vuverozivar", kInterval, {lastFour}, prizes(12'000, {1, 2, 3, 4})},
                                   {"zavez",
                                    kInterval,
                                    {{"preliminary", Kind::Groups, 16, 3, {10, 10, 10}}, lastEight},
                                    prizes(40'000, {1, 2, 3, 4, 5, 9, 13})},
                                   {"vureduruv",
                                    kInterval,
                                    {{"preliminary", Kind::Swiss, 16, 3, {10, 10, 10, 10, 10}}, lastEight},
                                    prizes(60'000, {1, 2, 3, 4, 5, 9, 12, 15})},
                                   {"doz",
                                    kInterval,
                                    {{"preliminary", Kind::Groups, 8, 3, {10, 10, 10}}, lastFour},
                                    prizes(24'000, {1, 2, 3, 4, 5, 7})}};
  return formats;
}

const Format& MajorFormat() { return Formats().front(); }

std::span<const Format> SecondaryFormats() { return Formats().subspan(1); }

const Prize& Format::PrizeFor(int place) const {
  return *(std::ranges::upper_bound(prizes, place, {}, &Prize::place) - 1);
}

std::optional<std::size_t> Tournament::StageOf(Id team) const {
  for (std::size_t stage = stages.size(); stage-- > 0;)
    if (std::ranges::count(stages[stage].teams, team) > 0) return stage;
  return std::nullopt;
}

Id Tournament::PrizeId(Id team) const {
  return id + 1 + static_cast<Id>(std::ranges::find(Entrants(), team) - Entrants().begin());
}

Time Tournament::RoundTime(std::size_t stage, std::size_t round) const {
  for (const StageFormat& earlier : std::span(format->stages).first(stage)) round += earlier.rounds.size();
  return season.start + static_cast<Time>(round + 1) * format->interval;
}

Tournament& Found(World& world, const Format& format, Season season, std::vector<Id> entrants) {
  Tournament& tournament =
      world.tournaments.emplace_back(Tournament{world.NextId(1 + entrants.size()), &format, season});
  tournament.stages.push_back({std::move(entrants), {}});
  DrawRound(world, tournament);
  return tournament;
}

void Advance(World& world, Tournament& tournament, Time now) {
  while (!tournament.isOver) {
    const std::size_t stage = tournament.stages.size() - 1, drawn = tournament.stages[stage].rounds.size();
    const Time due = tournament.RoundTime(stage, drawn - 1);
    if (now < due) return;
    for (const Id id : tournament.stages[stage].rounds.back()) Play(world, world.matches.at(id), due);
    if (drawn == tournament.format->stages[stage].rounds.size()) EndStage(world, tournament);
    if (!tournament.isOver) DrawRound(world, tournament);
  }
}

std::vector<Standing> Ranking(const World& world, const Tournament& tournament, std::size_t stage) {
  const StageFormat& format = tournament.format->stages[stage];
  std::vector<Standing> table;
  for (const Id team : tournament.stages[stage].teams)
    table.push_back({team, static_cast<int>(table.size()) % GroupCount(format)});
  for (const std::vector<Id>& round : tournament.stages[stage].rounds)
    for (const Id id : round)
      if (const Match& match = world.matches.at(id); match.result) Count(match, IsBronzeMatch(format, match), table);

  std::ranges::stable_sort(table, std::greater(), [](const Standing& row) {
    return std::tuple(row.wins, -row.losses, row.wonBronze, row.roundsWon - row.roundsLost);
  });
  std::vector<int> placesGiven(GroupCount(format));
  std::map<Id, int> placeInGroup;
  for (const Standing& row : table) placeInGroup[row.team] = placesGiven[row.group]++;
  std::ranges::stable_sort(table, {}, [&](const Standing& row) { return placeInGroup[row.team]; });
  return table;
}

std::vector<const Match*> MatchesOf(const World& world, const Tournament& tournament, Id team) {
  std::vector<const Match*> matches;
  for (const Tournament::Stage& stage : tournament.stages)
    for (const std::vector<Id>& round : stage.rounds)
      for (const Id id : round)
        if (const Match& match = world.matches.at(id); match.Has(team)) matches.push_back(&match);
  return matches;
}

std::optional<int> PlaceOf(const World& world, const Tournament& tournament, Id team) {
  const std::optional<std::size_t> stage = tournament.StageOf(team);
  if (!stage || (*stage + 1 == tournament.stages.size() && !tournament.isOver)) return std::nullopt;
  return RankOf(world, tournament, *stage, team);
}

std::string_view StatusOf(const World& world, const Tournament& tournament, Id team) {
  const std::optional<std::size_t> stage = tournament.StageOf(team);
  if (!stage) return "not_qualified";
  if (!MatchesOf(world, tournament, team).back()->result) return "active";
  const int rank = RankOf(world, tournament, *stage, team);
  const std::vector<StageFormat>& stages = tournament.format->stages;
  const bool isLastStage = *stage + 1 == stages.size();
  if (isLastStage ? !tournament.isOver || rank > 1 : rank > stages[*stage + 1].teams) return "eliminated";
  if (tournament.format == &MajorFormat()) return "qualified";
  return isLastStage ? "winner" : "active";
}

}  // namespace server
