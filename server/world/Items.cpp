#include "server/world/Items.h"

#include <algorithm>
#include <stdexcept>

#include "server/world/World.h"

namespace server {
namespace {

template <typename Type>
const Type& PickFitting(Dice& dice, std::span<const Type> types, auto fits) {
  std::vector<const Type*> fitting;
  for (const Type& type : types)
    if (fits(type)) fitting.push_back(&type);
  if (fitting.empty()) throw std::out_of_range("Nothing in the catalogue has that rarity");
  return *dice.Pick(fitting);
}

/// The id of the collection whose crate this is, or 0.
int CollectionOfCrate(std::string_view type) {
  constexpr std::string_view kCrates[kCollections.size()] = {"skin_vanguard", "skin_false_flag", "skin_cataclysm",
                                                             "skin_renegade"};
  const auto found = std::ranges::find(kCrates, type);
  return found == std::end(kCrates) ? 0 : static_cast<int>(found - kCrates) + 1;
}

Tokens& TokensNamed(Team& team, const std::string& name) {
  if (name == "training") return team.trainingTokens;
  if (name == "youth") return team.youthTokens;
  if (name == "ladder") return team.ladderTokens;
  throw std::out_of_range("There is no token " + name);
}

void AddCopies(Team& team, const CardType& type, int copies) {
  const auto held = std::ranges::find(team.cards, &type, &Card::type);
  if (held == team.cards.end())
    team.cards.push_back({.type = &type, .amount = copies});
  else
    held->amount += copies;
}

void Grant(Team& team, const Reward& reward, Time now) {
  switch (reward.kind) {
    case Reward::Kind::Cash: team.cash += reward.amount; return;
    case Reward::Kind::Credits: team.credits += reward.amount; return;
    case Reward::Kind::Key: team.keys += reward.amount; return;
    case Reward::Kind::Token: return TokensNamed(team, reward.name).Add(reward.amount, now);
    case Reward::Kind::Card: return AddCopies(team, *reward.card, reward.amount);
    case Reward::Kind::Skin: return team.skins.push_back(reward.skin.value());
    case Reward::Kind::Crate: throw std::logic_error("A crate must be opened before it is granted");
  }
}

}  // namespace

int Skin::WearIndex() const { return std::clamp(4 - static_cast<int>(wear / kWearPerQuality), 0, 4); }

int Skin::Value() const {
  constexpr int kUntouched[kTopRarity] = {600, 2'800, 14'000, 72'000, 360'000};
  return static_cast<int>(kUntouched[type->rarity - 1] * (1 - wear / 140));
}

int Tokens::Count(Time now) const {
  if (counted >= max) return counted;
  return static_cast<int>(std::min<Time>(max, counted + std::max<Time>(0, now - countedAt) / period));
}

Time Tokens::NextIn(Time now) const {
  return Count(now) >= max ? 0 : period - std::max<Time>(0, now - countedAt) % period;
}

Time Tokens::Until(int count, Time now) const {
  const int missing = count - Count(now);
  return missing > 0 ? NextIn(now) + (missing - 1) * period : 0;
}

void Tokens::Add(int amount, Time now) {
  const Time wait = NextIn(now);
  counted = Count(now) + amount;
  countedAt = wait == 0 ? now : now + wait - period;
}

Reward Reward::Cash(int amount) { return {.kind = Kind::Cash, .amount = amount}; }

Reward Reward::Credits(int amount) { return {.kind = Kind::Credits, .amount = amount}; }

Reward Reward::Keys(int amount) { return {.kind = Kind::Key, .amount = amount}; }

Reward Reward::Token(std::string token, int amount) {
  return {.kind = Kind::Token, .amount = amount, .name = std::move(token)};
}

Reward Reward::Cards(const CardType& card, int copies) {
  return {.kind = Kind::Card, .amount = copies, .rarity = card.rarity, .card = &card};
}

Reward Reward::OfSkin(const Skin& skin) { return {.kind = Kind::Skin, .rarity = skin.type->rarity, .skin = skin}; }

Reward Reward::Crate(std::string type, int rarity) {
  return {.kind = Kind::Crate, .rarity = rarity, .name = std::move(type)};
}

int RollRarity(Dice& dice) {
  int rarity = 1;
  while (rarity < kTopRarity && dice.Chance(0.42)) ++rarity;
  return rarity;
}

Skin MakeSkin(World& world, Dice& dice, int rarity, Time now, std::optional<int> collectionId) {
  const auto fits = [&](const SkinType& type) {
    return type.rarity == rarity && type.collectionId == collectionId.value_or(type.collectionId);
  };
  return {
      .id = world.NextId(), .type = &PickFitting(dice, SkinTypes(), fits), .wear = dice.Real(0, 99.9), .acquired = now};
}

const CardType& PickCard(Dice& dice, int rarity) {
  return PickFitting(dice, CardTypes(), [&](const CardType& type) { return type.rarity == rarity; });
}

int TopRarityOfCrate(std::string_view type) {
  if (type == "ladder") return 3;
  const bool exists =
      type == "general" || type == "skin" || type == "tactics" || type == "trade_offer" || CollectionOfCrate(type);
  return exists ? kTopRarity : 0;
}

RewardGroup OpenCrate(World& world, Dice& dice, std::string type, int rarity, Time now) {
  if (const int collectionId = CollectionOfCrate(type))
    return {{Reward::OfSkin(MakeSkin(world, dice, rarity, now, collectionId))}, std::move(type), rarity};

  std::vector<Reward> rewards = {Reward::Cash(50 * dice.Between(8, 16) * rarity * rarity)};
  if (rarity >= 2) {
    const char* token = dice.Chance(0.5) ? "youth" : "ladder";
    rewards.push_back(Reward::Token(token, rarity - 1));
  }
  if (rarity >= 4) rewards.push_back(Reward::Credits(5 * rarity));
  if (type != "skin") {
    const CardType& card = PickCard(dice, rarity);
    rewards.push_back(Reward::Cards(card, dice.Between(1, 2) * (kTopRarity + 1 - rarity)));
  }
  if (type != "tactics") rewards.push_back(Reward::OfSkin(MakeSkin(world, dice, rarity, now)));
  return {std::move(rewards), std::move(type), rarity};
}

RewardGroup Unwrap(World& world, Dice dice, const Reward& promised, Time now) {
  if (promised.kind != Reward::Kind::Crate) return {{promised}};
  return OpenCrate(world, dice, promised.name, promised.rarity, now);
}

void Grant(Team& team, const RewardGroup& group, Time now) {
  for (const Reward& reward : group.rewards) Grant(team, reward, now);
}

}  // namespace server
