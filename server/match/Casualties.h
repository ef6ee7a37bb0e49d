#pragma once

#include <span>

#include "server/match/Fighter.h"

namespace server {

/// Who is hurt and who is dead in one round, and what that adds to everybody's statistics.
class Casualties {
 public:
  explicit Casualties(std::array<Squad, 2>& squads);

  int Health(const Fighter& fighter) const { return entries_[PlaceOf(fighter)].health; }
  std::vector<Fighter*> Alive(int side) const;
  std::vector<Fighter*> Dead(int side) const;

  /// Deals the damage, or as much of it as the victim can take.
  Blow Strike(Fighter& striker, Fighter& victim, Id weapon, int damage, bool headshot, int time);
  /// A death that is nobody's kill.
  void KillByBomb(Fighter& victim);
  /// Books what only the round's end can tell.
  void Close(int winner);

 private:
  struct Entry {
    Fighter* fighter;
    int health = 100;
    int kills = 0;
    bool helped = false;  // by an assist, or by a death that was avenged
    bool stoodAlone = false;
    std::optional<std::size_t> killer = {};
    int diedAt = 0;
    std::vector<int> damageFrom = {};  // by place
  };

  std::size_t PlaceOf(const Fighter& fighter) const;
  std::vector<Fighter*> Select(int side, bool alive) const;
  void BookKill(std::size_t killer, std::size_t victim, int time);

  std::vector<Entry> entries_;
  bool anyKill_ = false;
};

}  // namespace server
