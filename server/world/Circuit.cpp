#include "server/world/Circuit.h"

#include <algorithm>
#include <cmath>

#include "server/world/World.h"

namespace server {
namespace {

constexpr std::string_view kCities[] = {"Lisbon",   "Tallinn",  "Porto Alegre", "Gdansk", "Osaka",
                                        "Montreal", "Valencia", "Izmir",        "Aarhus"};

// A new world is in the middle of both: two rounds are played, and the third is near.
Season MajorSeason(const World& world, Time now) {
  return Season::At(now, 12, world.madeAt + 2 * kHour - 3 * MajorFormat().interval, 10 * kDay);
}

Season Week(const World& world, Time now) {
  return Season::At(now, 41, world.madeAt + 45 * kMinute - 3 * SecondaryFormats().front().interval, 7 * kDay);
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

Tournament* FindSecondary(World& world, Id team, Season week) {
  for (Tournament& tournament : world.tournaments)
    if (!IsMajor(tournament) && tournament.season.number == week.number && tournament.StageOf(team)) return &tournament;
  return nullptr;
}

Tournament* FoundSecondary(World& world, const Team& team, Season week) {
  const Format& format = SecondaryFormats()[week.number % SecondaryFormats().size()];
  std::vector<const Team*> free;
  for (const Team& other : world.teams)
    if (MayEnter(other, week.End()) && !FindSecondary(world, other.id, week)) free.push_back(&other);
  const std::size_t count = format.stages.front().teams;
  if (free.size() < count) return nullptr;

  const double strength = team.Strength();
  const auto distance = [&](const Team* other) {
    return std::pair(other != &team, std::abs(other->Strength() - strength));
  };
  Tournament& tournament = Found(world, format, week, Seeded(std::move(free), count, distance));
  tournament.city = world.DiceFor("city", week.number).For("team", team.id).Pick(kCities);
  return &tournament;
}

Tournament* SecondaryOf(World& world, const Team& team, Season week, Time now) {
  Tournament* tournament = FindSecondary(world, team.id, week);
  if (!tournament && MayEnter(team, week.End())) tournament = FoundSecondary(world, team, week);
  if (tournament) Advance(world, *tournament, now);
  return tournament;
}

Tournament& MajorOf(World& world, Season season) {
  for (Tournament& tournament : world.tournaments)
    if (IsMajor(tournament) && tournament.season.number == season.number) return tournament;
  std::vector<const Team*> teams;
  for (const Team& team : world.teams)
    if (MayEnter(team, season.start)) teams.push_back(&team);
  const auto weakness = [](const Team* team) { return -team->Strength(); };
  return Found(world, MajorFormat(), season, Seeded(std::move(teams), MajorFormat().stages.front().teams, weakness));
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

std::vector<const Tournament*> TournamentsOf(World& world, const Team& team, Time now) {
  SecondaryOf(world, team, Week(world, now).Previous(), now);
  CurrentSecondary(world, team, now);
  CurrentMajor(world, now);
  std::vector<const Tournament*> entered;
  for (Tournament& tournament : world.tournaments) {
    if (!tournament.StageOf(team.id)) continue;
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

std::vector<PrizeNotice> OpenPrizes(World& world, const Team& team, Time now) {
  std::vector<PrizeNotice> notices;
  for (const Tournament* tournament : TournamentsOf(world, team, now)) {
    const Id rewardId = tournament->PrizeId(team.id);
    const std::optional<int> place = PlaceOf(world, *tournament, team.id);
    if (place && !world.claimedRewards.contains(rewardId))
      notices.push_back({rewardId, tournament, &tournament->format->PrizeFor(*place)});
  }
  return notices;
}

}  // namespace server
