#include "game/skins/store/SkinOffers_Page.h"

#include <algorithm>

#include "engine/assets/Styles.h"
#include "engine/draw/Sprite.h"
#include "game/app/DataManager.h"
#include "game/app/notifications/LocalNotificationHelper.h"
#include "game/economy/ItemReplies.h"
#include "game/economy/PriceText.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/net/JsonUtility.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/skins/viewer/Skin3DViewer_New.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/pointers/FFHighlightBox.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/menu/Alerts.h"
#include "game/ui/toolkit/Countdown.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinOffers_Page, GamePage, skinsTiles, freeSkinTile, skinBuyBtns_NotBought, skinBuyBtns_Bought,
                   freeSkinBuyBtn_NotBought, freeSkinBuyBtn_Bought, freeSkinMark, nextSkinsInTimerTxt, countdownHolder,
                   storeIsEmptyMessage, HighlightBox, shortOfCashFace)

namespace {

using enum MainButtonColorPreset;
constexpr auto kForm = MainButtonSpritePreset::FORM;

constexpr std::int64_t kReminderSeconds = 47 * 3600;
constexpr int kFreeSkinIndex = 4;
constexpr const char* kHint = "Skinoffers1visit";
constexpr const char* kPurchases = "purchase of skin ";

bool IsHintDue() {
  const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance();
  return hints->IsActive && hints->OnPageEntryNotCompleted(kHint);
}

}  // namespace

void SkinOffers_Page::Enable() {
  nextSkinsInTimerTxt->OnCountdownEnd = {
      this, [this](float) { GetObject().GetOrAdd<Renewal>()->Renew({this, &SkinOffers_Page::CloseViewerAndReload}); }};
  Init();
  LocalNotificationHelper::Schedule(LocalNotificationHelper::NotificationType::YOU_HAVE_A_FREE_SKIN_TO_COLLECT,
                                    kReminderSeconds);
}

void SkinOffers_Page::Init() {
  GetObject().GetOrAdd<Renewal>()->NoteLoad();
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->PostAfter(kPurchases, {}, ApiCalls::GET_SKIN_STORE, {this, &SkinOffers_Page::OnStore});
}

void SkinOffers_Page::OnStore(const Json& results) {
  const Json& data = Member(results, "data");
  if (JsonUtility::NotNull(data, "skins")) ShowOffers(ItemReplies::Skins(data));
  PageManager::HideLoadingOverlay();
}

void SkinOffers_Page::ShowOffers(std::vector<Skin> sortedSkins) {
  std::ranges::stable_sort(sortedSkins, std::greater(), &Skin::price);
  for (int place = 0; place < std::ssize(skinsTiles); ++place) {
    const bool isOffered = place < std::ssize(sortedSkins) && sortedSkins[place].price() > 0;
    ShowPaidOffer(place, isOffered ? &sortedSkins[place] : nullptr);
  }
  const auto free = std::ranges::find(sortedSkins, 0, &Skin::price);
  ShowFreeOffer(free == sortedSkins.end() ? nullptr : &*free);

  storeIsEmptyMessage->SetActive(sortedSkins.empty());
  const std::int64_t secondsLeft =
      sortedSkins.empty() ? 0 : std::clamp<std::int64_t>(sortedSkins.front().expiresIn(), 0, INT32_MAX);
  countdownHolder->SetActive(secondsLeft > 0);
  // A server that has told a time may be late with the next offers. Of another there is nothing to wait for.
  tellsTime |= secondsLeft > 0;
  if (tellsTime) nextSkinsInTimerTxt->ResetSeconds(secondsLeft).Play();
  // Going by the store's word also covers a purchase whose reply was lost.
  if (free != sortedSkins.end() && !free->canPurchase())
    Alerts::SetOfflineAlertInPlayerPrefs(PageState::SKINOFFERS, static_cast<int>(secondsLeft));
}

void SkinOffers_Page::ShowPaidOffer(int place, const Skin* skin) {
  const Ref<WeaponTile>& tile = skinsTiles[place];
  const Ref<MainButton>& button = skinBuyBtns_NotBought.at(place);
  tile->GetObject().Parent()->SetActive(skin);
  if (!skin) return;
  tile->SetData({*skin, place}, this);
  button->SetActive(skin->canPurchase());
  skinBuyBtns_Bought.at(place)->SetActive(!skin->canPurchase());

  if (DataManager::Instance().CASH() >= skin->price()) {
    button->Setup(PriceText(skin->price()), false, BLUE_ALTERNATIVE, kForm,
                  {this, [this, skin = *skin] { TryBuySkin(skin); }});
    return;
  }
  button->Setup(PriceText(skin->price()), BLUE_ALTERNATIVE, kForm,
                [] { PageManager::Instance()->ShowPage(PageState::SHOP); });
  button->buttonLabel->SetColor(Styles::Color("PresetRed"));
  button->buttonGraphics->SetSprite(shortOfCashFace);
}

void SkinOffers_Page::ShowFreeOffer(const Skin* skin) {
  freeSkinTile->GetObject().Parent()->SetActive(skin);
  if (!skin) return;
  freeSkinTile->SetData({*skin, kFreeSkinIndex}, this);
  freeSkinBuyBtn_NotBought->SetActive(skin->canPurchase());
  freeSkinMark->SetActive(skin->canPurchase());
  freeSkinBuyBtn_Bought->SetActive(!skin->canPurchase());
  freeSkinBuyBtn_NotBought->Setup("Shop/Free!", ORANGE_IMPORTANT, kForm,
                                  {this, [this, skin = *skin] { TryBuySkin(skin); }});
  if (skin->canPurchase() && IsHintDue()) OfferHint();
}

void SkinOffers_Page::OfferHint() {
  HighlightBox->Initialize(FreeFlowArrowDirection::Up, TalkingCharacter::Coach,
                           LocalizeHelper::Get("FreeFlow/Get extra skins for your players here."), true);
  HighlightBox->ActivateAndOpen();
}

void SkinOffers_Page::ShowSkinDetails(const Skin& skin) {
  if (skin.canPurchase()) Skin3DViewer_New::OpenOffer(this, skin, {this, &SkinOffers_Page::TryBuySkin});
}

void SkinOffers_Page::CloseViewer() {
  const Ref<ModalManager> modals = ModalManager::Instance();
  if (modals->CurrentModal().As<Skin3DViewer_New>()) modals->HideInstantly();
}

/// What it shows is no longer for sale.
void SkinOffers_Page::CloseViewerAndReload() {
  CloseViewer();
  Init();
}

void SkinOffers_Page::TryBuySkin(const Skin& skin) {
  if (skin.price() == 0 && IsHintDue()) {
    FreeTutorialManager::Instance()->CompleteOnPageEntry(kHint);
    HighlightBox->CloseAndDeactivate();
  }
  CloseViewer();
  if (DataManager::Instance().CASH() < skin.price()) return;
  PageManager::ShowLoadingOverlay();
  const std::string id = std::to_string(skin.id());
  APICallManager::Instance()->PostDeed(kPurchases + id, {{"id", id}}, ApiCalls::BUY_SKIN,
                                       {this, [this](const Json&) { Init(); }});
}

}  // namespace vexa
