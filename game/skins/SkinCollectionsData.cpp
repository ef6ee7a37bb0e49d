/*
 * Turns the reply's JSON into nested structs from the top down: the whole reply hands each
 * collection to SkinsCollectionFromToken, which hands each of its groups to CollectedFromToken.
 * There the skin records are read and wrapped as Skin objects.
 */
#include "game/skins/SkinCollectionsData.h"

namespace vexa {

auto SkinCollectionsData::Collected::CollectedFromToken(const Json& data) -> Collected {
  Collected group;
  ReadInto(group.collectionType, data, "collection_type");
  ReadInto(group.isCompleted, data, "is_completed");
  ReadInto(group.isClaimed, data, "is_claimed");
  ReadInto(group.rarity, data, "rarity");
  ReadInto(group.wearQualityName, data, "wear_quality");
  // Derived from the key, so it must come after the line that reads it. "ft" gives 2; an unknown
  // key gives 0, the same as "bs".
  group.wearQualityIndex = SkinUtility::GetWearQualityAsInt(group.wearQualityName);
  group.collectedSkins = WrapAll<Skin>(Read<Records<WeaponSkinDTO>>(data, "collected_skins"));
  return group;
}

auto SkinCollectionsData::SkinsCollection::SkinsCollectionFromToken(const Json& data) -> SkinsCollection {
  SkinsCollection collection;
  ReadInto(collection.teamId, data, "team_id");
  ReadInto(collection.collectionId, data, "collection_id");
  ReadInto(collection.progress, data, "progress");
  WithElements(data, "collected",
               [&](const Json& group) { collection.collecteds.push_back(Collected::CollectedFromToken(group)); });
  return collection;
}

SkinCollectionsData SkinCollectionsData::SkinCollectionsDataFromToken(const Json& data) {
  SkinCollectionsData all;
  WithElements(data, "skins_collected", [&](const Json& collection) {
    all.skinsCollections.push_back(SkinsCollection::SkinsCollectionFromToken(collection));
  });
  return all;
}

}  // namespace vexa
