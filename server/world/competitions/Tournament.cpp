#include "server/world/competitions/Tournament.h"

#include <algorithm>
#include <ranges>
#include <set>
#include <span>

#include "server/world/World.h"
#include "server/world/competitions/Knowledge.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

using Kind = StageFormat::Kind;
using Pairs = std::vector<std::array<Id, 2>>;
using Meetings = std::set<std::array<Id, 2>>;  // each both ways round

constexpr int kGroupSize = 4, kSwissLimit = 3;
constexpr std::size_t kRegionalSection = 8;
constexpr Time kQualifierInterval = 4 * kHour, kWaitForDraw = 2 * kHour, kActiveAfterStage = kHour;

int GroupCount(const StageFormat& format) { return format.kind == Kind::Groups ? format.teams / kGroupSize : 1; }

Meetings MeetingsIn(const World& world, std::span<const Tournament::Stage> stages) {
  Meetings met;
  for (const Tournament::Stage& stage : stages)
    for (const std::vector<Id>& round : stage.rounds)
      for (const Id id : round) {
        const auto [one, other] = world.matches.at(id).teams;
        met.insert({{one, other}, {other, one}});
      }
  return met;
}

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

/// Who has met before doesn't share a group: the better seed trades places with one who is dealt out just before it.
void PartGroups(std::vector<Id>& teams, const Meetings& met) {
  const std::size_t groups = teams.size() / kGroupSize;
  for (std::size_t place = teams.size() - groups; place-- > 0;) {
    const auto suits = [&](Id team) {
      for (std::size_t mate = place + groups; mate < teams.size(); mate += groups)
        if (met.contains({team, teams[mate]})) return false;
      return true;
    };
    auto nearestFirst = std::span(teams).subspan(place - place % groups, place % groups + 1) | std::views::reverse;
    if (const auto other = std::ranges::find_if(nearestFirst, suits); other != nearestFirst.end())
      std::swap(teams[place], *other);
  }
}

/// The best meets the worst whom it hasn't met, if that leaves a new opponent for each of the others.
bool PairAnew(const std::vector<Id>& teams, const Meetings& met, Pairs& pairs) {
  if (teams.empty()) return true;
  for (std::size_t rival = teams.size() - 1; rival > 0; --rival) {
    const std::array pair = {teams[0], teams[rival]};
    if (met.contains(pair)) continue;
    pairs.push_back(pair);
    std::vector<Id> others = teams;
    std::erase_if(others, [&](Id team) { return std::ranges::count(pair, team) > 0; });
    if (PairAnew(others, met, pairs)) return true;
    pairs.pop_back();
  }
  return false;
}

