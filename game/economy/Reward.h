#pragma once

#include "game/economy/TacticCard.h"
#include "game/skins/Skin.h"

namespace vexa {

/// A reward as only the tournaments' prizes still read it. Anything new takes `RewardDAO`.
struct Reward {
  // Numbered differently from their namesakes in `RewardUtility`: never cast between them.
  MEMBER_ENUM(RewardType, Credits, Cash, Token, TacticCard, Skin, Key, Chest);
  MEMBER_ENUM(TokenType, Skin, Youth, Ladder, TacticCard, Training);
  MEMBER_ENUM(ChestType, General);

  Reward() = default;
  Reward(RewardType rewardType, TokenType tokenType, int rarity, int amount)
      : rewardType(rewardType), tokenType(tokenType), rarity(rarity), amount(amount) {}
  Reward(RewardType rewardType, int amount) : rewardType(rewardType), amount(amount) {}

  static Reward RewardFromToken(const Json& token);

  /// `Credits` for an unknown text. A card is "tacticscard" here, and a token for cards "tacticcard".
  static RewardType GetRewardTypeFromString(std::string_view text);
  /// `Skin` for an unknown text.
  static TokenType GetTokenTypeFromString(std::string_view text);
  static std::string GetTokenTypeAsString(TokenType type);
  static ChestType GetChestTypeFromString(std::string_view) { return ChestType::General; }

  RewardType rewardType = RewardType::Credits;
  TokenType tokenType = TokenType::Skin;
  ChestType chestType = ChestType::General;
  int rarity = 0;
  int value = 0;
  int rating = 0;
  int amount = 0;
  std::string type;  ///< of a chest only: its kind of crate
  std::optional<Skin> skinData;
  std::optional<TacticCard> tacticData;
};

}  // namespace vexa
