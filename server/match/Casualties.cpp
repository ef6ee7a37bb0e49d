#include "server/match/Casualties.h"

#include <algorithm>

namespace server {
namespace {

constexpr int kAssistDamage = 40;
constexpr int kTradeSeconds = 6;

}  // namespace

Casualties::Casualties(std::array<Squad, 2>& squads) {
  for (Squad& squad : squads)
    for (Fighter& fighter : squad.fighters) entries_.push_back({&fighter});
  for (Entry& entry : entries_) entry.damageFrom.resize(entries_.size());
}

std::size_t Casualties::PlaceOf(const Fighter& fighter) const {
  return std::ranges::find(entries_, &fighter, &Entry::fighter) - entries_.begin();
}

std::vector<Fighter*> Casualties::Select(int side, bool alive) const {
  std::vector<Fighter*> fighters;
  fighters.reserve(entries_.size());
  for (const Entry& entry : entries_)
    if (entry.fighter->side == side && (entry.health > 0) == alive) fighters.push_back(entry.fighter);
  return fighters;
}

std::vector<Fighter*> Casualties::Alive(int side) const { return Select(side, true); }

std::vector<Fighter*> Casualties::Dead(int side) const { return Select(side, false); }

Blow Casualties::Strike(Fighter& striker, Fighter& victim, Id weapon, int damage, bool headshot, int time) {
  Entry& hurt = entries_[PlaceOf(victim)];
  damage = std::min(damage, hurt.health);
  hurt.health -= damage;
  hurt.damageFrom[PlaceOf(striker)] += damage;
  striker.stats->damage += damage;
  const bool kills = hurt.health == 0;
  if (kills) BookKill(PlaceOf(striker), PlaceOf(victim), time);
  if (kills && headshot) ++striker.stats->headshots;
  return {striker.GetId(), weapon, damage, kills};
}

void Casualties::BookKill(std::size_t killer, std::size_t victim, int time) {
  Entry& dead = entries_[victim];
  dead.killer = killer;
  dead.diedAt = time;
  ++entries_[killer].kills;
  if (!std::exchange(anyKill_, true)) ++entries_[killer].fighter->stats->openingKills;

  for (std::size_t place = 0; place < entries_.size(); ++place) {
    Entry& other = entries_[place];
    const bool assisted = place != killer && dead.damageFrom[place] >= kAssistDamage;
    const bool avenged = other.killer == victim && time - other.diedAt <= kTradeSeconds;
    other.fighter->stats->assists += assisted;
    other.fighter->stats->traded += avenged;
    other.helped |= assisted || avenged;
  }
  if (const auto left = Alive(dead.fighter->side); left.size() == 1) entries_[PlaceOf(*left[0])].stoodAlone = true;
}

void Casualties::KillByBomb(Fighter& victim) { entries_[PlaceOf(victim)].health = 0; }

void Casualties::Close(int winner) {
  for (const Entry& entry : entries_) {
    Stats& stats = *entry.fighter->stats;
    const bool survived = entry.health > 0;
    ++stats.rounds;
    ++(survived ? stats.survived : stats.deaths);
    stats.kills += entry.kills;
    stats.multiKills += entry.kills > 1;
    stats.kast += entry.kills > 0 || entry.helped || survived;
    stats.clutchesWon += entry.stoodAlone && entry.fighter->side == winner;
  }
}

}  // namespace server