/// Teams with the same record meet, and no two of them twice: among sixteen that always works out.
Pairs PairSwiss(const World& world, const Tournament& tournament) {
  const std::size_t index = tournament.stages.size() - 1;
  const Meetings met = MeetingsIn(world, std::span(tournament.stages).last(1));
  const std::vector<Standing> ranking = Ranking(world, tournament, index);
  Pairs pairs;
  for (int wins = kSwissLimit - 1; wins >= 0; --wins) {
    std::vector<Id> level;
    for (const Standing& standing : ranking)
      if (standing.wins == wins && standing.losses < kSwissLimit) level.push_back(standing.team);
    PairAnew(level, met, pairs);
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

/// The bracket falls into sections, one for each winner who goes on. A team that somebody plays meets its own region's
/// there: each other one trades places with the nearest in strength.
std::vector<Id> RegionalBracket(const World& world, const std::vector<Id>& teams) {
  std::vector<Id> order = Bracket(teams);
  const auto regionOf = [&](Id team) { return RegionOf(world.FindTeam(team)->country); };
  const auto seed = [&](Id team) { return std::ranges::find(teams, team) - teams.begin(); };
  std::set<std::size_t> settled;
  for (std::size_t place = 0; place < order.size(); ++place) {
    const std::size_t section = place / kRegionalSection;
    if (!world.IsPlayed(order[place]) || !settled.insert(section).second) continue;
    for (Id& other : std::span(order).subspan(section * kRegionalSection, kRegionalSection)) {
      if (world.IsPlayed(other) || regionOf(other) == regionOf(order[place])) continue;
      Id* nearest = nullptr;
      for (std::size_t from = 0; from < order.size(); ++from) {
        Id& team = order[from];
        if (settled.contains(from / kRegionalSection) || regionOf(team) != regionOf(order[place])) continue;
        if (!nearest || std::abs(seed(team) - seed(other)) < std::abs(seed(*nearest) - seed(other))) nearest = &team;
      }
      if (nearest) std::swap(other, *nearest);
    }
  }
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

/// Each who is still in meets a team of the world, a stronger one from round to round.
Pairs PairQualifier(const World& world, const Tournament& tournament) {
  const std::size_t index = tournament.stages.size() - 1, round = tournament.stages[index].rounds.size();
  std::size_t turn = round;
  for (std::size_t earlier = 0; earlier < index; ++earlier) turn += tournament.stages[earlier].rounds.size();
  std::vector<Id> opponents(tournament.entrants.rbegin(), tournament.entrants.rend());
  std::erase_if(opponents, [&](Id team) { return world.IsPlayed(team); });

  Pairs pairs;
  for (const Standing& row : Ranking(world, tournament, index)) {
    const Tournament::Entry entry = tournament.EntryOf(row.team);
    if (row.losses > 0 || (entry.stage == index && entry.round > round)) continue;
    pairs.push_back({row.team, opponents.at((2 * turn + pairs.size()) % opponents.size())});
  }
  return pairs;
}

Pairs PairNextRound(const World& world, const Tournament& tournament) {
  const std::size_t index = tournament.stages.size() - 1;
  const Tournament::Stage& stage = tournament.stages[index];
  const Kind kind = tournament.format->stages[index].kind;
  if (kind == Kind::Qualifier) return PairQualifier(world, tournament);
  if (kind == Kind::Groups) return PairGroups(stage.teams, stage.rounds.size());
  if (kind == Kind::Swiss) return PairSwiss(world, tournament);
  if (!stage.rounds.empty()) return PairNeighbours(Outcomes(world, stage.rounds.back(), &Match::Winner));
  return PairNeighbours(stage.teams.size() > kRegionalSection ? RegionalBracket(world, stage.teams)
                                                              : Bracket(stage.teams));
}

void DrawRound(World& world, Tournament& tournament) {
  const std::size_t index = tournament.stages.size() - 1;
  const StageFormat& format = tournament.format->stages[index];
  auto& rounds = tournament.stages[index].rounds;
  const Time start = tournament.RoundTime(index, rounds.size());
  const Dice dice =
      world.DiceFor(tournament.format->type, tournament.season.number).For(format.key, std::ssize(rounds));

  const bool hasTable = format.kind == Kind::Groups || format.kind == Kind::Swiss;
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
                        .groupRound = hasTable ? static_cast<int>(rounds.size()) + 1 : 0};
      drawn.push_back(Schedule(world, match).id);
    }
  };
  if (format.hasBronzeMatch && rounds.size() + 1 == format.rounds.size())
    draw(PairNeighbours(Outcomes(world, rounds.back(), &Match::Loser)), StageFormat::kBronzeRound);
  draw(PairNextRound(world, tournament), format.rounds[rounds.size()]);
  rounds.push_back(std::move(drawn));
}

/// Those who are sure to go on from a stage, or to have won the last one; best first.
std::vector<Id> TeamsThrough(const World& world, const Tournament& tournament, std::size_t stage) {
  const std::vector<StageFormat>& formats = tournament.format->stages;
  const Kind kind = formats[stage].kind;
  if (kind != Kind::Swiss && !tournament.IsFinished(stage)) return {};
  const int places = stage + 1 < formats.size() ? formats[stage + 1].teams - formats[stage + 1].invited : 1;
  std::vector<Id> teams;
  for (const Standing& row : Ranking(world, tournament, stage))
    if (kind == Kind::Swiss       ? row.wins == kSwissLimit
        : kind == Kind::Qualifier ? row.losses == 0
                                  : std::ssize(teams) < places)
      teams.push_back(row.team);
  return teams;
}

/// Takes those who are through the last stage and those who come in here. A group's matches are all known at once.
void BeginStage(World& world, Tournament& tournament) {
  const std::size_t index = tournament.stages.size();
  const StageFormat& format = tournament.format->stages[index];
  const std::vector<Id> through = index > 0 ? TeamsThrough(world, tournament, index - 1) : std::vector<Id>();
  std::vector<Id> teams = tournament.entrants;
  std::erase_if(teams, [&](Id team) { return tournament.EntryOf(team).stage != index; });
  // A team from the qualifiers takes the place of the weakest that nobody plays.
  for (auto team = teams.end(); std::ssize(teams) + std::ssize(through) > format.teams && team != teams.begin();)
    if (!world.IsPlayed(*--team)) team = teams.erase(team);
  teams.insert(teams.end(), through.begin(), through.end());
  if (format.kind == Kind::Groups) PartGroups(teams, MeetingsIn(world, tournament.stages));

  tournament.stages.push_back({std::move(teams), {}});
  const std::size_t rounds = format.kind == Kind::Groups ? format.rounds.size() : 1;
  for (std::size_t round = 0; round < rounds; ++round) DrawRound(world, tournament);
}

