#pragma once

#include <memory>
#include <optional>

#include "game/economy/RewardDAO.h"

namespace vexa {

/// The home page's summary of keys and trade offers.
struct TradeOfferDTO : DataTransferObject {
  int keys = 0;
  int keys_max = 0;
  std::shared_ptr<RewardDTO> reward;
  std::optional<int> trade_offers_available;
};
DESCRIBE(TradeOfferDTO, keys, keys_max, reward, trade_offers_available)

class TradeOfferDAO : public DataAccessObject<TradeOfferDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  /// Collected, of the `keysMax` that open the key crate.
  int keys() const { return dto->keys; }
  int keysMax() const { return dto->keys_max; }
  /// How many offers are open.
  int tradeOfferAvailable() const { return dto->trade_offers_available.value_or(0); }
  bool isTradeOffersAvailable() const { return tradeOfferAvailable() > 0; }

  /// The key crate; an empty reward when none was sent.
  RewardDAO reward{dto->reward};
};

}  // namespace vexa
