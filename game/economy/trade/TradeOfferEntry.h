#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "game/economy/trade/TradeOffersPageData.h"

namespace engine {
class Image;
class Label;
class Sprite;
class SpriteAtlas;
class Texture;
}  // namespace engine

namespace vexa {

class Countdown;
class MainButton;

/// The row of one trade offer.
class TradeOfferEntry : public Component {
  COMPONENT(TradeOfferEntry)

 public:
  void Init(const TradeOffer& offer, Callback<void(const TradeOffer&)> callback, bool requirementsMet);
  /// Shows what the player has chosen, with its picture if there is one. For some seconds the button gives it away,
  /// then it lets him choose again.
  void AskToConfirm(const std::string& name, const Ref<Texture>& picture, Callback<> trade);
  /// None for cash, keys and tokens.
  Ref<Sprite> GetTradeOfferSprite(const LadderReward& item) const;

  TradeOffer tradeOfferData;
  Needed<MainButton> TradeBtn;
  Needed<Countdown> timeLeftCounter;

 private:
  void ShowGiven();
  Task ForgetChoice();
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
