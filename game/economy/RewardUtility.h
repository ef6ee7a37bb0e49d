#pragma once

#include "game/economy/TokenUtility.h"

namespace vexa {

class RewardDAO;
class Skin;

/// The kinds of rewards, their words on the wire, and rewards made on the device.
class RewardUtility {
 public:
  /// Numbered differently from `Reward::RewardType` and `Loot::LootType`: never cast between them.
  MEMBER_ENUM(RewardType, Crate, Chest, Token, Cash, Key, Skin, TacticCard, Credits);
  MEMBER_ENUM(ChestType, None, General);

  /// `general` is the answer to "general", `fallback` to any unknown text.
  static RewardType GetRewardTypeFromString(std::string_view text, RewardType general, RewardType fallback);
  static std::string GetRewardTypeAsString(RewardType type);
  static ChestType GetChestTypeFromString(std::string_view text);
  static std::string GetChestTypeAsString(ChestType type);

  static RewardDAO GetDefaultReward();
  static RewardDAO GetTokenReward(TokenUtility::TokenType tokenType, int rarity, int amount);
  static RewardDAO GetCashReward(int amount);
  static RewardDAO GetKeyReward(int amount);
  static RewardDAO GetCreditReward(int amount);
  static RewardDAO GetSkinReward(Skin skin);
};

}  // namespace vexa
