// A team's skins, its collections, the daily store and the catalogue.

#include <algorithm>
#include <map>
#include <set>

#include "server/wire/Records.h"

namespace server {
namespace {

Json GetSkins(const Call& call) { return {{"skins", SkinsJson(call.Caller())}}; }

/// Four to buy and a common one for nothing.
void RenewStore(World& world, Team& team, Time now) {
  Dice dice = world.DiceFor("skin store", team.id).For("day", now / kDay);
  team.skinStore = {.day = now / kDay, .offers = {}};
  for (const int rarity : {dice.Between(4, 5), 3, dice.Between(2, 3), 2}) {
    const Skin skin = MakeSkin(world, dice, rarity, now);
    team.skinStore.offers.push_back({skin, skin.Value() * 3 / 20 * 10});
  }
  team.skinStore.offers.push_back({MakeSkin(world, dice, 1, now), 0});
}

Json GetStore(const Call& call) {
  Team& team = call.Caller();
  if (!team.skinStore.AreOf(call.now)) RenewStore(call.world, team, call.now);
  const auto write = [&](const DailyOffers<Skin>::Offer& offer) {
    Json skin = SkinJson(offer.thing, 0);
    skin.update({{"price", offer.price}, {"expires_in", kDay - call.now % kDay}, {"can_purchase", !offer.bought}});
    return skin;
  };
  return {{"skins", ArrayOf(team.skinStore.offers, write)}};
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

  const std::size_t all = SkinTypes().size() / kCollections.size() * kWearQualities.size();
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
            {"collection", type.Collection()},
            {"textures", TexturesJson(type)}};
  };
  return {{"skins", ArrayOf(SkinTypes(), write)}};
}

const Paths paths = {
    {"team/get-skins", GetSkins},
    {"skin/get-store", GetStore},
    {"skin/get-skins-collected", GetSkinsCollected},
    {"public/get-skin-types", GetSkinTypes, Paths::Access::Anyone},
};

}  // namespace
}  // namespace server
