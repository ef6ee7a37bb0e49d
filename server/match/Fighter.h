#pragma once

#include <bitset>

#include "server/match/GamePlan.h"
#include "server/match/MatchLog.h"

namespace server {

struct Team;

struct Gun {
  std::string_view slot;  // one of `kWeaponSlots`
  int price;
  int killReward;
  double power;  // what it adds to the odds of a duel
};

/// A gun in somebody's hands. One that was picked up keeps the reference, and so the skin, of its buyer.
struct HeldGun {
  const Gun* gun = nullptr;
  Id id = 0;
};

/// A player on a map: his money and what he carries, which last from round to round.
struct Fighter {
  static constexpr int kMostCash = 16'000;

  const Player* player;
  Stats* stats;
  int side;
  int cash = 0;
  HeldGun primary = {}, pistol = {};
  std::bitset<kGearKeys.size()> gear = {};

  Id GetId() const { return player->id; }
  const HeldGun& Best() const { return primary.gun ? primary : pistol; }
  bool Has(Gear item) const { return gear[static_cast<int>(item)]; }
  void Set(Gear item, bool has) { gear[static_cast<int>(item)] = has; }
  /// What it would cost to buy all that he carries.
  int EquipmentValue() const;
  /// The weapon references of all that he carries, his knife among them.
  std::vector<Id> Carried() const;
  /// Leaves him his knife and his money.
  void LoseAll() { primary = pistol = {}, gear.reset(); }
};

/// One team on a map.
struct Squad {
  const Team* team;
  std::vector<Fighter> fighters;
  int lossStreak = 0;
  GamePlan plan = {};
};

/// What a round is worth to those who buy for it.
enum class Stakes { FirstOfHalf, Usual, LastChance };

/// The team decides together whether to save, to buy what it can, or to buy in full. Nobody overdraws.
std::vector<Purchase> Buy(Squad& squad, bool attacks, Stakes stakes, Dice& dice);

}  // namespace server