/// The side that the world's luck has win. Of two played teams, the younger has the luck.
std::optional<int> LuckySide(const World& world, const Match& match) {
  const Luck luck = match.start > world.madeAt ? world.luck.coming : world.luck.past;
  const bool first = world.IsPlayed(match.teams[0]), second = world.IsPlayed(match.teams[1]);
  if (luck == Luck::Fair || (!first && !second)) return std::nullopt;
  const int side = second && (!first || match.teams[1] > match.teams[0]);
  return luck == Luck::Win ? side : 1 - side;
}

/// Takes one step of the schedule, if it is due.
bool Step(World& world, Tournament& tournament, Time now) {
  const std::size_t index = tournament.stages.size() - 1;
  Tournament::Stage& stage = tournament.stages[index];
  if (tournament.IsFinished(index)) {
    if (now < tournament.DrawTime(index + 1, 0)) return false;
    BeginStage(world, tournament);
    return true;
  }
  if (stage.finished == stage.rounds.size()) {
    if (now < tournament.DrawTime(index, stage.finished)) return false;
    DrawRound(world, tournament);
    return true;
  }

  const Time start = tournament.RoundTime(index, stage.finished);
  if (now < start) return false;
  const std::vector<Id>& round = stage.rounds[stage.finished];
  const bool isSeen = std::ranges::any_of(round, [&](Id id) { return world.matches.at(id).IsSeen(); });
  const bool isLive = !isSeen && now < start + Tournament::kLiveFor;
  for (const Id id : round) {
    Match& match = world.matches.at(id);
    Play(world, match, start, LuckySide(world, match));
    match.isLive = isLive;
  }
  if (isLive) return false;
  ++stage.finished;
  tournament.isOver = tournament.IsFinished(tournament.format->stages.size() - 1);
  return true;
}

