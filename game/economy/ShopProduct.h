#pragma once

#include "game/economy/ShopSection.h"

namespace vexa {

/// One amount that a product grants.
struct ProductValue {
  std::string Type;  ///< "cash", "token", "tacticscard"
  std::int64_t Amount = 0;
  std::int64_t AmountBefore = 0;
  std::int64_t Rarity = 0;
  std::int64_t Daily = 0;
  std::int64_t Days = 0;
  std::string Token;
};

/// One crate of a product's contents.
struct ProductCrate {
  std::string Type;
  std::int64_t Rarity = 0;
  std::vector<ProductValue> Value;
};

/// A product of the shop's catalogue.
struct ShopProduct {
  /// None, and a line in the error log, for a product that can't be read.
  static std::optional<ShopProduct> ProductFromJToken(const Json& json);
  /// Those that can be read, in order. Throws `JsonError` when `json` is no list.
  static std::vector<ShopProduct> ProductListFromJToken(const Json& json);
  /// Fills this product, and tells whether all of it could be read.
  bool ShopProductFromJTokenConstructor(const Json& json);

  /// The translation of `NameKey`, or else `Name`.
  std::string getName() const;

  int Id = 0;
  bool CanBuy = false;
  ShopSection::SectionType Section = ShopSection::SectionType::NONE;
  int Size = 0;
  std::string Image;
  std::string Name;
  std::string NameKey;
  std::string SubHeader;
  std::string SubHeaderKey;
  std::string ValueSticker;
  std::vector<ProductCrate> Value;
  std::shared_ptr<const ShopProduct> requiredProduct;
  bool Bonus = false;
  std::string BonusCreditPercent;
  std::int64_t OfferExpiresIn = 0;
  int Discount = 0;
  int RebuyIn = 0;
  std::int64_t DailyPayout = 0;
  int LastPayout = 0;
  int DaysLeft = 0;
};

}  // namespace vexa
