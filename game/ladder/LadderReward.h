#pragma once

#include "game/Engine.h"

namespace vexa {

/// A reward as the older ladder page and the trade offers read it. Anything new takes `RewardDAO`.
struct LadderReward {
  // Trade offers make terms of these names. The numbers differ from those of `Reward`: never cast between them.
  MEMBER_ENUM(LadderRewardType, Crate, Token, Cash, Key, Skin, TacticCard);
  MEMBER_ENUM(TokenRewardType, Skin, TacticCard, Youth, Credit, Ladder);
  MEMBER_ENUM(ChestRewardType, General, Tactics, Skin);

  LadderReward() = default;
  LadderReward(LadderRewardType ladderRewardType, TokenRewardType tokenRewardType, int rarity, int amount)
      : ladderRewardType(ladderRewardType), tokenRewardType(tokenRewardType), rarity(rarity), amount(amount) {}
  LadderReward(LadderRewardType ladderRewardType, int amount) : ladderRewardType(ladderRewardType), amount(amount) {}

  /// Takes a bare reward, or an entry that holds one under "reward".
  static LadderReward LadderRewardFromToken(const Json& data);
  /// `Token` for an unknown key. A card is "tacticscard" here, and a token for cards "tacticcard".
  static LadderRewardType GetRewardTypeFromString(std::string_view rewardType);
  /// `Skin` for an unknown key.
  static TokenRewardType GetTokenRewardTypeFromString(std::string_view tokenType);

  LadderRewardType ladderRewardType = LadderRewardType::Token;
  TokenRewardType tokenRewardType = TokenRewardType::Skin;
  ChestRewardType crateRewardType = ChestRewardType::General;
  int rarity = 0;
  int value = 0;  ///< of cash, whose `amount` stays 0
  int rating = 0;
  int amount = 0;
  bool claimable = false;
  bool claimed = false;
  bool isCrate = false;
  /// `TokenRewardType` has no member for these.
  bool isTrainingToken = false;

 private:
  static ChestRewardType GetCrateRewardTypeFromString(std::string_view chestType);
  void ReadBody(const Json& body);
};

/// A tier that waits to be claimed, as the older ladder page reads it.
struct ClaimableTier {
  static ClaimableTier ClaimableTierFromToken(const Json& data);

  int tier = 0;
  int season = 0;
  std::vector<LadderReward> tierRewards;
};

}  // namespace vexa
