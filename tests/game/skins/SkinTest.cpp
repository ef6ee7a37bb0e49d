#include "game/skins/SkinCollectionsData.h"
#include "game/skins/SkinFilterSettings.h"
#include "game/skins/WeaponReference.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using testing::FieldsAre;

Skin SkinOf(std::string_view text) { return Skin(FromJsonText<WeaponSkinDTO>(text)); }

TEST(SkinRecord, IsSoundAndSoIsItsSlot) {
  ExpectSoundRecord<WeaponSkinDTO>([](auto record) { Skin(record).wearAndTear(); });
  ExpectSoundRecord<WeaponReferenceDTO>([](auto record) { WeaponReference(record).playerID(); });
}

TEST(SkinRecord, KeysAreComparedExactly) {
  const auto names = [](const Skin& skin) {
    return std::tuple(skin.weaponSubtype, skin.categoryName(), skin.wearQualityInt());
  };
  EXPECT_THAT(names(SkinOf(R"({"weapon": "usps", "category": "sub", "wear_quality": "fn"})")),
              FieldsAre("USP-S", "Submachine Gun", 4));
  EXPECT_THAT(names(SkinOf(R"({"weapon": "AK47", "category": "rifle", "wear_quality": "FN"})")),
              FieldsAre("Error", "Error", 0));
  EXPECT_THAT(names(SkinUtility::GetDefaultSkin()), FieldsAre("Error", "Error", 0));
  EXPECT_THAT(names(SkinUtility::GetSkin(1, "Dusk", 3, SkinUtility::WeaponType::Rifle, "AUG", "")),
              FieldsAre("AUG", "Error", 0));
}

TEST(SkinRecord, RaritiesCountFromOneAndOthersHaveNoLook) {
  const auto look = [](int rarity) {
    return std::tuple(SkinUtility::GetRarityHeaderPath(rarity), SkinUtility::GetRarityColor(rarity));
  };
  EXPECT_THAT(look(1), FieldsAre("RarityHeader/Common", testing::_));
  EXPECT_THAT(look(5), FieldsAre("RarityHeader/Legendary", Color{1, 237 / 255.0f, 0, 1}));
  for (const int rarity : {0, 6, INT32_MIN}) EXPECT_THAT(look(rarity), FieldsAre("", Color{0, 0, 0, 1}));
}

TEST(SkinRecord, WearIsRoundedDown) {
  const std::pair<double, int> cases[] = {{0.999, 0}, {14.2, 14}, {-0.5, -1}, {1e300, INT32_MAX}, {-1e300, INT32_MIN}};
  for (const auto& [wear, whole] : cases) EXPECT_EQ(Skin(WeaponSkinDTO{.wear = wear}).wearAndTear(), whole);
}

TEST(SkinRecord, TexturesThatArentNamedAreEmpty) {
  const Skin skin = SkinOf(R"({"textures": {"d": "a.png", "n": null, "w": "c.png"}})");
  EXPECT_THAT(std::tuple(skin.textureNameDiffuse(), skin.textureNameNormal(), skin.textureNameWear()),
              FieldsAre("a.png", "", "c.png"));
  for (const char* text : {"{}", R"({"textures": []})", R"({"textures": 4})"})
    EXPECT_EQ(SkinOf(text).textureNameDiffuse(), "") << text;
}

TEST(SkinRecord, ASlotNamesItsWeaponInAnyCaseOrByAShortForm) {
  using enum MatchTypes::Weapon_Type;
  const std::pair<const char*, MatchTypes::Weapon_Type> cases[] = {
      {"usp", usps}, {"kni", bayonette}, {"KNI", kni}, {"AWP", awp}, {"Scout", scout}, {"railgun", none}, {"", none}};
  for (const auto& [text, weapon] : cases)
    EXPECT_EQ(WeaponReference(WeaponReferenceDTO{.type = text}).type, weapon) << text;
}

TEST(SkinFilterDefaults, DifferOnlyInTheirDirection) {
  const auto defaults = [](bool descending) {
    return FieldsAre(FieldsAre(0, 4), FieldsAre(0, 4), 9999, "", true, 1, 2, descending);
  };
  EXPECT_THAT(SkinFilterSettings::GetSkinInventoryDefaultSortSettings(), defaults(true));
  EXPECT_THAT(SkinFilterSettings::GetSkinTradeUpDefaultSortSettings(), defaults(false));
}

using SkinReplies = ReplyTest;

TEST_F(SkinReplies, TheInventoryIsAsTheServerKnowsIt) {
  const auto skins = WrapAll<Skin>(Read<Records<WeaponSkinDTO>>(Fetch("team/get-skins"), "skins"));
  const server::Team team = HomeTeam();
  ASSERT_EQ(skins.size(), team.skins.size());
  for (size_t index = 0; index < skins.size(); ++index) {
    const Skin& skin = skins[index];
    const server::Skin& known = team.skins[index];
    EXPECT_THAT(std::tuple(skin.id(), skin.typeID(), skin.rarity(), skin.value(), skin.playerID(), skin.timeAcquired()),
                FieldsAre(known.id, known.type->id, known.type->rarity, known.Value(), known.playerId, known.acquired));
    EXPECT_EQ(skin.wearQualityInt(), known.WearIndex());
    EXPECT_EQ(skin.textureNameDiffuse(), known.type->Texture());
    EXPECT_THAT(SkinUtility::GetWearQualityNameAsString(skin.wearQualityInt()), testing::MatchesRegex("[^/]+"));
  }
  for (const server::SkinType& type : server::SkinTypes()) {
    EXPECT_NE(SkinUtility::GetWeaponName(type.weapon->key), "Error") << type.weapon->key;
    EXPECT_NE(SkinUtility::GetWeaponCategoryName(type.weapon->category), "Error") << type.weapon->category;
  }
}

TEST_F(SkinReplies, TheStoreHasItsPrices) {
  const auto skins = WrapAll<Skin>(Read<Records<WeaponSkinDTO>>(Fetch("skin/get-store"), "skins"));
  const auto offers = HomeTeam().skinStore.offers;
  ASSERT_EQ(skins.size(), offers.size());
  for (size_t index = 0; index < skins.size(); ++index)
    EXPECT_THAT(std::tuple(skins[index].price(), skins[index].canPurchase(), skins[index].expiresIn()),
                FieldsAre(offers[index].price, true, 12 * 3600));
}

TEST_F(SkinReplies, CollectionsHoldEverySkinInItsGroup) {
  size_t count = 0;
  for (const auto& collection :
       SkinCollectionsData::SkinCollectionsDataFromToken(Fetch("skin/get-skins-collected")).skinsCollections) {
    EXPECT_EQ(collection.teamId, homeTeamID);
    EXPECT_EQ(collection.progress > 0, !collection.collecteds.empty());
    for (const auto& group : collection.collecteds) {
      count += group.collectedSkins.size();
      for (const Skin& skin : group.collectedSkins)
        EXPECT_THAT(std::tuple(skin.collectionID(), skin.rarity(), skin.wearQualityInt()),
                    FieldsAre(collection.collectionId, group.rarity, group.wearQualityIndex));
    }
  }
  EXPECT_EQ(count, HomeTeam().skins.size());
}

}  // namespace

}  // namespace vexa
