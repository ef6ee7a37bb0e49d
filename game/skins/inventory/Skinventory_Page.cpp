/*
 * Loads the team's skins and players, and lists the skins through the filter bar. Enable hooks up
 * the bar, takes the session's settings and posts the request; the reply fills the bar's
 * skinsClassList. A filter change only runs PopulateSkinListFiltered over that list, while a reset
 * also fetches the skins anew.
 */
#include "game/skins/inventory/Skinventory_Page.h"

#include "game/app/DataManager.h"
#include "game/economy/ItemReplies.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/net/JsonUtility.h"
#include "game/skins/filters/SkinFilterBar.h"
#include "game/skins/inventory/SkinventoryScrollerController.h"
#include "game/skins/viewer/Skin3DViewer_New.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(Skinventory_Page, GamePage, filterBar, skinventoryScrollerController)

void Skinventory_Page::Enable() {
  filterBar->OnChanged = {this, &Skinventory_Page::PopulateSkinListFiltered};
  filterBar->OnReset = {this, &Skinventory_Page::ResetFilters};
  TakeSessionSettings();
  PopulateSkinList();
}

void Skinventory_Page::TakeSessionSettings() {
  DataManager& session = DataManager::Instance();
  // The bar gets a fresh copy, and the session is then handed that same record, so later dialog
  // answers reach both.
  filterBar->SetSettings(std::make_shared<SkinFilterSettings>(session.InventorySkinFilterSettings()));
  session.SetInventorySkinFilterSettings(filterBar->Settings());
}

void Skinventory_Page::PopulateSkinList() {
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->Post(ApiCalls::GET_SKINS, {this, &Skinventory_Page::OnDataSuccess});
}

void Skinventory_Page::OnDataSuccess(const Json& results) {
  ItemReplies::Try("Error loading skin data list", [&] {
    const Json& data = Member(results, "data");
    // A reply whose skins are null leaves the earlier list in place.
    if (JsonUtility::NotNull(Member(data, "skins"))) filterBar->skinsClassList = ItemReplies::Skins(data);
    players = WrapAll<Player>(Read<Records<PlayerDTO>>(data, "players"));
    PopulateSkinListFiltered();
  });
  PageManager::HideLoadingOverlay();
}

void Skinventory_Page::PopulateSkinListFiltered() {
  skinventoryScrollerController->FillData(filterBar->SortAndFilterList(SkinFiltering::Screen::Inventory));
}

void Skinventory_Page::ResetFilters() {
  DataManager::Instance().SetInventorySkinFilterSettings(nullptr);
  TakeSessionSettings();
  PopulateSkinList();
  PageManager::HideLoadingOverlay();
}

void Skinventory_Page::ShowSkinDetails(const Skin& skin) {
  // playerID 0 stands for no wearer. A skin whose wearer is not among the loaded players is opened
  // without one too.
  const auto owner = std::ranges::find(players, skin.playerID(), &Player::playerID);
  const bool isWorn = skin.playerID() != 0 && owner != players.end();
  Skin3DViewer_New::OpenOwned(this, skin, isWorn ? std::optional(*owner) : std::nullopt, true);
}

}  // namespace vexa
