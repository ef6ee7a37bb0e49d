#pragma once

#include <vector>

#include "engine/core/Json.h"
#include "game/skins/selector/SkinSelectorPage.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Label;
}  // namespace engine

namespace vexa {

class MainButton;
class SkinHolder;
class SkinTradeStand;

/// The trade-up: the player fills slots with skins, and gives them for a better one that the server picks.
class SkinTrade_Page : public GamePage, public SkinSelectorPage {
  COMPONENT(SkinTrade_Page)

 public:
  /// A slot beyond the filled ones stands for the next free one.
  void ShowSelectSkinModal(int index);
  void ResetSelectedItems();

  void SelectSkinModalCallback(const Skin& skin, const Ref<Texture>& picture,
                               const std::shared_ptr<SkinFilterSettings>& settings) override;
  bool CanSelect(const Skin& skin) const override;
  std::optional<int> RequiredRarity() const override;

  /// In the slots' order.
  std::vector<Skin> selectedSkins;
  Needed<MainButton> tradeButton;
  Needed<SkinTradeStand> stand;

 private:
  void Enable() override;
  void PopulateSkinList();
  void OnDataSuccess(const Json& results);
  /// The skin that the others must go with; null while the player is free to choose.
  const Skin* RulingSkin() const;
  void ShowOffer();
  void ShowCrate(int index);
  void TradeSkins();
  void OnTraded(const Json& results);

  std::vector<Needed<SkinHolder>> skinHolders;
  /// The empty one, then one for each rarity.
  std::vector<Needed<Object>> crates;
  Needed<Object> canTradeParent, cannotTradeParent;
  Needed<Label> offerTextCrateType;
  int selectedSkinHolder = 0;
};

}  // namespace vexa
