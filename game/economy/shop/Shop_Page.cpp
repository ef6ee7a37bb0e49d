/*
 * Asks the server for the catalogue each time the page is enabled, and fills the pack section from
 * the reply. Enable leads through Init to GetShop, and the reply goes on to PopulateSections,
 * which takes down the loading overlay that Init put up. A separate button, shown only in debug
 * configurations, requests a chest and opens its reward in a modal.
 */
#include "game/economy/shop/Shop_Page.h"

#include "engine/core/App.h"
#include "engine/platform/DeviceInfo.h"
#include "game/app/Config.h"
#include "game/economy/shop/BetaShopSection.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(Shop_Page, GamePage, betaShopSection, chestDemoButton, OpenHelp, ChestDemo)

namespace {

using SectionType = ShopSection::SectionType;

struct ShopListener {
  Callback<> onOpened;
};

// A name that isn't known becomes NONE, so it can't pass for the beta section.
SectionType TypeNamed(const Json& name) { return ShopSection::GetShopSectionType(TextOf(name), SectionType::NONE); }

}  // namespace

Callback<>& Shop_Page::OnShopOpened() { return PerApp<ShopListener>().onOpened; }

void Shop_Page::Enable() {
  chestDemoButton->SetActive(Config::DEBUG());
  Init();
}

void Shop_Page::Init() {
  PageManager::ShowLoadingOverlay();
  GetShop();
}

void Shop_Page::GetShop() {
  // Listeners run before the request is sent, so they can't count on a catalogue yet.
  OnShopOpened()();
  APICallManager::Instance()->Post({{"platform", DeviceInfo::Platform()}}, kGetShop,
                                   {this, &Shop_Page::OnSuccessGetShop});
}

void Shop_Page::OnSuccessGetShop(const Json& results) {
  // A reply with an error is dropped even if it has data too; sections, tabs and currentSection
  // then stay as they were.
  if (JsonUtility::IsNull(results, "data") || JsonUtility::NotNull(results, "error")) return;
  const Json& data = Member(results, "data");
  WithMember(data, "sections", [&](const Json& sections) {
    LogUtil::Log(TextOf(sections));
    PopulateSections(sections);
  });
  WithMember(data, "tabs", [&](const Json& tabs) {
    LogUtil::Log(TextOf(tabs));
    // Adds to the tabs of earlier replies. Empty names are skipped, while unknown ones are kept as
    // NONE.
    for (const Json& tab : Elements(tabs))
      if (!TextOf(tab).empty()) _availableTabs.push_back(TypeNamed(tab));
  });
  currentSection = SectionType::BETA;
}

void Shop_Page::PopulateSections(const Json& sections) {
  // Sections of other types, and a beta section without products, are passed over.
  for (const Json& section : Elements(sections))
    if (TypeNamed(Member(section, "section")) == SectionType::BETA && JsonUtility::NotNull(section, "products"))
      betaShopSection->InitShopSection(SectionType::BETA, this, Member(section, "products"), {});
  // Outside the loop, so the overlay goes even if no section matched.
  PageManager::HideLoadingOverlay();
}

void Shop_Page::OpenHelp() { PageManager::Instance()->ShowPage(PageState::HELP_CENTER); }

void Shop_Page::ChestDemo() {
  APICallManager::Instance()->Post("test/give-chest", {this, &Shop_Page::OnSuccessChestDemo});
}

void Shop_Page::OnSuccessChestDemo(const Json& results) {
  ModalManager::Instance()->ShowRewardModal(Member(Member(results, "data"), "reward"), {});
}

}  // namespace vexa
