#pragma once

#include <optional>

#include "game/skins/Skin.h"
#include "game/squad/Player.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace vexa {

class MainButton;
class PlayerProfileElement;
class SkinViewerForm;

/// Shows one skin as a model to turn: an owned one with who carries it, or one of the store with its price.
class Skin3DViewer_New : public Modal {
  COMPONENT(Skin3DViewer_New)

 public:
  MEMBER_ENUM(WithButtonState, Purchase, Sell);
  using SkinCallback = Callback<void(const Skin&)>;

  // These fetch the skin's material under the load screen, and then open the dialog unless `opener` has gone.
  static void OpenOwned(const Component* opener, const Skin& skin, std::optional<Player> carrier, bool canEquip);
  static void OpenOffer(const Component* opener, const Skin& skin, SkinCallback buy);

  /// Between `SetModal` and `Show`. `modelWithSkin` has a `ModelReferenceScript`, and is copied.
  void Init(const Skin& skin, const Object& modelWithSkin, bool showWithoutButton, WithButtonState state,
            SkinCallback buy, const std::optional<Player>& playerData, bool canEquip);
  void EquipButtonClick();
  void CloseClickEvent() { GetObject().Destroy(); }

  std::optional<Skin> skinData;
  WithButtonState buttonState = WithButtonState::Purchase;
  Needed<MainButton> equipBtn, tradeButton, tradeButton_free;

 private:
  void ShowOwner(const std::optional<Player>& playerData, bool canEquip);
  void ShowPrice();
  void Buy();

  Needed<SkinViewerForm> withoutButtonParent, withButtonParent;
  Needed<Label> valueAmountTxt, skinIDTxt;
  Needed<PlayerProfileElement> playerProfileElement;
  Needed<Object> debugParent;
  /// Hollow, since red can't be read on blue.
  Needed<Sprite> shortOfCashFace;
  SkinCallback callBack;
};

}  // namespace vexa
