#pragma once

#include "game/economy/TacticCard.h"
#include "game/economy/TokenUtility.h"
#include "game/skins/Skin.h"

namespace vexa {

/// What one flying reward icon shows.
struct Loot {
  MEMBER_ENUM(LootType, Skin, TacticCard, Token, Cash, Credits, Key);
  /// Holds whatever number the server gave as the rarity.
  MEMBER_ENUM(LootRarity, Common = 1, Uncommon, Rare, Exceptional, Legendary);

  Loot(LootType lootType, LootRarity lootRarity) : lootType(lootType), lootRarity(lootRarity) {}
  Loot(LootType lootType, int amount) : lootType(lootType), amount(amount) {}
  explicit Loot(const Skin& skin) : lootType(LootType::Skin), lootRarity(LootRarity{skin.rarity()}), skinData(skin) {}
  Loot(const TacticCard& card, int amount)
      : lootType(LootType::TacticCard), lootRarity(LootRarity{card.rarity()}), tacticData(card), amount(amount) {}
  Loot(TokenUtility::TokenType tokenType, int amount, int rarity)
      : lootType(LootType::Token),
        lootRarity(LootRarity{rarity}),
        tokenType(tokenType),
        amount(amount),
        rarity(rarity) {}

  std::string tokenTypeString() const { return TokenUtility::GetTokenTypeAsString(tokenType); }

  LootType lootType;
  LootRarity lootRarity = LootRarity::Common;
  std::optional<Skin> skinData;
  std::optional<TacticCard> tacticData;
  bool isToken = false;
  TokenUtility::TokenType tokenType = TokenUtility::TokenType::Ladder;
  int amount = 0;
  int rarity = 0;  ///< of a token only
};

}  // namespace vexa
