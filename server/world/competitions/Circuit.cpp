#include "server/world/competitions/Circuit.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <set>
#include <span>

#include "server/world/World.h"
#include "server/world/competitions/Knowledge.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

constexpr std::string_view kCities[] = {"Lisbon",   "Tallinn",  "Porto Alegre", "Gdansk", "Osaka",
                                        "Montreal", "Valencia", "Izmir",        "Aarhus"};

constexpr int kFirstMajor = 12;
constexpr std::size_t kOpenQualifier = 0, kClosedQualifier = 1, kGroups = 2, kSwissStage = 4;
constexpr int kSentByRegion = 4;
constexpr std::size_t kNeighboursInStrength = 8;
constexpr Time kEntranceBeginsIn = 10 * kMinute, kFirstWeeklyBeginsIn = 30 * kHour, kWeek = 7 * kDay;

// A new world is in the middle of both: two rounds are played, and the third is near.
Season MajorSeason(const World& world, Time now) {
  const Time usual = world.madeAt + 2 * kHour - MajorFormat().RoundOffset(kGroups, 2);
  return Season::At(now, kFirstMajor, world.calendar.firstMajorStart.value_or(usual), 10 * kDay);
}

Season Week(const World& world, Time now) {
  const Time usual = world.madeAt + 45 * kMinute - BrandOfWeek(Calendar().firstWeek).RoundOffset(0, 2);
  return Season::At(now, world.calendar.firstWeek, world.calendar.firstWeekStart.value_or(usual), kWeek);
}

bool IsMajor(const Tournament& tournament) { return tournament.format == &MajorFormat(); }

/// A new team has no part in what was decided before it was there.
bool MayEnter(const Team& team, Time foundedBy) { return !team.awaitsEntrance && team.created <= foundedBy; }

/// The first `count` of `teams` by `order`, strongest first.
std::vector<Id> Seeded(std::vector<const Team*> teams, std::size_t count, const auto& order) {
  std::ranges::stable_sort(teams, {}, order);
  teams.resize(count);
  std::ranges::stable_sort(teams, std::greater(), &Team::Strength);
  std::vector<Id> ids;
  for (const Team* team : teams) ids.push_back(team->id);
  return ids;
}

/// The `count` of `teams` whose `measure` is nearest to a team's, itself among them.
std::vector<Id> SeededAround(const Team& team, std::vector<const Team*> teams, std::size_t count, const auto& measure) {
  const auto distance = [&, own = measure(team)](const Team* other) {
    return std::pair(other != &team, std::abs(measure(*other) - own));
  };
  return Seeded(std::move(teams), count, distance);
}

/// Neighbours in strength change places. Else each tournament of a kind would bring the same opponents in the same
/// order.
std::vector<Id> Drawn(std::vector<Id> seeds, Dice dice) {
  const std::size_t size = std::min(kNeighboursInStrength, seeds.size() / 2);
  for (std::size_t first = 0; first < seeds.size(); first += size)
    dice.Shuffle(std::span(seeds).subspan(first).first(std::min(size, seeds.size() - first)));
  return seeds;
}

Tournament* FindSecondary(World& world, Id team, Season week) {
  for (Tournament& tournament : world.tournaments) {
    if (IsMajor(tournament)) continue;
    if (tournament.entranceOf ? tournament.entranceOf == team && week.start < tournament.season.End()
                              : tournament.season.number == week.number && tournament.Has(team))
      return &tournament;
  }
  return nullptr;
}

std::string_view HostCity(const World& world, const Team& team, Season week) {
  return world.DiceFor("city", week.number).For("team", team.id).Pick(kCities);
}

Tournament* FoundSecondary(World& world, const Team& team, Season week) {
  const Format& format = BrandOfWeek(week.number);
  std::vector<const Team*> free;
  for (const Team& other : world.teams)
    if (MayEnter(other, week.start) && !FindSecondary(world, other.id, week)) free.push_back(&other);
  const std::size_t count = format.stages.front().teams;
  if (free.size() < count) return nullptr;
  return &Found(world, {.format = &format,
                        .season = week,
                        .entrants = Drawn(SeededAround(team, std::move(free), count, std::mem_fn(&Team::Strength)),
                                          world.DiceFor("cup's draw", week.number).For("team", team.id)),
                        .city = HostCity(world, team, week)});
}

Tournament* SecondaryOf(World& world, const Team& team, Season week, Time now) {
  Tournament* tournament = FindSecondary(world, team.id, week);
  if (!tournament && MayEnter(team, week.start)) tournament = FoundSecondary(world, team, week);
  if (tournament) Advance(world, *tournament, now);
  return tournament;
}

/// Where a played team comes in, by the share of the field that is weaker.
Tournament::Entry EntryByStrength(double share) {
  if (share >= 0.8) return {kGroups};
  if (share >= 0.65) return {kClosedQualifier};
  return {kOpenQualifier, share >= 0.5 ? 3u : 0u};
}

/// The best that nobody plays of three regions. Those of the fourth play for its places: that is the strongest played
/// team's. Others stand in for a region that has too few.
std::set<Id> InvitedTeams(const World& world, std::vector<Id> field) {
  const auto regionOf = [&](Id team) { return RegionOf(world.FindTeam(team)->country); };
  const auto played = std::ranges::find_if(field, [&](Id team) { return world.IsPlayed(team); });
  std::map<std::string_view, int> sent = {{played == field.end() ? "europe" : regionOf(*played), kSentByRegion}};
  std::erase_if(field, [&](Id team) { return world.IsPlayed(team); });
  std::set<Id> invited;
  for (const Id team : field)
    if (sent[regionOf(team)]++ < kSentByRegion) invited.insert(team);
  for (const Id team : field)
    if (std::ssize(invited) < MajorFormat().stages[kSwissStage].invited) invited.insert(team);
  return invited;
}

