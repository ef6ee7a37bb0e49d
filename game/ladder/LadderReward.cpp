/*
 * Reads rewards and claimable tiers from JSON into the older records. `LadderRewardFromToken`
 * finds the reward's body and takes the claim state from the entry around it, while `ReadBody`
 * first settles the kind of reward, which decides what the other keys mean. Unknown keys fall back
 * to a default kind and aren't rejected.
 */
#include "game/ladder/LadderReward.h"

#include "engine/core/Json.h"
#include "game/net/KeyTable.h"

namespace vexa {

LadderReward LadderReward::LadderRewardFromToken(const Json& data) {
  LadderReward reward;
  // Without a "reward" member the entry itself is the body.
  if (!WithMember(data, "reward", [&](const Json& body) { reward.ReadBody(body); })) reward.ReadBody(data);
  // These three stand beside "reward", not inside it, so they are read from `data` in both forms.
  ReadInto(reward.claimed, data, "claimed");
  ReadInto(reward.claimable, data, "claimable");
  ReadInto(reward.rating, data, "rating");
  return reward;
}

void LadderReward::ReadBody(const Json& body) {
  using enum LadderRewardType;
  const std::string type = Read<std::string>(body, "type");
  ReadInto(isCrate, body, "is_crate");
  // The flag goes before the type, because a flagged crate's "type" names its contents: "tactics"
  // with "is_crate" is a `Crate` holding `Tactics`. An unflagged "general" is a `Crate` too, but
  // `isCrate` stays false.
  ladderRewardType = isCrate ? Crate : GetRewardTypeFromString(type);
  // Cash and keys return early, so their `rarity` stays 0. Cash goes into `value`, not `amount`.
  if (ladderRewardType == Cash) return ReadInto(value, body, "amount");
  if (ladderRewardType == Key) return ReadInto(amount, body, "amount");

  if (ladderRewardType == Crate) crateRewardType = GetCrateRewardTypeFromString(type);
  if (ladderRewardType == Token) {
    const std::string token = Read<std::string>(body, "token");
    tokenRewardType = GetTokenRewardTypeFromString(token);
    // "training" is no key of the token table, so `tokenRewardType` becomes `Skin`. Check this
    // flag before trusting that type.
    isTrainingToken = token == "training";
  }
  // Without an amount, a crate, skin or card counts as one, but a token as none.
  amount = Read<std::optional<int>>(body, "amount").value_or(ladderRewardType == Token ? 0 : 1);
  ReadInto(rarity, body, "rarity");
}

LadderReward::LadderRewardType LadderReward::GetRewardTypeFromString(std::string_view rewardType) {
  using enum LadderRewardType;
  constexpr KeyRow<LadderRewardType> kKeys[] = {
      {"general", Crate}, {"cash", Cash}, {"key", Key}, {"skin", Skin}, {"tacticscard", TacticCard}};
  return MeaningOf(kKeys, rewardType, Token);
}

LadderReward::TokenRewardType LadderReward::GetTokenRewardTypeFromString(std::string_view tokenType) {
  using enum TokenRewardType;
  constexpr KeyRow<TokenRewardType> kKeys[] = {
      {"youth", Youth}, {"tacticcard", TacticCard}, {"ladder", Ladder}, {"credits", Credit}, {"credit", Credit}};
  return MeaningOf(kKeys, tokenType, Skin);
}

LadderReward::ChestRewardType LadderReward::GetCrateRewardTypeFromString(std::string_view chestType) {
  using enum ChestRewardType;
  constexpr KeyRow<ChestRewardType> kKeys[] = {{"tactics", Tactics}, {"skin", Skin}};
  // "general" has no row of its own and gets its meaning from this fallback.
  return MeaningOf(kKeys, chestType, General);
}

ClaimableTier ClaimableTier::ClaimableTierFromToken(const Json& data) {
  ClaimableTier claimable;
  ReadInto(claimable.tier, data, "tier");
  ReadInto(claimable.season, data, "season");
  WithElements(data, "rewards",
               [&](const Json& entry) { claimable.tierRewards.push_back(LadderReward::LadderRewardFromToken(entry)); });
  return claimable;
}

}  // namespace vexa
