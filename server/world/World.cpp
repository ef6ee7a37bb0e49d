#include "server/world/World.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "server/world/looks/Names.h"

namespace server {
namespace {

/// Far enough along to own something of everything, with most of the game still ahead.
constexpr double kHomeStanding = 0.42;

/// A major takes 76 teams. Most of those that come on top of the ladder's spread skip its early stages.
constexpr int kFurtherTeams = 16, kFurtherTopTeams = 12;

void AddFurtherNames(std::vector<std::string>& names, const Dice& dice) {
  const std::size_t all = names.size() + kFurtherTeams;
  for (int place = 0; names.size() < all; ++place) {
    std::string name = TeamName(dice, place);
    if (std::ranges::count(names, name) == 0) names.push_back(std::move(name));
  }
}

void AddFurtherTeams(World& world, std::span<const std::string> names, std::span<const Emblem> emblems, Time now) {
  const std::span<const Nation> nations = Nations();
  for (int added = 0; added < kFurtherTeams; ++added) {
    Dice dice = world.DiceFor("further team", added);
    const double standing = added < kFurtherTopTeams ? 0.85 + 0.01 * added : 0.1;
    const std::string_view country = nations[nations.size() - 1 - added].country;
    world.teams.push_back(MakeTeam(world, dice, names[added], emblems[added], country, standing, now));
  }
}

/// Below all that `World::NextId` gives.
constexpr Id kFirstSpareSkinId = 99'001;

/// Lets the home team try both trade-ups and an upgrade at once.
void GiveSpares(Team& team, Time now) {
  constexpr int kCopies = 3, kCommons = 10;
  auto give = [&, id = kFirstSpareSkinId](const SkinType& type, double wear) mutable {
    team.skins.push_back({.id = id++, .type = &type, .wear = wear, .acquired = now - kDay});
  };
  const SkinType& uncommon = *std::ranges::find(SkinTypes(), "Getaway", &SkinType::name);
  for (int copy = 0; copy < kCopies; ++copy) give(uncommon, 45 + 4 * copy);
  const auto isSpareCommon = [](const Skin& skin) { return skin.type->rarity == 1 && skin.playerId == 0; };
  for (const SkinType& type : SkinTypes())
    if (type.rarity == 1 && std::ranges::count_if(team.skins, isSpareCommon) < kCommons) give(type, 30);

  Card& card = *std::ranges::min_element(team.cards, {}, &Card::NextLevelCash);
  card.amount = std::max(card.amount, card.NextLevelCopies());
}

}  // namespace

Id World::NextId(std::size_t count) { return std::exchange(lastId, lastId + static_cast<Id>(count)) + 1; }

std::string World::NextNickname() { return Nickname(DiceFor("nicknames"), nicknamesGiven++); }

Match* World::FindMatch(std::int64_t id) {
  const auto match = std::in_range<Id>(id) ? matches.find(static_cast<Id>(id)) : matches.end();
  return match == matches.end() ? nullptr : &match->second;
}

const Team* World::FindTeam(std::int64_t id) const {
  const auto team = std::ranges::find(teams, id, &Team::id);
  return team == teams.end() ? nullptr : &*team;
}

Team* World::FindTeam(std::int64_t id) { return const_cast<Team*>(std::as_const(*this).FindTeam(id)); }

const Team* World::TeamOfToken(const std::string& token) const {
  const auto known = teamsByToken.find(token);
  return known == teamsByToken.end() ? nullptr : FindTeam(known->second);
}

Team* World::TeamOfToken(const std::string& token) {
  return const_cast<Team*>(std::as_const(*this).TeamOfToken(token));
}

bool World::IsPlayed(Id team) const {
  if (teamsByToken.empty()) return team == teams.front().id;
  return std::ranges::any_of(teamsByToken, [&](const auto& login) { return login.second == team; });
}

Team& World::Adopt(const std::string& token) {
  if (Team* known = TeamOfToken(token)) return *known;
  for (Team& team : teams) {
    if (std::ranges::any_of(teamsByToken, [&](const auto& login) { return login.second == team.id; })) continue;
    teamsByToken[token] = team.id;
    return team;
  }
  throw std::length_error("Every team of the sample world is taken");
}

World MakeWorld(std::uint32_t seed, Time now) {
  World world;
  world.seed = seed;
  world.madeAt = now;
  std::vector<std::string> names = TeamNames(world.DiceFor("team names"));
  const std::size_t onLadder = names.size();
  AddFurtherNames(names, world.DiceFor("further team names"));
  const std::vector<Emblem> emblems = EmblemsFor(names);
  const std::span<const Nation> nations = Nations();
  for (std::size_t place = 0; place < onLadder; ++place) {
    Dice dice = world.DiceFor("team", static_cast<std::int64_t>(place));
    const bool isHome = place == 0;
    const double standing = isHome ? kHomeStanding : static_cast<double>(place - 1) / static_cast<double>(onLadder - 2);
    const std::string_view country = nations[place % nations.size()].country;
    world.teams.push_back(MakeTeam(world, dice, names[place], emblems[place], country, standing, now));
  }
  AddFurtherTeams(world, std::span(names).subspan(onLadder), std::span(emblems).subspan(onLadder), now);
  GiveSpares(world.teams.front(), now);
  return world;
}

}  // namespace server
