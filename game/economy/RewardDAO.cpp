/*
 * Interprets a reward's record anew on each call, so a change made through a setter shows in the
 * next read. The crate flag stands above the type text: on a flagged record `type()` stays `Chest`
 * whatever `SetType` writes.
 */
#include "game/economy/RewardDAO.h"

namespace vexa {

using RewardType = RewardUtility::RewardType;

RewardType RewardDAO::type() const {
  if (isCrate()) return RewardType::Chest;
  // Without the crate flag, the text "general" still means a `Crate`.
  return RewardUtility::GetRewardTypeFromString(dto->type, RewardType::Crate, RewardType::Token);
}

void RewardDAO::SetType(RewardType type) { dto->type = RewardUtility::GetRewardTypeAsString(type); }

RewardUtility::ChestType RewardDAO::chestType() const {
  return isCrate() ? RewardUtility::GetChestTypeFromString(dto->type) : RewardUtility::ChestType::None;
}

TokenUtility::TokenType RewardDAO::tokenType() const {
  return TokenUtility::GetTokenTypeFromString(dto->token, TokenUtility::TokenType::Skin);
}

void RewardDAO::SetTokenType(TokenUtility::TokenType type) { dto->token = TokenUtility::GetTokenTypeAsString(type); }

int RewardDAO::rarity() const {
  // A sent 0 counts as sent and is returned; only a card's or skin's own 0 is passed over.
  if (dto->rarity) return *dto->rarity;
  if (type() == RewardType::TacticCard && tacticCard && tacticCard->rarity() > 0) return tacticCard->rarity();
  if (type() == RewardType::Skin && skin && skin->rarity() > 0) return skin->rarity();
  return 1;
}

}  // namespace vexa
