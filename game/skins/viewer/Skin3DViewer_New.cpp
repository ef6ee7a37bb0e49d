/*
 * Opens the viewer once a skin's material is there, and fills it for an owned skin or an offer.
 * OpenOwned and OpenOffer differ only in the Init call that they hand to Open, which builds a
 * passing model, fills the dialog with it and shows it. Init picks one of two forms, then
 * ShowOwner or ShowPrice sets up the buttons. Buying goes back to the caller through its callback,
 * while equipping leaves for another page.
 */
#include "game/skins/viewer/Skin3DViewer_New.h"

#include "engine/assets/Styles.h"
#include "engine/core/Text.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/economy/PriceText.h"
#include "game/skins/SkinCacheManager.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "game/skins/viewer/PlayerProfileElement.h"
#include "game/skins/viewer/SkinViewerForm.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(Skin3DViewer_New, Modal, equipBtn, tradeButton, tradeButton_free, withoutButtonParent,
                   withButtonParent, valueAmountTxt, skinIDTxt, playerProfileElement, debugParent, shortOfCashFace,
                   EquipButtonClick, CloseClickEvent)

namespace {

using enum MainButtonColorPreset;
constexpr auto kForm = MainButtonSpritePreset::FORM;

void Open(const Component* opener, const Skin& skin, std::function<void(Skin3DViewer_New&, const Object& model)> fill) {
  // Shared between this call and the callback, which may run after this function has returned; it
  // tells whether the material came at once.
  const auto opened = std::make_shared<bool>(false);
  // Captures copies of the skin and of `fill`, since the caller's own may be gone when the
  // material comes.
  const auto open = [=](const Ref<Material>& material) {
    *opened = true;
    const Ref<ModalManager> modals = ModalManager::Instance();
    const Ref<ModelReferenceScript> model = ModelReferenceScript::Create(skin, material);
    fill(*modals->SetModal<Skin3DViewer_New>(ModalType::SKIN3DVIEWER_NEW), model->GetObject());
    // The form has cloned the model by now, so this one served only as a pattern.
    model->GetObject().Destroy();
    modals->Show();
  };
  SkinCacheManager::Instance().GetSkinMaterial(SkinCacheManager::Template(), skin, {opener, open});
  // Raised only while the material is still awaited. If the callback has already run, Init has
  // hidden the overlay, and raising it now would leave it over the open dialog.
  if (!*opened) PageManager::ShowLoadingOverlay();
}

void LeaveFor(PageState page, PageOptions options) {
  PageManager::Instance()->ShowPage(page, std::move(options));
  ModalManager::Instance()->HideInstantly();
}

}  // namespace

void Skin3DViewer_New::OpenOwned(const Component* opener, const Skin& skin, std::optional<Player> carrier,
                                 bool canEquip) {
  Open(opener, skin, [=](Skin3DViewer_New& viewer, const Object& model) {
    viewer.Init(skin, model, true, WithButtonState::Sell, {}, carrier, canEquip);
  });
}

void Skin3DViewer_New::OpenOffer(const Component* opener, const Skin& skin, SkinCallback buy) {
  Open(opener, skin, [=](Skin3DViewer_New& viewer, const Object& model) {
    viewer.Init(skin, model, false, WithButtonState::Purchase, buy, {}, false);
  });
}

void Skin3DViewer_New::Init(const Skin& skin, const Object& modelWithSkin, bool showWithoutButton,
                            WithButtonState state, SkinCallback buy, const std::optional<Player>& playerData,
                            bool canEquip) {
  // Set before the calls below, because ShowOwner and ShowPrice read the skin from here.
  skinData = skin;
  buttonState = state;
  callBack = std::move(buy);

  withoutButtonParent->SetActive(showWithoutButton);
  withButtonParent->SetActive(!showWithoutButton);
  (showWithoutButton ? withoutButtonParent : withButtonParent)->Show(skin, modelWithSkin);
  showWithoutButton ? ShowOwner(playerData, canEquip) : ShowPrice();

  debugParent->SetActive(Config::DEBUG());
  skinIDTxt->SetText(Format("id: {0}", skin.id()));
  PageManager::HideLoadingOverlay();
}

void Skin3DViewer_New::ShowOwner(const std::optional<Player>& playerData, bool canEquip) {
  valueAmountTxt->SetText(Format("{0} {1}", LocalizeHelper::Get("Game/Value"), PriceText(skinData->value())));
  playerData ? playerProfileElement->Init(*playerData) : playerProfileElement->InitAsNotEquipped();

  equipBtn->SetActive(canEquip);
  if (canEquip) {
    equipBtn->Setup("Game/Equip", BLUE_ALTERNATIVE, {this, &Skin3DViewer_New::EquipButtonClick});
    return;
  }
  Object& card = playerProfileElement->GetObject();
  // Without the equip button beside it the card moves to x = 0 and keeps its height.
  card.SetAnchoredPosition({0, card.AnchoredPosition().y});
}

void Skin3DViewer_New::ShowPrice() {
  const std::int64_t price = skinData->price();
  const std::string text = PriceText(price);
  const Callback<> buy{this, &Skin3DViewer_New::Buy};
  // Exactly one of the two buttons is active, and only that one is set up below.
  tradeButton_free->SetActive(price == 0);
  tradeButton->SetActive(price != 0);

  if (price == 0) {
    tradeButton_free->Setup("Shop/Free!", ORANGE_IMPORTANT, kForm, buy);
  } else if (DataManager::Instance().CASH() >= price) {
    tradeButton->Setup(text, false, BLUE_ALTERNATIVE, kForm, buy);
  } else {
    // Cash equal to the price is enough to buy; with 499 for a price of 500, the button leads to
    // the shop instead.
    tradeButton->Setup(text, BLUE_ALTERNATIVE, kForm, [] { LeaveFor(PageState::SHOP, {}); });
    tradeButton->buttonLabel->SetColor(Styles::Color("PresetRed"));
    tradeButton->buttonGraphics->SetSprite(shortOfCashFace);
  }
}

// An owned skin has an empty callback, but its path runs ShowOwner, which ties no button to this.
void Skin3DViewer_New::Buy() { callBack(*skinData); }

void Skin3DViewer_New::EquipButtonClick() {
  LeaveFor(PageState::PLAYERSOVERVIEW, PageOptions().Add("selectedSkinID", skinData->id()));
}

}  // namespace vexa
