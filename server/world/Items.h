#pragma once

#include <optional>
#include <string>
#include <vector>

#include "server/world/Catalogue.h"
#include "server/world/Dice.h"
#include "server/world/Units.h"

// What a team can own and be given.

namespace server {

struct Team;
struct World;

/// One copy of a skin design.
struct Skin {
  static constexpr double kWearPerQuality = 20;

  Id id = 0;
  const SkinType* type = nullptr;
  double wear = 0;  // 0, untouched, to 100
  Time acquired = 0;
  Id playerId = 0;  // who has it equipped; 0 for nobody

  /// Its place in `kWearQualities`.
  int WearIndex() const;
  /// In cash.
  int Value() const;
};
SAVED(Skin, id, type, wear, acquired, playerId)

/// What a trade-up takes: of one rarity, or of one design and worn alike.
inline constexpr int kSkinsForRarity = 10, kSkinsForWear = 3;

/// A team's holding of one tactic card.
struct Card {
  static constexpr int kTopLevel = 10;

  const CardType* type = nullptr;
  int level = 1;
  int amount = 0;  // copies towards the next level
  bool active = false;
  Time lastUpgraded = 0;

  int TypeId() const { return type->id; }
  int NextLevelCopies() const { return 2 * level * level; }
  int NextLevelCash() const { return 250 * level * level * type->rarity; }
};
SAVED(Card, type, level, amount, active, lastUpgraded)

/// Tokens that refill one by one up to a cap. Gifts may pass the cap.
struct Tokens {
  int max = 0;
  Time period = kHour;
  int counted = 0;
  Time countedAt = 0;

  int Count(Time now) const;
  /// Seconds until the next one; 0 while it is full.
  Time NextIn(Time now) const;
  /// Seconds until there are `count`, which the cap allows.
  Time Until(int count, Time now) const;
  /// Negative to spend. A refill that is under way goes on.
  void Add(int amount, Time now);
};
SAVED(Tokens, max, period, counted, countedAt)

struct Reward {
  enum class Kind { Cash, Credits, Key, Token, Card, Skin, Crate };

  static Reward Cash(int amount);
  static Reward Credits(int amount);
  static Reward Keys(int amount);
  /// `token` is "training", "youth" or "ladder".
  static Reward Token(std::string token, int amount);
  static Reward Cards(const CardType& card, int copies);
  static Reward OfSkin(const Skin& skin);
  /// A crate that is promised, not yet opened. `type` is "general", "skin", "tactics" or "ladder".
  static Reward Crate(std::string type, int rarity);

  Kind kind = Kind::Cash;
  int amount = 1;
  int rarity = 1;
  std::string name = {};  // of the token, or the crate's type
  const CardType* card = nullptr;
  std::optional<Skin> skin = {};
};
SAVED(Reward, kind, amount, rarity, name, card, skin)

/// Rewards handed over together: the contents of a crate, or loose ones when `crateType` is empty.
struct RewardGroup {
  std::vector<Reward> rewards;
  std::string crateType = {};
  int rarity = 1;
};
SAVED(RewardGroup, rewards, crateType, rarity)

/// Mostly 1, seldom `kTopRarity`.
int RollRarity(Dice& dice);
/// Of any collection or of none, unless one is named.
Skin MakeSkin(World& world, Dice& dice, int rarity, Time now, std::optional<int> collectionId = {});
const CardType& PickCard(Dice& dice, int rarity);

/// The highest rarity in which crates of this type come; 0 when there is no such type.
int TopRarityOfCrate(std::string_view type);
/// Rolls what is in a crate. A "skin" crate holds no cards, a "tactics" crate no skin, and a collection's crate, such
/// as "skin_vanguard", only one of its designs. The best thing in it has the crate's rarity.
RewardGroup OpenCrate(World& world, Dice& dice, std::string type, int rarity, Time now);

/// What a promised reward turns out to be: a crate's contents, or else the reward itself.
RewardGroup Unwrap(World& world, Dice dice, const Reward& promised, Time now);

/// Books rewards to a team. Crates among them must have been opened.
void Grant(Team& team, const RewardGroup& group, Time now);

}  // namespace server
