/*
 * Turns the older `LadderReward` into the `LadderSlot` that the newer elements show. Kinds and
 * token types are matched by name in switches, never cast, as the enums are separate and number
 * their members differently.
 */
#include "game/ladder/older/LadderRewardElement.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderRewardElement, LadderRewardElementV2)

namespace {

LadderSlot::Kind KindOf(LadderReward::LadderRewardType type) {
  switch (type) {
    case LadderReward::LadderRewardType::Crate: return LadderSlot::Kind::Chest;
    case LadderReward::LadderRewardType::Token: return LadderSlot::Kind::Token;
    case LadderReward::LadderRewardType::Cash: return LadderSlot::Kind::Cash;
    // Keys, skins and cards have no kind of slot.
    default: return LadderSlot::Kind::Empty;
  }
}

TokenUtility::TokenType TokenOf(LadderReward::TokenRewardType type) {
  switch (type) {
    case LadderReward::TokenRewardType::TacticCard: return TokenUtility::TokenType::TacticCard;
    case LadderReward::TokenRewardType::Youth: return TokenUtility::TokenType::Youth;
    case LadderReward::TokenRewardType::Credit: return TokenUtility::TokenType::Credit;
    case LadderReward::TokenRewardType::Ladder: return TokenUtility::TokenType::Ladder;
    // Takes in `Skin`, which is also what the reader makes of an unknown token.
    default: return TokenUtility::TokenType::Skin;
  }
}

}  // namespace

LadderSlot LadderRewardElement::SlotOf(const LadderReward& reward) {
  const LadderSlot::Kind kind = KindOf(reward.ladderRewardType);
  // The training flag has to win: such a token carries the type `Skin` and would otherwise show as
  // a skin token. The amount of cash is taken from `value`, because its `amount` is 0.
  return {.kind = kind,
          .tokenType = reward.isTrainingToken ? TokenUtility::TokenType::Training : TokenOf(reward.tokenRewardType),
          .rarity = reward.rarity,
          .amount = kind == LadderSlot::Kind::Cash ? reward.value : reward.amount,
          .claimable = reward.claimable,
          .claimed = reward.claimed};
}

}  // namespace vexa
