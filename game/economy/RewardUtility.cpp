/*
 * Translates reward kinds between enum and wire text, and makes reward records on the device. One
 * table serves both directions for kinds, while "general" is handled apart from it. The makers
 * start from an empty `RewardDAO` and write through its setters, so their results are read like
 * rewards from the server.
 */
#include "game/economy/RewardUtility.h"

#include "game/economy/RewardDAO.h"
#include "game/net/KeyTable.h"

namespace vexa {

namespace {

using RewardType = RewardUtility::RewardType;

// Both spellings of the card are understood. "general" has no row, because its meaning depends on
// the caller.
constexpr KeyRow<RewardType> kRewardTypes[] = {{"crate", RewardType::Crate},
                                               {"chest", RewardType::Chest},
                                               {"token", RewardType::Token},
                                               {"cash", RewardType::Cash},
                                               {"key", RewardType::Key},
                                               {"skin", RewardType::Skin},
                                               {"tacticcard", RewardType::TacticCard},
                                               {"tacticscard", RewardType::TacticCard},
                                               {"credits", RewardType::Credits}};

// Leaves the rarity unset, so that `rarity()` answers 1 unless a caller sets one.
RewardDAO AmountOf(RewardType type, int amount) {
  RewardDAO reward;
  reward.SetType(type);
  reward.SetAmount(amount);
  return reward;
}

}  // namespace

// With `Crate` and `Token` as the last two arguments, as `RewardDAO` passes them, "general" gives
// `Crate`, "cash" gives `Cash` and "abc" gives `Token`.
RewardType RewardUtility::GetRewardTypeFromString(std::string_view text, RewardType general, RewardType fallback) {
  return text == "general" ? general : MeaningOf(kRewardTypes, text, fallback);
}

std::string RewardUtility::GetRewardTypeAsString(RewardType type) { return std::string(KeyOf(kRewardTypes, type, "")); }

RewardUtility::ChestType RewardUtility::GetChestTypeFromString(std::string_view text) {
  return text == "general" ? ChestType::General : ChestType::None;
}

// `None` becomes an empty text, which `GetChestTypeFromString` reads as `None` again.
std::string RewardUtility::GetChestTypeAsString(ChestType type) { return type == ChestType::General ? "general" : ""; }

// An empty record: its type text is unknown, so it reads as a `Token` with amount 0 and rarity 1.
RewardDAO RewardUtility::GetDefaultReward() { return {}; }

RewardDAO RewardUtility::GetTokenReward(TokenUtility::TokenType tokenType, int rarity, int amount) {
  RewardDAO reward = AmountOf(RewardType::Token, amount);
  reward.SetTokenType(tokenType);
  reward.SetRarity(rarity);
  return reward;
}

RewardDAO RewardUtility::GetCashReward(int amount) { return AmountOf(RewardType::Cash, amount); }
RewardDAO RewardUtility::GetKeyReward(int amount) { return AmountOf(RewardType::Key, amount); }
RewardDAO RewardUtility::GetCreditReward(int amount) { return AmountOf(RewardType::Credits, amount); }

RewardDAO RewardUtility::GetSkinReward(Skin skin) {
  RewardDAO reward;
  reward.SetType(RewardType::Skin);
  // Set on the wrapper only, not in the record's `skins`: a new wrapper around the same record
  // would have no skin. `rarity()` still finds the skin's own, since the record holds none.
  reward.skin = std::move(skin);
  return reward;
}

}  // namespace vexa
