#include "game/economy/trade/TradeOffersPageData.h"

#include <algorithm>

namespace vexa {

TradeOffer TradeOffer::TradeOfferFromToken(const Json& data) {
  TradeOffer offer;
  ReadInto(offer.id, data, "id");
  ReadInto(offer.teamId, data, "team_id");
  ReadInto(offer.expiresIn, data, "expires_in");
  ReadInto(offer.isClaimed, data, "is_claimed");
  WithElements(data, "receive",
               [&](const Json& item) { offer.recieveList.push_back(LadderReward::LadderRewardFromToken(item)); });
  WithElements(data, "give",
               [&](const Json& item) { offer.giveList.push_back(LadderReward::LadderRewardFromToken(item)); });
  return offer;
}

TradeOffersPageData TradeOffersPageData::TradeOffersPageDataFromToken(const Json& data) {
  TradeOffersPageData page;
  ReadInto(page.nextOfferIn, data, "new_offer_in");
  WithElements(data, "offers",
               [&](const Json& offer) { page.tradeOffers.push_back(TradeOffer::TradeOfferFromToken(offer)); });
  return page;
}

std::vector<TradeOffer> TradeOffersPageData::OpenOffers() const {
  std::vector<TradeOffer> open;
  std::ranges::copy_if(tradeOffers, std::back_inserter(open),
                       [](const TradeOffer& offer) { return !offer.isClaimed && !offer.giveList.empty(); });
  return open;
}

}  // namespace vexa
