#include "game/squad/overview/PlayersOverview_Page.h"

#include <algorithm>

#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/net/JsonUtility.h"
#include "game/skins/selector/SkinFilter_Modal.h"
#include "game/squad/SquadReplies.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/StreamOrTrain.h"
#include "game/squad/overview/PlayerOverviewWeaponTile.h"
#include "game/squad/overview/SkillSubmenu.h"
#include "game/squad/overview/SkinsSubmenu.h"
#include "game/squad/overview/TrainingGains.h"
#include "game/squad/overview/TrainingSubmenu.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/buttons/MainTab.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayersOverview_Page, GamePage, tabs, skillSubmenu, trainingSubmenu, skinsSubmenu, trainingTop,
                   skinsTop, skinChosenTop, noneChosenTop, totalEquippedHeader, skinsTopWeaponTile,
                   skinsTopEquipSkinBtn, roleAverageTxts, roleUpTxts, SkinXPressed)

namespace {

/// The ids of the players, once they have been sorted.
constexpr const char* kOrder = "order";

}  // namespace

void PlayersOverview_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->PostAfter(kSquadChanges, {}, "player/get-player-overview",
                                        {this, &PlayersOverview_Page::OnSuccessGetPlayerOverviewData});
}

void PlayersOverview_Page::OnSuccessGetPlayerOverviewData(const Json& results) {
  skinClassList = SkinsIn(results);
  std::ranges::stable_sort(skinClassList, std::greater(), &Skin::playerID);
  players = PlayersIn(results);
  const auto* order = PageManager::Instance()->GetPageOptions().GetObject<std::vector<int>>(kOrder);
  if (order)
    std::ranges::stable_sort(players, {}, [&](const Player& player) {
      return std::ranges::find(*order, player.playerID()) - order->begin();
    });

  const int selectedSkinID = PageManager::Instance()->GetPageOptions().GetInt("selectedSkinID");
  const auto asked = std::ranges::find(skinClassList, selectedSkinID, &Skin::id);
  if (selectedSkinID != 0 && asked != skinClassList.end()) selectedSkin = *asked;
  SetupVisuals();
  if (!order) return;
  // Lights up the column's head again.
  PlayersOverviewSortingData& sorting = PlayersOverviewSortingData::Instance();
  sorting.OnSortingDataUpdated.Raise(sorting.IsDescending, sorting.currentHighlightedHeaderIndex);
}

void PlayersOverview_Page::SetupVisuals() {
  PageOptions options = PageManager::Instance()->GetPageOptions();
  selectedTab = options.GetInt("tab", selectedSkin ? kSkins : kSkills);
  options.Add("tab", selectedTab);
  tabs.at(selectedTab)->toggleRef->SetOn(true);
  if (selectedSkin) SelectSkinModalCallback(Skin(*selectedSkin), {}, skinFilterSettings);

  skinsTopEquipSkinBtn->Setup("Game/Equip Item", MainButtonColorPreset::BLUE_ALTERNATIVE, MainButtonSpritePreset::FORM,
                              {this, [this] { SkinFilter_Modal::Open(this); }});
  ShowTopArea();
  SetRolesTopTexts();
  for (const Ref<MainTab>& tab : tabs) tab->callBack = {this, [this, tab] { ChangingTabsCallback(*tab); }};

  const PlayersOverviewSubmenu::Squad squad = {{this, &PlayersOverview_Page::KeepOrder},
                                               {this, [this] { return players; }}};
  skillSubmenu->PopulateMenu(squad);
  trainingSubmenu->PopulateMenu(squad, {this, &PlayersOverview_Page::SetPlayerStreamOrTrain});
  skinsSubmenu->PopulateMenu(squad, {this, [this](int playerID) { return SkinsOf(playerID); }},
                             {this, &PlayersOverview_Page::EquipSkinCallback}, selectedSkin);
  PageManager::HideLoadingOverlay();
}

void PlayersOverview_Page::KeepOrder(std::vector<Player> sorted) {
  players = std::move(sorted);
  std::vector<int> order;
  for (const Player& player : players) order.push_back(player.playerID());
  PageManager::Instance()->GetPageOptions().Add(kOrder, order);
}

void PlayersOverview_Page::SetRolesTopTexts() {
  for (size_t column = 0; column < kShownRoles.size(); ++column) {
    float sum = 0, gain = 0;
    for (const Player& player : players) {
      sum += RoleAmount(player.GetRoleSkillSum(), kShownRoles[column]);
      gain += RoleAmount(TrainingGains::ByRole(player), kShownRoles[column]);
    }
    roleAverageTxts.at(column)->SetText(SquadTexts::Whole(players.empty() ? 0 : sum / players.size()));
    const std::string gainText = SquadTexts::GetSkillOrRoleUpString(gain, false);
    roleUpTxts.at(column)->SetText(gainText);
    roleUpTxts.at(column)->SetColor(ColorUtility::Instance().GetColor(gainText == "+0" ? "LightGrey" : "PresetGreen"));
  }
}

