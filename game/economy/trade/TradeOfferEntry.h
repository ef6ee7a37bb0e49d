#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "game/economy/trade/TradeOffersPageData.h"

namespace engine {
class Image;
class Label;
class Sprite;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

class Countdown;
class MainButton;

/// The row of one trade offer.
class TradeOfferEntry : public Component {
  COMPONENT(TradeOfferEntry)

 public:
  void Init(const TradeOffer& offer, Callback<void(const TradeOffer&)> callback, bool requirementsMet);
  /// None for cash, keys and tokens.
  Ref<Sprite> GetTradeOfferSprite(const LadderReward& item) const;

  TradeOffer tradeOfferData;
  Needed<MainButton> TradeBtn;
  Needed<Countdown> timeLeftCounter;

 private:
  void ShowReceived(const LadderReward& item);
  void ShowKeysAsTheReward();
  void ShowIcon(Image& icon, const LadderReward& item) const;
  void ShowButton(bool requirementsMet);

  Callback<void(const TradeOffer&)> callBack;
  Needed<Image> rewardIcon, giveIcon, keysIcon;
  Needed<Label> rewardTxt, keysTxt, giveTxt;
  Needed<SpriteAtlas> tradeIconAtlas;
  /// Each shows only when the offer has such a part.
  Needed<Object> timeLeftHolder, rewardHolder, keysHolder;
  Needed<Image> giveGlow, rewardGlow;
};

}  // namespace vexa
