#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Json.h"
#include "game/ladder/LadderReward.h"

namespace vexa {

/// One skin or card of a rarity, for rewards.
struct TradeOffer {
  static TradeOffer TradeOfferFromToken(const Json& data);

  /// What the player gives. Throws when the offer names nothing.
  const LadderReward& Give() const { return giveList.at(0); }

  int id = 0;
  int teamId = 0;
  /// 0 shows no countdown.
  std::int64_t expiresIn = 0;
  bool isClaimed = false;
  std::vector<LadderReward> recieveList, giveList;
};

/// The "data" of "team/get-trade-offers".
struct TradeOffersPageData {
  static TradeOffersPageData TradeOffersPageDataFromToken(const Json& data);

  /// Those that aren't claimed and ask for something, in order.
  std::vector<TradeOffer> OpenOffers() const;

  std::int64_t nextOfferIn = 0;
  std::vector<TradeOffer> tradeOffers;
};

}  // namespace vexa
