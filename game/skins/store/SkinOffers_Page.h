#pragma once

#include <vector>

#include "engine/core/Json.h"
#include "engine/draw/Sprite.h"
#include "game/skins/Skin.h"
#include "game/skins/tiles/SkinDetailsPage.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

class Countdown;
class FFHighlightBox;
class MainButton;
class WeaponTile;

/// The skin store: offers for cash and one free skin, until the countdown brings new ones.
class SkinOffers_Page : public GamePage, public SkinDetailsPage {
  COMPONENT(SkinOffers_Page)

 public:
  /// Loads the store anew.
  void Init();
  /// Only for an offer that can still be bought.
  void ShowSkinDetails(const Skin& skin) override;
  void TryBuySkin(const Skin& skin);

  std::vector<Needed<WeaponTile>> skinsTiles;
  Needed<WeaponTile> freeSkinTile;

 private:
  void Enable() override;
  void OnStore(const Json& results);
  void ShowOffers(std::vector<Skin> sortedSkins);
  void ShowPaidOffer(int place, const Skin* skin);
  void ShowFreeOffer(const Skin* skin);
  void OfferHint();
  void CloseViewer();
  void CloseViewerAndReload();

  std::vector<Needed<MainButton>> skinBuyBtns_NotBought, skinBuyBtns_Bought;
  Needed<MainButton> freeSkinBuyBtn_NotBought, freeSkinBuyBtn_Bought;
  /// Lies around the free skin's tile until it is taken.
  Needed<Object> freeSkinMark;
  Needed<Countdown> nextSkinsInTimerTxt;
  Needed<Object> countdownHolder, storeIsEmptyMessage;
  Needed<FFHighlightBox> HighlightBox;
  /// Hollow, since red can't be read on blue.
  Needed<Sprite> shortOfCashFace;
  bool tellsTime = false;
};

}  // namespace vexa
