#include "game/economy/ShopProduct.h"

#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "game/ui/toolkit/language/Localization.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using ShopProductTest = ReplyTest;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::HasSubstr;

ShopProduct ProductOf(std::string_view text) { return ShopProduct::ProductFromJToken(*ParseJson(text)).value(); }

TEST_F(ShopProductTest, SectionsGoByTheServersSpelling) {
  using enum ShopSection::SectionType;
  const std::pair<const char*, ShopSection::SectionType> cases[] = {
      {"beta", BETA}, {"Beta", NONE}, {"pre_bndles", PREBUNDLES}, {"pre_bundles", NONE}, {"last", LAST}};
  for (const auto& [name, type] : cases)
    EXPECT_EQ(ProductOf(Format(R"({"section": "{0}"})", name)).Section, type) << name;
}

TEST_F(ShopProductTest, ReadsCratesBonusesAndTheRequiredProduct) {
  const ShopProduct product = ProductOf(R"({"bonus": {"bonus_percent": 25}, "required_product": {"id": 4, "bonus": {}},
      "value": [{"type": "skin"}, {"type": "general", "rarity": 2, "rewards": [{"token": "youth", "amount": 5},
      {"type": "cash", "amount": 1, "amount_before": 2, "rarity": 3, "daily": 4, "days": 5}]}]})");
  EXPECT_THAT(product.Value, ElementsAre(FieldsAre("general", 2,
                                                   ElementsAre(FieldsAre("token", 5, 0, 0, 0, 0, "youth"),
                                                               FieldsAre("cash", 1, 2, 3, 4, 5, "")))));
  EXPECT_THAT(std::tie(product.Bonus, product.BonusCreditPercent), FieldsAre(true, "25"));
  EXPECT_THAT(std::tie(product.requiredProduct->Id, product.requiredProduct->Bonus), FieldsAre(4, false));
}

TEST_F(ShopProductTest, AnUnreadableProductIsLoggedAndItsNeighboursStay) {
  const auto products =
      ShopProduct::ProductListFromJToken(*ParseJson(R"([{"id": 1}, {"value": [{"rewards": [{"days": {}}]}]}, null,
      {"id": 3, "required_product": {"id": "?"}}])"));
  ASSERT_EQ(products.size(), 2u);
  EXPECT_THAT(std::tie(products[0].Id, products[1].Id, products[1].requiredProduct), FieldsAre(1, 3, nullptr));
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("value[0].rewards[0].days"), HasSubstr("id: ")));
  EXPECT_THROW(ShopProduct::ProductListFromJToken(*ParseJson("{}")), JsonError);
}

TEST_F(ShopProductTest, TheServersPacksHaveTranslatedNamesAndOthersTheirOwn) {
  Localization::Instance().SetLanguage("de");
  std::vector<std::string> names;
  for (const auto& product :
       ShopProduct::ProductListFromJToken(Fetch("shop/get-shop").at("sections").at(0).at("products")))
    names.push_back(product.getName());
  EXPECT_THAT(names, ElementsAre("Token-Paket", "Kombi-Paket", "Taktik-Paket"));
  EXPECT_EQ(ProductOf(R"({"name": "New Pack", "name_key": "Unheard/Of"})").getName(), "New Pack");
}

}  // namespace

}  // namespace vexa