void Count(const Match& match, bool isBronzeMatch, std::vector<Standing>& table) {
  for (const int side : {0, 1}) {
    const auto row = std::ranges::find(table, match.teams[side], &Standing::team);
    if (row == table.end()) continue;  // a qualifier's opponent
    Standing& standing = *row;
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
          {{"open_qual", Kind::Qualifier, 256, 1, {58, 57, 56, 55, 54, 53, 52, 51}},
           {"closed_qual", Kind::Qualifier, 128, 1, {46, 45, 44, 43, 42, 41}},
           {"minor_groups", Kind::Groups, 64, 1, {35, 35, 35}},
           {"minor_playoff", Kind::Knockout, 32, 3, {34, 33, 32}},
           {"legends", Kind::Swiss, 16, 1, {11, 11, 11, 11, 11}, false, 12},
           {"champions", Kind::Knockout, 8, 3, {3, 2, 1}}},
          {{1, "champions", 500'000},
           {2, "champions", 250'000},
           {3, "champions", 120'000},
           {5, "champions", 60'000},
           {9, "legends", 30'000},
           {17, "minor_playoff", 15'000},
           {45, "minor_groups", 6'000},
           {77, "closed_qual", 2'500},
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

Time Format::RoundOffset(std::size_t stage, std::size_t round) const {
  Time offset = 0;
  for (std::size_t index = 0; index <= stage; ++index) {
    const std::size_t rounds = index < stage ? stages[index].rounds.size() : round + 1;
    offset += static_cast<Time>(rounds) * (stages[index].kind == Kind::Qualifier ? kQualifierInterval : interval);
  }
  return offset;
}

bool Tournament::Has(Id team) const { return std::ranges::count(entrants, team) > 0; }

Tournament::Entry Tournament::EntryOf(Id team) const { return entries.contains(team) ? entries.at(team) : Entry(); }

bool Tournament::IsFinished(std::size_t stage) const {
  return stage < stages.size() && stages[stage].finished == format->stages[stage].rounds.size();
}

bool Tournament::IsDecided(const Match& match) const {
  return match.start < RoundTime(stages.size() - 1, stages.back().finished);
}

std::optional<std::size_t> Tournament::StageOf(Id team) const {
  for (std::size_t stage = stages.size(); stage-- > 0;)
    if (std::ranges::count(stages[stage].teams, team) > 0) return stage;
  return std::nullopt;
}

Id Tournament::PrizeId(Id team) const {
  return id + 1 + static_cast<Id>(std::ranges::find(entrants, team) - entrants.begin());
}

Time Tournament::DrawTime(std::size_t stage, std::size_t round) const {
  const Kind kind = format->stages[stage].kind;
  if (round > 0 && kind != Kind::Groups)
    return RoundTime(stage, round - 1) + (kind == Kind::Qualifier ? kLiveFor + kWaitForDraw : 0);
  if (stage == 0) return season.start;
  return RoundTime(stage - 1, format->stages[stage - 1].rounds.size() - 1) + kLiveFor + kWaitForDraw;
}

Tournament::Entry Tournament::RoundAt(Time now) const {
  Entry at;
  while (at.stage + 1 < format->stages.size() && DrawTime(at.stage + 1, 0) <= now) ++at.stage;
  const std::size_t rounds = format->stages[at.stage].rounds.size();
  while (at.round + 1 < rounds && RoundTime(at.stage, at.round) + kLiveFor <= now) ++at.round;
  return at;
}

Tournament& Found(World& world, Tournament tournament) {
  tournament.id = world.NextId(1 + tournament.entrants.size());
  Tournament& founded = world.tournaments.emplace_back(std::move(tournament));
  BeginStage(world, founded);
  return founded;
}

void Advance(World& world, Tournament& tournament, Time now) {
  while (!tournament.isOver && Step(world, tournament, now)) continue;
}

std::vector<Standing> Ranking(const World& world, const Tournament& tournament, std::size_t stage, Id viewer,
                              Time now) {
  const StageFormat& format = tournament.format->stages[stage];
  std::vector<Standing> table;
  for (const Id team : tournament.stages[stage].teams)
    table.push_back({team, static_cast<int>(table.size()) % GroupCount(format)});
  for (const std::vector<Id>& round : tournament.stages[stage].rounds)
    for (const Id id : round)
      if (const Match& match = world.matches.at(id); match.IsOver() && !IsSecretTo(world, match, viewer, now))
        Count(match, format.IsBronzeMatch(match), table);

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
  if (!stage || !tournament.IsFinished(*stage)) return std::nullopt;
  const Format& format = *tournament.format;
  if (!tournament.isOver && std::ranges::count(TeamsThrough(world, tournament, *stage), team) > 0) return std::nullopt;
  if (format.stages[*stage].kind == Kind::Qualifier)
    return std::ranges::find(format.prizes, format.stages[*stage].key, &Prize::stage)->place;
  int place = RankOf(world, tournament, *stage, team);
  for (const StageFormat& later : std::span(format.stages).subspan(*stage + 1)) place += later.invited;
  return place;
}

Placing PlacingOf(const World& world, const Tournament& tournament, Id team, Time now) {
  const std::vector<StageFormat>& formats = tournament.format->stages;
  const std::optional<std::size_t> stage = tournament.StageOf(team);
  const Tournament::Entry entry = tournament.EntryOf(team);
  if (!stage && entry.stage < tournament.stages.size()) return {"not_qualified"};
  if (!stage || (*stage == entry.stage && entry.round >= tournament.stages[*stage].rounds.size()))
    return {formats[entry.stage].kind == Kind::Qualifier ? "qualified" : "prequalified", entry.stage};

  const Match& last = *MatchesOf(world, tournament, team).back();
  if (!tournament.IsDecided(last)) return {"active", *stage};
  const bool isMajor = tournament.format == &MajorFormat();
  if (std::ranges::count(TeamsThrough(world, tournament, *stage), team) > 0) {
    if (*stage + 1 == formats.size()) return {isMajor ? "active" : "winner", *stage};
    if (isMajor && now >= last.start + Tournament::kLiveFor + kActiveAfterStage) return {"qualified", *stage + 1};
    return {"active", *stage};
  }
  // In every other stage the next round is drawn as the last one ends.
  const bool awaitsDraw = formats[*stage].kind == Kind::Qualifier && last.Winner() == team;
  return {awaitsDraw ? "active" : "eliminated", *stage};
}

}  // namespace server
