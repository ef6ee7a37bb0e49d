/*
 * Shows collected skins in tabbed panels and fetches their pictures in steps. Enable asks for the
 * data, hooks up the tabs and draws the panels empty, so they hold no old data until the reply
 * arrives. The reply fills the panels, then LoadingSkins takes the pictures of the open tab.
 * Another tab gets its pictures from ChangingTabsCallback when it is chosen, spread over time
 * through tweenIDs.
 */
#include "game/skins/collections/SkinCollections_Page.h"

#include "engine/ui/RawImage.h"
#include "engine/ui/Toggle.h"
#include "game/net/APICallManager.h"
#include "game/skins/SkinCollectionsData.h"
#include "game/skins/collections/SkinCollectionPanel.h"
#include "game/skins/collections/SkinCollectionsWeaponTile.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainTab.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinCollections_Page, GamePage, panels, tabs)

namespace {

constexpr float kSecondsBetweenPictures = 0.1f;

}  // namespace

void SkinCollections_Page::Enable() {
  GetSkinCollectionsData();
  for (const Ref<MainTab>& tab : tabs) tab->callBack = {this, [this, tab] { ChangingTabsCallback(*tab); }};
  SetupVisuals({});
}

void SkinCollections_Page::GetSkinCollectionsData() {
  APICallManager::Instance()->Post("skin/get-skins-collected",
                                   {this, &SkinCollections_Page::OnSuccessGetSkinCollectionsData});
}

void SkinCollections_Page::OnSuccessGetSkinCollectionsData(const Json& results) {
  SetupVisuals(SkinCollectionsData::SkinCollectionsDataFromToken(Member(results, "data")));
  StartTask(LoadingSkins());
}

void SkinCollections_Page::SetupVisuals(const SkinCollectionsData& data) {
  const auto& collections = data.skinsCollections;
  std::vector<Skin> skinClassList;
  for (const SkinCollectionsData::SkinsCollection& collection : collections)
    for (const SkinCollectionsData::Collected& group : collection.collecteds)
      std::ranges::copy(group.collectedSkins, std::back_inserter(skinClassList));

  // Picture calls left over from earlier are cancelled before the panels change. Every panel then
  // gets the full skin list but its own progress, or 0 when the reply has fewer collections than
  // there are panels.
  Tween::Cancel(tweenIDs);
  for (std::size_t place = 0; place < panels.size(); ++place)
    panels[place]->Show(skinClassList, place < collections.size() ? collections[place].progress : 0);
}

/// Holds the load screen until the pictures of the open tab are in.
Task SkinCollections_Page::LoadingSkins() {
  const auto& tiles = panels.at(selectedTab)->weaponTiles;
  for (const Ref<SkinCollectionsWeaponTile>& tile : tiles) tile->SetIcon();
  // Tiles whose iconInitialized is still false are passed over, so they cannot hold up the
  // overlay.
  for (const Ref<SkinCollectionsWeaponTile>& tile : tiles)
    while (tile->iconInitialized && !tile->skinIcon->IsActive()) co_await EndOfFrame();
  PageManager::HideLoadingOverlay();
}

void SkinCollections_Page::ChangingTabsCallback(const MainTab& tab) {
  if (!tab.toggleRef->IsOn() || tab.tabIndex == selectedTab) return;
  selectedTab = tab.tabIndex;
  int waiting = 0;
  for (const Ref<SkinCollectionsWeaponTile>& tile : panels.at(selectedTab)->weaponTiles) {
    if (tile->hidden || tile->iconInitialized) continue;
    // Skipped tiles take no slot: the first three that need a picture start after 0, 0.1 and 0.2
    // seconds.
    const float delay = kSecondsBetweenPictures * waiting++;
    tweenIDs.push_back(Tween::Call(this, delay, {tile.Get(), &SkinCollectionsWeaponTile::SetIcon}));
  }
}

}  // namespace vexa
