#pragma once

#include "game/economy/TacticCardDTO.h"
#include "game/skins/WeaponSkinDTO.h"

namespace vexa {

/// One reward as the server grants it.
struct RewardDTO : DataTransferObject {
  std::string type;  ///< what is granted; of a crate, its kind
  std::optional<int> amount;
  std::optional<int> rarity;
  std::string token;
  std::optional<bool> is_crate;
  std::shared_ptr<TacticCardDTO> card;
  Records<WeaponSkinDTO> skins;  ///< only the first counts
};
DESCRIBE(RewardDTO, type, amount, rarity, token, is_crate, card, skins)

/// What one player earned by training or streaming.
struct RewardCapsuleDTO : DataTransferObject {
  Records<RewardDTO> rewards;
};
DESCRIBE(RewardCapsuleDTO, rewards)

}  // namespace vexa
