/*
 * Reads the shop's products from JSON, one by one, so that a product that fails is left out
 * without losing the others. A list goes through `ProductFromJToken`, which fills a fresh product
 * under a guard and hands it on only if the whole read succeeded. The filling calls the same
 * function again for a required product, so these can be nested.
 */
#include "game/economy/ShopProduct.h"

#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "game/app/Config.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

ProductValue ProductValueOf(const Json& json) {
  ProductValue value;
  // Set before "type" is read, so that a type that was sent replaces it.
  if (!IsNull(Member(json, "token"))) value.Type = "token";
  ReadInto(value.Type, json, "type");
  ReadInto(value.Token, json, "token");
  ReadInto(value.Amount, json, "amount");
  ReadInto(value.AmountBefore, json, "amount_before");
  ReadInto(value.Rarity, json, "rarity");
  ReadInto(value.Daily, json, "daily");
  ReadInto(value.Days, json, "days");
  return value;
}

/// A crate that doesn't say what it holds is dropped.
void AddCrate(const Json& json, std::vector<ProductCrate>& crates) {
  ProductCrate crate;
  ReadInto(crate.Type, json, "type");
  ReadInto(crate.Rarity, json, "rarity");
  // The rewards are gathered inside the condition, so the crate is complete when it is moved into
  // the list.
  if (WithElements(json, "rewards", [&](const Json& reward) { crate.Value.push_back(ProductValueOf(reward)); }))
    crates.push_back(std::move(crate));
}

void Fill(ShopProduct& product, const Json& json) {
  ReadInto(product.Id, json, "id");
  ReadInto(product.CanBuy, json, "can_buy");
  product.Section = ShopSection::GetShopSectionType(Read<std::string>(json, "section"), ShopSection::SectionType::NONE);
  ReadInto(product.Size, json, "size");
  ReadInto(product.Image, json, "image");
  ReadInto(product.Name, json, "name");
  ReadInto(product.NameKey, json, "name_key");
  ReadInto(product.SubHeader, json, "sub_header");
  ReadInto(product.SubHeaderKey, json, "sub_header_key");
  product.ValueSticker = TextOf(Member(json, "value_times_sticker"));
  // `AddCrate` only appends, so without this a second read into the same product would keep the
  // crates of the first.
  product.Value.clear();
  WithElements(json, "value", [&](const Json& crate) { AddCrate(crate, product.Value); });
  // The nested product is read under its own guard: if it fails, `requiredProduct` is not set, and
  // the outer product still counts as readable.
  WithMember(json, "required_product", [&](const Json& nested) {
    if (auto required = ShopProduct::ProductFromJToken(nested))
      product.requiredProduct = std::make_shared<ShopProduct>(std::move(*required));
  });
  // The flag tells whether "bonus_percent" was found, and its text is stored in the same step.
  product.Bonus = WithMember(Member(json, "bonus"), "bonus_percent",
                             [&](const Json& percent) { product.BonusCreditPercent = TextOf(percent); });
  ReadInto(product.OfferExpiresIn, json, "offer_expires_in");
  ReadInto(product.Discount, json, "discount");
  ReadInto(product.RebuyIn, json, "rebuy_in");
  product.DailyPayout = Read<int>(json, "daily_payout");
  ReadInto(product.LastPayout, json, "last_payout");
  ReadInto(product.DaysLeft, json, "days_left");
}

}  // namespace

std::optional<ShopProduct> ShopProduct::ProductFromJToken(const Json& json) {
  ShopProduct product;
  // A null is turned away before the guarded read, so it leaves no line in the error log.
  if (IsNull(json) || !product.ShopProductFromJTokenConstructor(json)) return std::nullopt;
  return product;
}

std::vector<ShopProduct> ShopProduct::ProductListFromJToken(const Json& json) {
  std::vector<ShopProduct> products;
  // Of three elements whose second can't be read, the first and third remain, in that order.
  for (const Json& element : Elements(json))
    if (std::optional<ShopProduct> product = ProductFromJToken(element)) products.push_back(std::move(*product));
  return products;
}

bool ShopProduct::ShopProductFromJTokenConstructor(const Json& json) {
  if (Config::DEBUG()) Log::Info(TextOf(json));
  // A failure midway leaves the fields read so far filled, so on false the product has to be
  // dropped, as `ProductFromJToken` does.
  return Guard("Reading a shop product", [&] { Fill(*this, json); });
}

std::string ShopProduct::getName() const {
  // The empty default makes a missing translation recognizable, so that `Name` can step in.
  const std::string translated = NameKey.empty() ? "" : LocalizeHelper::Get(NameKey, "");
  return translated.empty() ? Name : translated;
}

}  // namespace vexa