void PlayersOverview_Page::ShowTopArea() {
  trainingTop->SetActive(selectedTab != kSkins);
  skinsTop->SetActive(selectedTab == kSkins);
  skinChosenTop->SetActive(selectedSkin.has_value());
  noneChosenTop->SetActive(!selectedSkin);
}

void PlayersOverview_Page::ChangingTabsCallback(const MainTab& tab) {
  if (!tab.toggleRef->IsOn() || tab.tabIndex == selectedTab || settingSkin) return;
  selectedTab = tab.tabIndex;
  PageManager::Instance()->GetPageOptions().Add("tab", selectedTab);
  ShowTopArea();
  tab.TabMenu->Get<PlayersOverviewSubmenu>()->FadeInTabs();
}

void PlayersOverview_Page::SetPlayerStreamOrTrain(int playerID, bool streaming) {
  StreamOrTrain::Send(playerID, streaming);
}

// Choosing a skin.

std::vector<Skin> PlayersOverview_Page::SkinsOf(int playerID) const {
  std::vector<Skin> worn;
  std::ranges::copy_if(skinClassList, std::back_inserter(worn),
                       [playerID](const Skin& skin) { return skin.playerID() == playerID; });
  return worn;
}

void PlayersOverview_Page::SelectSkinModalCallback(const Skin& skin, const Ref<Texture>&,
                                                   const std::shared_ptr<SkinFilterSettings>& settings) {
  skinFilterSettings = settings;
  SetSelectedSkin(skin);
  ModalManager::Instance()->Hide();
}

void PlayersOverview_Page::SkinXPressed() {
  if (!settingSkin) SetSelectedSkin(std::nullopt);
}

void PlayersOverview_Page::SetSelectedSkin(std::optional<Skin> skin) {
  selectedSkin = std::move(skin);
  PageManager::Instance()->GetPageOptions().Add("selectedSkinID", selectedSkin ? selectedSkin->id() : 0);
  if (selectedSkin)
    skinsTopWeaponTile->SetData({*selectedSkin, 0});
  else
    skinsTopWeaponTile->Hide();
  ShowTopArea();
  for (const auto& row : skinsSubmenu->SpawnedPlayerElements()) row->ChangeState(selectedSkin);
  totalEquippedHeader->SetActive(!selectedSkin);
}

// Equipping it.

void PlayersOverview_Page::EquipSkinCallback(int playerID) {
  if (settingSkin) return;
  SetSettingSkin(true);
  const int oldPlayerID = static_cast<int>(selectedSkin.value().playerID());
  APICallManager::Instance()->PostInTurn(
      kEquippedSkins,
      {{"player_id", std::to_string(playerID)},
       {"skin_id", std::to_string(selectedSkin->id())},
       {"is_player_overview", "1"}},
      ApiCalls::SET_SKIN, {this, [=, this](const Json& results) { SetSkinSuccess(results, oldPlayerID, playerID); }});
}

void PlayersOverview_Page::SetSettingSkin(bool setting) {
  settingSkin = setting;
  for (const auto& row : skinsSubmenu->SpawnedPlayerElements()) row->SetButtonsInteractable(!setting);
  for (const Ref<MainTab>& tab : tabs) tab->toggleRef->SetInteractable(!setting);
}

void PlayersOverview_Page::SetSkinSuccess(const Json& results, int oldPlayerID, int newPlayerID) {
  SetSettingSkin(false);
  if (JsonUtility::IsNull(results, "data")) return;
  const Json& data = Member(results, "data");
  for (const char* key : {"player", "prev_player"})
    WithMember(data, key, [this](const Json& record) { TakeOver(Player(Read<PlayerDTO>(record))); });
  WithMember(data, "skin", [this](const Json& record) {
    const Skin equipped(Read<WeaponSkinDTO>(record));
    const auto listed = std::ranges::find(skinClassList, equipped.id(), &Skin::id);
    if (listed != skinClassList.end()) listed->SetPlayerID(equipped.playerID());
  });

  SetSelectedSkin(std::nullopt);
  for (const auto& row : skinsSubmenu->SpawnedPlayerElements()) {
    const int id = row->PlayerID();
    if (id == oldPlayerID || id == newPlayerID)
      row->UpdateAfterEquip(*std::ranges::find(players, id, &Player::playerID), SkinsOf(id));
  }
}

/// His equipment also tells which skin has come off to make room.
void PlayersOverview_Page::TakeOver(const Player& changed) {
  const auto listed = std::ranges::find(players, changed.playerID(), &Player::playerID);
  if (listed == players.end()) return;
  *listed = changed;
  if (!changed.GetDataTransferObject().equipment) return;
  for (Skin& skin : skinClassList) {
    if (std::ranges::count(changed.playerEquipment.skins, skin.id(), &Skin::id) > 0)
      skin.SetPlayerID(changed.playerID());
    else if (skin.playerID() == changed.playerID())
      skin.SetPlayerID(0);
  }
}

}  // namespace vexa
