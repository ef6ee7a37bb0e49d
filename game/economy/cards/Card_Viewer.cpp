#include "game/economy/cards/Card_Viewer.h"

#include "engine/assets/Styles.h"
#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/motion/Animator.h"
#include "game/app/DataManager.h"
#include "game/economy/ItemReplies.h"
#include "game/economy/PriceText.h"
#include "game/economy/cards/RiskRewardDots.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(Card_Viewer, Modal, upgradeBtn, tacticCardVisual, backgroundImage, mapIcon, mapDetailsIcon,
                   riskRewardDots, rnrDifficultyTxt, mapObjectiveTxt, price, upgradeCostTxt, topLevelTxt,
                   playerTasksLabel, mapTextures, mapIcons, mapDetailIcons)

namespace {

constexpr int kLevelWithoutUpgrade = 13;

/// An image without a sprite would be a plain rectangle.
void ShowPicture(Image& image, const SpriteAtlas& atlas, std::string_view name) {
  image.SetSprite(atlas.GetSprite(name));
  image.SetEnabled(bool(image.GetSprite()));
}

void LeaveForShop() {
  // In this order, so that a page which reloads after an upgrade doesn't win over the shop.
  ModalManager::Instance()->HideInstantly();
  PageManager::Instance()->ShowPage(PageState::SHOP);
}

}  // namespace

void Card_Viewer::Open(const TacticCard& card, UpgradedCallback callback) {
  const Ref<ModalManager> modals = ModalManager::Instance();
  modals->SetModal<Card_Viewer>(ModalType::CARDVIEWER_MODAL)->Init(card, std::move(callback));
  modals->Show();
}

void Card_Viewer::Init(const TacticCard& card, UpgradedCallback callback) {
  wasUpgradedCallback = std::move(callback);
  if (!tacticCardData) ModalManager::Instance()->OnHide().Add(this, &Card_Viewer::CleanUp);
  playerTasksLabel->SetText(LocalizeHelper::Get("Game/Player Tasks"));
  ShowCard(card);
}

void Card_Viewer::ShowCard(const TacticCard& card) {
  tacticCardData = card;
  tacticCardVisual->SetData({card, 0});
  ShowPictures();
  // Upgrading one that isn't played would change nothing. The defenders play all of theirs.
  const bool isPlayed = card.active() || card.side() == TacticCard::TacticSide::CounterTerrorist;
  mapObjectiveTxt->SetText(LocalizeHelper::Get(isPlayed ? "Game/Card Objective" : "Game/Card Inactive"));
  rnrDifficultyTxt->SetText(GetRiskRewardText(card.risk()));
  riskRewardDots->SetActive(card.risk() != 0);
  riskRewardDots->Init(card.risk());
  ShowUpgrade();
}

void Card_Viewer::ShowPictures() {
  ShowPicture(*backgroundImage, *mapTextures, "modal_bg_blurred_" + tacticCardData->mapID());
  ShowPicture(*mapIcon, *mapIcons, "map_outline_" + tacticCardData->mapID());
  ShowPicture(*mapDetailsIcon, *mapDetailIcons, Format("tactic_details_{0}", tacticCardData->id()));
}

std::string Card_Viewer::GetRiskRewardText(int risk) {
  constexpr std::string_view kTerms[] = {"Game/Low", "Game/Mid", "Game/High"};
  return risk >= 1 && risk <= std::ssize(kTerms) ? LocalizeHelper::Get(kTerms[risk - 1]) : "";
}

void Card_Viewer::ShowUpgrade() {
  using enum MainButtonColorPreset;
  const TacticCard& card = *tacticCardData;
  const bool hasNextLevel = card.CanBeUpgraded() && card.level() < kLevelWithoutUpgrade;
  const bool lacksCash = hasNextLevel && DataManager::Instance().CASH() < card.nextLevelCostCash();
  const bool hasCopies = card.HasCopiesToUpgrade();

  price->SetActive(card.CanBeUpgraded());
  topLevelTxt->SetActive(!card.CanBeUpgraded());
  upgradeCostTxt->SetText(PriceText(card.nextLevelCostCash()));
  upgradeCostTxt->SetColor(Styles::Color(lacksCash ? "PresetRed" : "cash"));
  upgradeBtn->SetActive(hasNextLevel);
  const auto press = [=, this] { lacksCash ? LeaveForShop() : TryUpgradingCard(); };
  upgradeBtn->Setup("Game/Upgrade", lacksCash ? BLUE_ALTERNATIVE : ORANGE_IMPORTANT, {this, press});
  upgradeBtn->clickBehaviour->isForGood = true;
  upgradeBtn->SetInteractable(lacksCash || hasCopies);
  upgradeBtn->SetClearHighlight(!lacksCash && hasCopies);
}

void Card_Viewer::TryUpgradingCard() {
  PageManager::ShowLoadingOverlay();
  // The error pop-up closes this dialog before it sends the request again. The opener must still hear of the upgrade,
  // so the page owns it.
  const auto onReply = [viewer = Ref<Card_Viewer>(this), tellOpener = wasUpgradedCallback](const Json& results) {
    if (viewer) return viewer->OnUpgradeSuccess(results);
    tellOpener(JsonUtility::NotNull(Member(results, "data"), "card"));
  };
  const std::string id = std::to_string(tacticCardData->id());
  APICallManager::Instance()->PostDeed(ItemReplies::kCardUpgrades + id, {{"card_id", id}}, "tactics/upgrade-card",
                                       {PageManager::Instance()->CurrentPageInfo().page.Get(), onReply},
                                       {this, &Card_Viewer::OnUpgradeFailed});
}

void Card_Viewer::OnUpgradeSuccess(const Json& results) {
  ItemReplies::Try("Error loading tactic card data", [&] {
    WithMember(Member(results, "data"), "card", [&](const Json& card) {
      ShowCard(TacticCard(Read<TacticCardDTO>(card)));
      Pointer::NoteNewFace(upgradeBtn->GetObject());
      Get<Animator>()->Play("LevelUp");
      wasUpgraded = true;
    });
  });
  PageManager::HideLoadingOverlay();
}

void Card_Viewer::OnUpgradeFailed(const std::string& error) {
  LogUtil::LogError("Could not upgrade card:  Error message", error);
  LogUtil::LogError("The upgrade button should not have been tappable.");
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa
