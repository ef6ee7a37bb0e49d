#pragma once

#include <optional>

#include "engine/core/Json.h"
#include "game/economy/TacticCard.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class Image;
class Label;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

class MainButton;
class RiskRewardDots;
class TacticsCardsInventoryCollumnView;

/// Shows one tactic card with its routes on the map, and upgrades it. It never changes its opener's cards.
class Card_Viewer : public Modal {
  COMPONENT(Card_Viewer)

 public:
  /// Runs when the dialog has closed, and tells whether the card was upgraded meanwhile.
  using UpgradedCallback = Callback<void(bool wasUpgraded)>;

  static void Open(const TacticCard& card, UpgradedCallback callback);

  /// Between `SetModal` and `Show`.
  void Init(const TacticCard& card, UpgradedCallback callback);
  void TryUpgradingCard();

  /// Empty for a risk outside 1 to 3.
  static std::string GetRiskRewardText(int risk);

  std::optional<TacticCard> tacticCardData;
  Needed<MainButton> upgradeBtn;

 private:
  void ShowCard(const TacticCard& card);
  void ShowPictures();
  void ShowUpgrade();
  void OnUpgradeSuccess(const Json& results);
  void OnUpgradeFailed(const std::string& error);
  void CleanUp() { wasUpgradedCallback(wasUpgraded); }

  Needed<TacticsCardsInventoryCollumnView> tacticCardVisual;
  Needed<Image> backgroundImage, mapIcon, mapDetailsIcon;
  Needed<RiskRewardDots> riskRewardDots;
  Needed<Object> price;
  Needed<Label> mapObjectiveTxt, rnrDifficultyTxt, upgradeCostTxt, topLevelTxt, playerTasksLabel;
  Needed<SpriteAtlas> mapTextures, mapIcons, mapDetailIcons;

  UpgradedCallback wasUpgradedCallback;
  bool wasUpgraded = false;
};

}  // namespace vexa