Tournament& MajorOf(World& world, Season season) {
  for (Tournament& tournament : world.tournaments)
    if (IsMajor(tournament) && tournament.season.number == season.number) return tournament;
  std::vector<const Team*> teams;
  for (const Team& team : world.teams)
    if (MayEnter(team, season.start)) teams.push_back(&team);
  const auto weakness = [](const Team* team) { return -team->Strength(); };
  const std::vector<Id> field = Seeded(teams, teams.size(), weakness);
  const auto strengthShare = [&](std::size_t rank) { return 1 - (rank + 1.0) / static_cast<double>(field.size()); };

  const Format& format = MajorFormat();
  const std::set<Id> invited = InvitedTeams(world, field);
  // Only so many can be sent through the qualifiers that the groups are full if all of them lose.
  int spare = static_cast<int>(field.size() - invited.size()) - format.stages[kGroups].teams;
  if (season.number == kFirstMajor && !world.calendar.playsFirstQualifiers) spare = 0;
  Tournament major{.format = &format, .season = season, .entrants = field};
  for (std::size_t rank = 0; rank < field.size(); ++rank) {
    Tournament::Entry& entry = major.entries[field[rank]] = {kGroups};
    if (invited.contains(field[rank]))
      entry = {kSwissStage};
    else if (world.IsPlayed(field[rank]) && spare-- > 0)
      entry = EntryByStrength(strengthShare(rank));
  }
  major.entrants = Drawn(std::move(major.entrants), world.DiceFor("major's draw", season.number));
  return Found(world, std::move(major));
}

}  // namespace

Tournament& CurrentMajor(World& world, Time now) {
  Tournament& major = MajorOf(world, MajorSeason(world, now));
  Advance(world, major, now);
  return major;
}

Tournament* CurrentSecondary(World& world, const Team& team, Time now) {
  return SecondaryOf(world, team, Week(world, now), now);
}

const Format& BrandOfWeek(int week) { return SecondaryFormats()[week % SecondaryFormats().size()]; }

void FoundEntrance(World& world, const Team& team, Time now) {
  const Format& format = SecondaryFormats().front();
  std::vector<const Team*> teams;
  for (const Team& other : world.teams)
    if (&other == &team || !world.IsPlayed(other.id)) teams.push_back(&other);

  // While no weekly tournament has been held, the calendar suits the newcomer: else he would wait five days for one.
  if (!world.calendar.firstWeekStart && std::ranges::all_of(world.tournaments, IsMajor))
    world.calendar.firstWeekStart = now + kFirstWeeklyBeginsIn - kWeek;

  const Time start = now + kEntranceBeginsIn - format.RoundOffset(0, 0);
  // A new team lacks the cards of those that have as strong players, but not of those with as few points.
  const auto points = [](const Team& other) { return other.ladder.points; };
  // It lasts to the end of the week in which its final is over.
  const Season week = Week(world, start + format.RoundOffset(0, 1) + Tournament::kLiveFor);
  Found(world, {.format = &format,
                .season = {week.number, start, week.End() - start},
                .entrants = SeededAround(team, std::move(teams), format.stages.front().teams, points),
                .city = HostCity(world, team, week),
                .entranceOf = team.id});
}

std::vector<const Tournament*> TournamentsOf(World& world, const Team& team, Time now) {
  SecondaryOf(world, team, Week(world, now).Previous(), now);
  CurrentSecondary(world, team, now);
  CurrentMajor(world, now);
  std::vector<const Tournament*> entered;
  for (Tournament& tournament : world.tournaments) {
    if (!tournament.Has(team.id)) continue;
    Advance(world, tournament, now);
    entered.push_back(&tournament);
  }
  std::ranges::stable_sort(entered, {}, [](const Tournament* tournament) { return tournament->season.start; });
  return entered;
}

void PlayDueMatches(World& world, const Team& team, Time now) {
  LadderRecordOf(world, team);
  TournamentsOf(world, team, now);
}

void PlayMatchesDueBy(World& world, Time then, Time now) {
  for (const auto& [token, id] : world.teamsByToken) {
    const Team& team = *world.FindTeam(id);
    LadderRecordOf(world, team);
    for (const Season& week : {Week(world, now).Previous(), Week(world, now)})
      if (week.start <= then) SecondaryOf(world, team, week, then);
  }
  if (const Season season = MajorSeason(world, now); season.start <= then) MajorOf(world, season);
  for (Tournament& tournament : world.tournaments) Advance(world, tournament, then);
}

std::vector<PrizeNotice> OpenPrizes(World& world, const Team& team, Time now) {
  std::vector<PrizeNotice> notices;
  for (const Tournament* tournament : TournamentsOf(world, team, now)) {
    const Id rewardId = tournament->PrizeId(team.id);
    const std::optional<int> place = PlaceOf(world, AsKnownTo(world, *tournament, team.id, now), team.id);
    if (place && !world.claimedRewards.contains(rewardId))
      notices.push_back({rewardId, tournament, &tournament->format->PrizeFor(*place)});
  }
  return notices;
}

}  // namespace server
