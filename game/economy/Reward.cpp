/*
 * Turns the JSON of a prize into a flat `Reward`, and words into its enums and back. The kind is
 * settled first, from the crate flag or the type text, and then decides which further fields are
 * read. Fields that don't belong to that kind keep their defaults, so a reader must look at
 * `rewardType` before the rest.
 */
#include "game/economy/Reward.h"

#include "game/net/KeyTable.h"

namespace vexa {

namespace {

using RewardType = Reward::RewardType;
using TokenType = Reward::TokenType;

constexpr KeyRow<RewardType> kRewardTypes[] = {
    {"credits", RewardType::Credits},        {"cash", RewardType::Cash}, {"token", RewardType::Token},
    {"tacticscard", RewardType::TacticCard}, {"skin", RewardType::Skin}, {"key", RewardType::Key}};

constexpr KeyRow<TokenType> kTokenTypes[] = {{"skin", TokenType::Skin},
                                             {"youth", TokenType::Youth},
                                             {"ladder", TokenType::Ladder},
                                             {"tacticcard", TokenType::TacticCard},
                                             {"training", TokenType::Training}};

}  // namespace

Reward Reward::RewardFromToken(const Json& token) {
  Reward reward;
  const std::string type = Read<std::string>(token, "type");
  // The crate flag outranks the text, since a crate's "type" names its kind: "skin" with the flag
  // set is a `Chest` whose `type` is "skin", and without it a `Skin`.
  reward.rewardType = Read<bool>(token, "is_crate") ? RewardType::Chest : GetRewardTypeFromString(type);
  switch (reward.rewardType) {
    case RewardType::Chest:
      reward.type = type;
      ReadInto(reward.rarity, token, "rarity");
      break;
    case RewardType::Token:
      ReadInto(reward.amount, token, "amount");
      ReadInto(reward.rarity, token, "rarity");
      reward.tokenType = GetTokenTypeFromString(Read<std::string>(token, "token"));
      break;
    case RewardType::TacticCard:
      ReadInto(reward.amount, token, "amount");
      reward.tacticData = WrapIfPresent<TacticCard>(Read<std::shared_ptr<TacticCardDTO>>(token, "card"));
      break;
    case RewardType::Skin:
      // With an empty list `skinData` stays unset although `rewardType` is `Skin`, so check it
      // before use.
      if (const auto skins = Read<Records<WeaponSkinDTO>>(token, "skins"); !skins.empty())
        reward.skinData = WrapIfPresent<Skin>(skins.front());
      break;
    case RewardType::Credits:
    case RewardType::Cash:
    // The number may come under either key, and "amount" wins. With "amount" null and "value" 500,
    // `amount` becomes 500; the field `value` stays 0 either way.
    case RewardType::Key: ReadInto(reward.amount, token, IsNull(Member(token, "amount")) ? "value" : "amount"); break;
  }
  return reward;
}

RewardType Reward::GetRewardTypeFromString(std::string_view text) {
  return MeaningOf(kRewardTypes, text, RewardType::Credits);
}

TokenType Reward::GetTokenTypeFromString(std::string_view text) {
  return MeaningOf(kTokenTypes, text, TokenType::Skin);
}

std::string Reward::GetTokenTypeAsString(TokenType type) { return std::string(KeyOf(kTokenTypes, type, "skin")); }

}  // namespace vexa
