#pragma once

#include <vector>

#include "game/economy/ShopSection.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

class BetaShopSection;

/// Shows the packs of the server's catalogue. Nothing here buys one.
class Shop_Page : public GamePage {
  COMPONENT(Shop_Page)

 public:
  static constexpr const char* kGetShop = "shop/get-shop";

  /// Called whenever the page asks for the catalogue.
  static Callback<>& OnShopOpened();

  void Init();
  void OpenHelp();
  /// For developers: has the server give a crate, and opens it.
  void ChestDemo();

  ShopSection::SectionType currentSection = ShopSection::SectionType::BETA;
  /// As the replies have listed them; they aren't shown.
  std::vector<ShopSection::SectionType> _availableTabs;
  Needed<BetaShopSection> betaShopSection;

 private:
  void Enable() override;
  void GetShop();
  void OnSuccessGetShop(const Json& results);
  void PopulateSections(const Json& sections);
  void OnSuccessChestDemo(const Json& results);

  Needed<Object> chestDemoButton;
};

}  // namespace vexa
