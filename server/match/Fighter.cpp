#include "server/match/Fighter.h"

#include <algorithm>

namespace server {
namespace {

constexpr Gun kGlock{"glock", 0, 300, 0}, kUsp{"usp", 0, 300, 0.05}, kP250{"p250", 300, 300, 0.15},
    kDeagle{"deag", 700, 300, 0.35};
constexpr Gun kMac10{"mac10", 1050, 600, 0.5}, kUmp{"ump", 1200, 600, 0.55}, kNova{"nova", 1050, 900, 0.4},
    kP90{"p90", 2350, 300, 0.75}, kScout{"scout", 1700, 300, 0.7};
constexpr Gun kGalil{"galil", 1800, 300, 0.85}, kFamas{"famas", 2050, 300, 0.85}, kAk47{"ak47", 2700, 300, 1.15},
    kM4a1s{"m4a1s", 2900, 300, 1.1}, kM4a4{"m4a4", 3100, 300, 1.1}, kAug{"aug", 3300, 300, 1.15},
    kAwp{"awp", 4750, 100, 1.4};

constexpr int kGearPrices[kGearKeys.size()] = {0, 400, 300, 300, 200, 350, 650, 400};
constexpr int PriceOf(Gear item) { return kGearPrices[static_cast<int>(item)]; }

/// The cash a player, on average, from which a team buys in full, and from which it may try its luck.
constexpr int kFullBuy = 3800, kForcedBuy = 2000;

/// One player's shopping, added to the team's list.
struct Shopper {
  Fighter& fighter;
  std::vector<Purchase>& purchases;

  bool Pay(Id weapon, int price, int toKeep) {
    if (fighter.cash - price < toKeep) return false;
    fighter.cash -= price;
    purchases.push_back({fighter.GetId(), weapon, price});
    return true;
  }

  void Buy(Gear item) {
    if (!fighter.Has(item) && Pay(GearId(item), PriceOf(item), 0)) fighter.Set(item, true);
  }

  /// The first of `wishes` that is clearly better than what he holds and leaves him `toKeep`.
  void Buy(HeldGun& hand, std::initializer_list<const Gun*> wishes, int toKeep) {
    for (const Gun* gun : wishes) {
      if (hand.gun && hand.gun->power > gun->power - 0.09) return;
      const Id id = fighter.player->SlotId(gun->slot);
      if (!Pay(id, gun->price, toKeep)) continue;
      hand = {gun, id};
      return;
    }
  }
};

void BuyPrimary(Shopper shopper, bool attacks, Dice& dice) {
  Fighter& fighter = shopper.fighter;
  const int forArmour = fighter.Has(Gear::Kevlar) ? 0 : PriceOf(Gear::Kevlar);
  const Gun* rifle = attacks ? &kAk47 : dice.Pick(std::array{&kM4a4, &kM4a4, &kM4a1s, &kM4a1s, &kAug});
  const Gun* cheapRifle = dice.Chance(0.15) ? &kP90 : attacks ? &kGalil : &kFamas;
  const Gun* cheap = dice.Chance(0.15) ? &kNova : attacks ? &kMac10 : &kUmp;
  if (fighter.player->role == Role::Sniper)
    shopper.Buy(fighter.primary, {&kAwp, rifle, &kScout}, forArmour);
  else
    shopper.Buy(fighter.primary, {rifle, cheapRifle, cheap}, forArmour);
}

void SpendAll(Shopper shopper, bool attacks, Dice& dice) {
  BuyPrimary(shopper, attacks, dice);
  if (!shopper.fighter.primary.gun && dice.Chance(0.4)) shopper.Buy(shopper.fighter.pistol, {&kDeagle, &kP250}, 100);
  shopper.Buy(Gear::Kevlar);
  if (shopper.fighter.Has(Gear::Kevlar)) shopper.Buy(Gear::Helmet);
  if (!attacks && dice.Chance(0.6)) shopper.Buy(Gear::Kit);
  std::array grenades = {Gear::Smoke, Gear::Flash, Gear::Frag, Gear::Molotov};
  dice.Shuffle(grenades);
  for (const Gear grenade : grenades)
    if (dice.Chance(0.7)) shopper.Buy(grenade);
}

}  // namespace

int Fighter::EquipmentValue() const {
  int value = 0;
  for (const HeldGun& hand : {primary, pistol}) value += hand.gun ? hand.gun->price : 0;
  for (std::size_t item = 0; item < gear.size(); ++item) value += gear[item] ? kGearPrices[item] : 0;
  return value;
}

std::vector<Id> Fighter::Carried() const {
  std::vector<Id> ids = {player->SlotId("kni"), pistol.id};
  if (primary.gun) ids.push_back(primary.id);
  for (std::size_t item = 0; item < gear.size(); ++item)
    if (gear[item]) ids.push_back(GearId(static_cast<Gear>(item)));
  return ids;
}

std::vector<Purchase> Buy(Squad& squad, bool attacks, Stakes stakes, Dice& dice) {
  int means = 0;
  for (const Fighter& fighter : squad.fighters) means += fighter.cash + fighter.EquipmentValue();
  means /= static_cast<int>(squad.fighters.size());
  const bool spends = stakes != Stakes::Usual || means >= kFullBuy || squad.lossStreak == 0 ||
                      (means >= kForcedBuy && dice.Chance(0.3));

  std::vector<Purchase> purchases;
  for (Fighter& fighter : squad.fighters) {
    const Gun& issued = attacks ? kGlock : kUsp;
    if (!fighter.pistol.gun) fighter.pistol = {&issued, fighter.player->SlotId(issued.slot)};
    Shopper shopper{fighter, purchases};
    if (spends)
      SpendAll(shopper, attacks, dice);
    else if (!fighter.primary.gun && dice.Chance(0.5))
      shopper.Buy(fighter.pistol, {&kDeagle, &kP250}, kForcedBuy);
  }
  return purchases;
}

}  // namespace server
