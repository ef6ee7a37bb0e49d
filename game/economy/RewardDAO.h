#pragma once

#include "game/economy/RewardDTO.h"
#include "game/economy/RewardUtility.h"
#include "game/economy/TacticCard.h"
#include "game/skins/Skin.h"

namespace vexa {

/// A reward, as every screen reads it. The setters write into the record.
class RewardDAO : public DataAccessObject<RewardDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  /// `Chest` for whatever is flagged as a crate, `Token` for an unknown text.
  RewardUtility::RewardType type() const;
  void SetType(RewardUtility::RewardType type);
  const std::string& typeString() const { return dto->type; }

  bool isCrate() const { return dto->is_crate.value_or(false); }
  RewardUtility::ChestType chestType() const;

  /// `Skin` for an unknown text.
  TokenUtility::TokenType tokenType() const;
  void SetTokenType(TokenUtility::TokenType type);
  const std::string& tokenString() const { return dto->token; }

  int amount() const { return dto->amount.value_or(0); }
  void SetAmount(int amount) { dto->amount = amount; }

  /// As sent, else that of the card or skin it grants, else 1.
  int rarity() const;
  void SetRarity(int rarity) { dto->rarity = rarity; }

  std::optional<TacticCard> tacticCard = WrapIfPresent<TacticCard>(dto->card);
  std::optional<Skin> skin = dto->skins.empty() ? std::nullopt : WrapIfPresent<Skin>(dto->skins.front());
};

}  // namespace vexa
