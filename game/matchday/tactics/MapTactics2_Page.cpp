#include "game/matchday/tactics/MapTactics2_Page.h"

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/draw/RenderTexture.h"
#include "engine/platform/AppEvents.h"
#include "game/character/PhotoShootRequester.h"
#include "game/economy/cards/Card_Viewer.h"
#include "game/matchday/tactics/MapTacticsSubMenu.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/buttons/MainTab.h"

namespace vexa {
namespace {

constexpr const char* kSaveTactics = "tactics/save-tactics";

bool IsUnlocked(const Json& map) { return Read<bool>(map, "unlocked"); }

std::vector<int> IdsOn(const std::vector<Needed<MainButton>>& buttons) {
  std::vector<int> ids;
  for (const auto& button : buttons) ids.push_back(button->playerID);
  return ids;
}

WebFields SaveForm(const MapTacticsSubMenu& editor, const std::vector<int>& attackers,
                   const std::vector<int>& defenders) {
  WebFields form = {{"map", editor.mapID}};
  for (const auto& [field, ids] : {std::pair("players_t", &attackers), std::pair("players_ct", &defenders)})
    for (int position = 0; position < std::ssize(*ids); ++position)
      form.emplace_back(Format("{0}[{1}]", field, position), std::to_string((*ids)[position]));
  form.emplace_back("map_control", std::to_string(editor.activeMapControl + 1));
  return form;
}

}  // namespace

DESCRIBE_COMPONENT(MapTactics2_Page, GamePage, tabs, mapTacticsSubMenus, playerProfilePictureDummies)

void MapTactics2_Page::Init() {
  PageManager::ShowLoadingOverlay();
  GetMapTacticData();
}

void MapTactics2_Page::GetMapTacticData() {
  APICallManager::Instance()->PostAfter(kTactics, {}, "tactics/get-tactics",
                                        {this, &MapTactics2_Page::OnSuccessGetMapTacticsData});
}

void MapTactics2_Page::OnSuccessGetMapTacticsData(const Json& reply) {
  const Json& data = Member(reply, "data");
  const Json& maps = Member(data, "maps");
  if (!IsNull(maps) && std::ranges::none_of(Elements(maps), IsUnlocked)) {
    stopLoadingMoreData = true;
    return PageManager::Instance()->ShowPage(PageState::HOME, false);
  }
  if (stopLoadingMoreData || IsNull(Member(data, "players"))) return;
  LoadLineUp(Member(data, "players"));
  if (IsNull(maps)) return;
  LoadEditors(maps);
  OpenTab();
  stopUpdating = false;
}

void MapTactics2_Page::LoadLineUp(const Json& players) {
  mainPlayers.clear();
  for (const Json& record : Elements(players))
    if (!IsNull(Member(record, "nickname")) && Read<bool>(record, "on_team"))
      mainPlayers.emplace_back(Read<PlayerDTO>(record));
  for (size_t index = 0; index < std::min(mainPlayers.size(), playerProfilePictureDummies.size()); ++index)
    playerProfilePictureDummies[index]->Init(*mainPlayers[index].appearance);
  initSubmenus = false;
}

void MapTactics2_Page::LoadEditors(const Json& maps) {
  for (int index = 0; index < std::ssize(mapTacticsSubMenus); ++index) {
    MapTacticsSubMenu& editor = *mapTacticsSubMenus[index];
    const Json* record = nullptr;
    for (const Json& map : Elements(maps))
      if (Read<std::string>(map, "map") == editor.mapID) record = &map;
    // A map of which the server says nothing counts as locked.
    const bool isEditable = record && IsUnlocked(*record);
    if (!isEditable) StopTabFromActivatingSubmenu(index);
    editor.Init(this, isEditable, mainPlayers, record ? *record : maps);
  }
}

void MapTactics2_Page::OpenTab() {
  auto open = std::ranges::find_if(tabs, [](const auto& tab) { return tab->canBeActivated && tab->toggleRef->IsOn(); });
  if (open == tabs.end()) open = std::ranges::find_if(tabs, [](const auto& tab) { return tab->canBeActivated; });
  if (open == tabs.end()) return;
  openSubmenuIndex = (*open)->tabIndex;
  (*open)->toggleRef->SetOn(true);
  for (const auto& tab : tabs)
    if (tab->canBeActivated) tab->callBack = {this, [this, index = tab->tabIndex] { ChangingTabsCallback(index); }};
  TabSort();
}

void MapTactics2_Page::Update() {
  if (!initSubmenus) HandOverPhotos();
  if (stopUpdating || !std::ranges::all_of(mapTacticsSubMenus, [](const auto& editor) { return editor->doneLoading; }))
    return;
  stopUpdating = true;
  PageManager::HideLoadingOverlay();
}

void MapTactics2_Page::HandOverPhotos() {
  std::vector<Ref<Texture>> photos;
  for (size_t index = 0; index < std::min(mainPlayers.size(), playerProfilePictureDummies.size()); ++index) {
    const PhotoShootRequester& requester = *playerProfilePictureDummies[index];
    const Ref<Texture> photo = requester.GetObject().Get<RawImage>()->GetTexture();
    if (requester.IsWaiting() || !photo) return;
    photo->SetName(std::to_string(mainPlayers[index].playerID()));
    photos.push_back(photo);
  }
  initSubmenus = true;
  profileTextures = std::move(photos);
  for (const auto& editor : mapTacticsSubMenus) editor->UpdatePlayerProfilePics(profileTextures);
}

void MapTactics2_Page::TabSort() {
  int place = 0;
  for (const auto& tab : tabs)
    if (tab->canBeActivated) tab->GetObject().SetSiblingIndex(place++);
  tabs.at(kFirstTab)->GetObject().SetSiblingIndex(0);
}

void MapTactics2_Page::StopTabFromActivatingSubmenu(int index) { tabs.at(index)->SetCanBeActivated(false); }

void MapTactics2_Page::ChangingTabsCallback(int index) {
  SaveSubmenuData(openSubmenuIndex);
  openSubmenuIndex = index;
}

void MapTactics2_Page::Wake() {
  // Before the app is closed, and before it goes to the background, where a phone may end it without another word.
  AppEvents::OnFocus().Add(this, [this](bool focused) {
    if (!focused) SaveOpenSubmenu();
  });
}

void MapTactics2_Page::Destroyed() {
  if (!App::Current().IsEnding()) SaveOpenSubmenu();
}

void MapTactics2_Page::SaveOpenSubmenu() {
  if (!stopLoadingMoreData) SaveSubmenuData(openSubmenuIndex);
}

void MapTactics2_Page::SaveSubmenuData(int index) {
  const MapTacticsSubMenu& editor = *mapTacticsSubMenus.at(index);
  if (!editor.MayBeSaved()) return;
  // Without an owner, since the page is often gone by then: a save that stays unanswered must still be offered again.
  const auto onReply = [](const Json& reply) {
    if (IsNull(Member(reply, "error"))) Log::Info("Succesfully saved map data");
  };
  APICallManager::Instance()->PostSetting(
      kTactics + editor.mapID,
      SaveForm(editor, IdsOn(editor.terroristPlayerButtons), IdsOn(editor.counterPlayerButtons)), kSaveTactics,
      onReply);
}

void MapTactics2_Page::AutoSetSubmenuData(int index, bool isTerrorist, const std::vector<AutoSetPlayerClass>& players) {
  const MapTacticsSubMenu& editor = *mapTacticsSubMenus.at(index);
  std::vector<int> attackers = IdsOn(editor.terroristPlayerButtons), defenders = IdsOn(editor.counterPlayerButtons);
  for (const AutoSetPlayerClass& player : players)
    (isTerrorist ? attackers : defenders).at(player.mapPosition) = player.playerID;
  WebFields form = SaveForm(editor, attackers, defenders);
  form.emplace_back("autoset", "1");
  APICallManager::Instance()->PostSetting(kTactics + editor.mapID, std::move(form), kSaveTactics,
                                          {this, &MapTactics2_Page::OnSuccessAutoSetMapTacticsData});
}

void MapTactics2_Page::OnSuccessAutoSetMapTacticsData(const Json&) {
  stopLoadingMoreData = false;
  Init();
}

void MapTactics2_Page::ShowCardDetails(const TacticCard& tacticCardData) {
  Card_Viewer::Open(tacticCardData, {this, &MapTactics2_Page::WasUpgradedCallBack});
}

void MapTactics2_Page::WasUpgradedCallBack(bool wasUpgraded) {
  if (!wasUpgraded) return;
  for (const auto& editor : mapTacticsSubMenus) editor->GetTacticCardData();
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa
