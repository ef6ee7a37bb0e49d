// A team's skins, its collections, the daily store, the catalogue, equipping and trading up.

#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "server/wire/Records.h"

namespace server {
namespace {

Json GetSkins(const Call& call) {
  const Team& team = call.Caller();
  return {{"skins", SkinsJson(team)}, {"players", SquadJson(call.world, team, call.now)}};
}

/// Four different designs to buy, and a common one for nothing.
void RenewStore(World& world, Team& team, Time now) {
  Dice dice = world.DiceFor("skin store", team.id).For("day", now / kDay);
  team.skinStore = {.day = now / kDay, .offers = {}};
  std::set<const SkinType*> designs;
  for (const int rarity : {dice.Between(4, 5), 3, dice.Between(2, 3), 2}) {
    Skin skin = MakeSkin(world, dice, rarity, now);
    while (!designs.insert(skin.type).second) skin = MakeSkin(world, dice, rarity, now);
    team.skinStore.offers.push_back({skin, skin.Value() * 3 / 20 * 10});
  }
  team.skinStore.offers.push_back({MakeSkin(world, dice, 1, now), 0});
}

Json GetStore(const Call& call) {
  Team& team = call.Caller();
  if (!team.skinStore.AreOf(call.now)) RenewStore(call.world, team, call.now);
  const auto write = [&](const DailyOffers<Skin>::Offer& offer) {
    Json skin = SkinJson(offer.thing, 0);
    skin.update({{"price", offer.price}, {"expires_in", UntilMidnight(call.now)}, {"can_purchase", !offer.bought}});
    return skin;
  };
  return {{"skins", ArrayOf(team.skinStore.offers, write)}};
}

Json BuySkin(const Call& call) {
  Team& team = call.Caller();
  auto& offer = Available(team.skinStore.offers, call.Number("id"), [](const auto& each) { return each.thing.id; });
  if (offer.bought || !team.skinStore.AreOf(call.now)) throw Refusal{"not_available", {{"success", false}}};
  if (team.cash < offer.price) throw Refusal{"not_enough_cash"};
  team.cash -= offer.price;
  offer.bought = true;
  team.skins.emplace_back(offer.thing).acquired = call.now;
  AdvanceMission(call.world, team, Mission::Type::BuySkin, call.now);
  return {{"success", true}};
}

/// A collection is complete with each of its designs in each wear quality. Its groups are one rarity in one quality.
Json CollectionJson(const Team& team, int collectionId) {
  std::map<std::pair<int, int>, std::vector<Skin>> groups;
  for (const Skin& skin : team.skins)
    if (skin.type->collectionId == collectionId) groups[{skin.type->rarity, skin.WearIndex()}].push_back(skin);

  Json collected = Json::array();
  std::size_t owned = 0;
  for (const auto& [key, skins] : groups) {
    const auto [rarity, wearIndex] = key;
    std::set<const SkinType*> designs;
    for (const Skin& skin : skins) designs.insert(skin.type);
    owned += designs.size();
    const auto needed = std::ranges::count_if(
        SkinTypes(), [&](const SkinType& type) { return type.collectionId == collectionId && type.rarity == rarity; });
    collected.push_back(
        {{"collection_type", "wear"},
         {"is_completed", std::ssize(designs) == needed},
         {"is_claimed", false},
         {"rarity", rarity},
         {"wear_quality", kWearQualities[wearIndex]},
         {"collected_skins", ArrayOf(skins, [&](const Skin& skin) { return SkinJson(skin, team.id); })}});
  }

  const std::size_t all =
      std::ranges::count(SkinTypes(), collectionId, &SkinType::collectionId) * kWearQualities.size();
  return {{"team_id", team.id},
          {"collection_id", collectionId},
          {"progress", std::round(1000.0 * static_cast<double>(owned) / static_cast<double>(all)) / 10},
          {"collected", std::move(collected)}};
}

Json GetSkinsCollected(const Call& call) {
  Json collections = Json::array();
  for (int id = 1; id <= std::ssize(kCollections); ++id) collections.push_back(CollectionJson(call.Caller(), id));
  return {{"skins_collected", std::move(collections)}};
}

Json GetSkinTypes(const Call&) {
  const auto write = [](const SkinType& type) -> Json {
    return {{"weapon_key", type.weapon->key},
            {"name", type.name},
            {"rarity", type.rarity},
            {"collection", CollectionNameJson(type)},
            {"textures", TexturesJson(type)}};
  };
  return {{"skins", ArrayOf(SkinTypes(), write)}};
}

/// What the player wore in that slot comes off. "prev_player" is whoever else wore this skin.
Json SetSkin(const Call& call) {
  Team& team = call.Caller();
  const Player& player = Available(team.players, call.Number("player_id"), &Player::id);
  Skin& skin = Available(team.skins, call.Number("skin_id"), &Skin::id);
  const auto previous = std::ranges::find(team.players, skin.playerId, &Player::id);
  for (Skin& worn : team.skins)
    if (worn.playerId == player.id && worn.type->weapon->slot == skin.type->weapon->slot) worn.playerId = 0;
  skin.playerId = player.id;
  AdvanceMission(call.world, team, Mission::Type::EquipSkin, call.now);
  const auto write = [&](const Player& wearer) {
    return call.request.Has("is_player_overview") ? OverviewPlayerJson(call.world, team, wearer, call.now)
                                                  : PlayerJson(call.world, &team, wearer, call.now);
  };
  Json json = {{"player", write(player)}, {"skin", SkinJson(skin, team.id)}};
  if (previous != team.players.end() && previous->id != player.id) json["prev_player"] = write(*previous);
  return json;
}

Json UnsetSkin(const Call& call) {
  Available(call.Caller().skins, call.Number("skin_id"), &Skin::id).playerId = 0;
  return {{"success", true}};
}

/// One of the skins that "ids" names, which must be `count` different ones of the caller's with the same `likeness`.
Skin OneOfASet(const Call& call, std::size_t count, const auto& likeness) {
  const std::vector<std::int64_t> ids = call.Numbers("ids");
  if (std::set(ids.begin(), ids.end()).size() != count) throw HttpError{400};
  const Skin first = Available(call.Caller().skins, ids.front(), &Skin::id);
  for (const std::int64_t id : ids)
    if (likeness(Available(call.Caller().skins, id, &Skin::id)) != likeness(first)) throw Refusal{"skins_differ"};
  return first;
}

/// `call` came with "ids" that name a set.
Json TradeSetFor(const Call& call, const Skin& better) {
  Team& team = call.Caller();
  for (const std::int64_t id : call.Numbers("ids"))
    std::erase_if(team.skins, [&](const Skin& skin) { return skin.id == id; });
  team.skins.push_back(better);
  AdvanceMission(call.world, call.Caller(), Mission::Type::TradeSkins, call.now);
  return {{"skin", SkinJson(better, team.id)}};
}

/// Nothing is rarer than the top rarity, so there the better skin is an unworn one.
Json UpgradeRarity(const Call& call) {
  const int rarity = OneOfASet(call, kSkinsForRarity, [](const Skin& skin) { return skin.type->rarity; }).type->rarity;
  Dice dice = call.world.NextDice("trade up", call.Caller().id);
  Skin better = MakeSkin(call.world, dice, std::min(rarity + 1, kTopRarity), call.now);
  if (rarity == kTopRarity) better.wear = std::fmod(better.wear, Skin::kWearPerQuality);
  return TradeSetFor(call, better);
}

/// Skins that can't be less worn bring a random one, of the rarity whose crate the trade-up pictures.
Json UpgradeWear(const Call& call) {
  constexpr int kExceptional = 4;
  const Skin given =
      OneOfASet(call, kSkinsForWear, [](const Skin& skin) { return std::pair(skin.type, skin.WearIndex()); });
  if (given.wear < Skin::kWearPerQuality) {
    const int rarity = given.type->rarity;
    Dice dice = call.world.NextDice("trade up", call.Caller().id);
    return TradeSetFor(call, MakeSkin(call.world, dice, rarity < kExceptional ? rarity + 1 : rarity, call.now));
  }
  return TradeSetFor(call, {call.world.NextId(), given.type, given.wear - Skin::kWearPerQuality, call.now});
}

const Paths paths = {
    {"player/set-skin", SetSkin},
    {"player/unset-skin", UnsetSkin},
    {"skin/upgrade-rarity", UpgradeRarity},
    {"skin/upgrade-wear", UpgradeWear},
    {"team/get-skins", GetSkins},
    {"skin/get-store", GetStore},
    {"skin/buy-skin", BuySkin},
    {"skin/get-skins-collected", GetSkinsCollected},
    {"public/get-skin-types", GetSkinTypes, Paths::Access::Anyone},
};

}  // namespace
}  // namespace server
