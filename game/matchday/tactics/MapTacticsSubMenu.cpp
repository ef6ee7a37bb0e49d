#include "game/matchday/tactics/MapTacticsSubMenu.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/matchday/tactics/MapTacticSkillHolder.h"
#include "game/matchday/tactics/MapTactics2_Page.h"
#include "game/matchday/tactics/ToggleButton.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

constexpr float kAutoSetSeconds = 1.5f;

const char* WireKey(bool isTerrorist) { return isTerrorist ? "t" : "ct"; }

}  // namespace

DESCRIBE_COMPONENT(MapTacticsSubMenu, Component, submenuIndex, mapID, mapName, terroristPlayerButtons,
                   counterPlayerButtons, terroristPrimarySkillHolders, terroristSecondarySkillHolders,
                   counterPrimarySkillHolders, counterSecondarySkillHolders, terroristMapMarkerAnimators,
                   counterMapMarkerAnimators, plans, mapPictures, terroristAutoSetBtn, counterAutoSetBtn,
                   terroristTotalStrengthAmountTxt, counterTotalStrengthAmountTxt, counterMapControlToggles,
                   terroristTacticsLabel, counterTerroristTacticsLabel, terroristStrengthLabel,
                   counterTerroristStrengthLabel, primarySkillLabel, secondarySkillLabel, goForMapControlLabel,
                   terroristTacticCards, counterTacticCards, activateCardButtons, MapControlToggleCallback)

void MapTacticsSubMenu::Enable() {
  ShowMap();
  // A photo's fade ends where it stands when the editor is hidden.
  for (const Side& side : {SideOf(true), SideOf(false)})
    for (const auto& button : side.buttons) button->playerPictureImage->SetAlpha(1);
}

MapTacticsSubMenu::Side MapTacticsSubMenu::SideOf(bool isTerrorist) {
  if (isTerrorist)
    return {true,
            terroristPlayerButtons,
            terroristPrimarySkillHolders,
            terroristSecondarySkillHolders,
            terroristMapMarkerAnimators,
            *terroristTotalStrengthAmountTxt,
            terroristSelectedIndex};
  return {false,
          counterPlayerButtons,
          counterPrimarySkillHolders,
          counterSecondarySkillHolders,
          counterMapMarkerAnimators,
          *counterTotalStrengthAmountTxt,
          counterSelectedIndex};
}

void MapTacticsSubMenu::ShowMap() {
  for (const auto& plan : plans) plan->SetSprite(mapPictures->GetSprite("plan_" + mapID));
  const SharedJson places = ParseJson(Assets::Read("Maps/markers.json").value());
  for (const Side& side : {SideOf(true), SideOf(false)}) {
    const auto points = Read<std::vector<std::vector<float>>>(Member(*places, mapID), WireKey(side.isTerrorist));
    for (int position = 0; position < kPositions; ++position) {
      const Vec2 anchor(points.at(position).at(0), points.at(position).at(1));
      side.markers.at(position)->GetObject().SetAnchors(anchor, anchor);
    }
  }
}

void MapTacticsSubMenu::Init(Ref<MapTactics2_Page> page, bool isEditable, const std::vector<Player>& players,
                             const Json& mapData) {
  doneLoading = isFilled = awaitsReload = false;
  if (isEditable) {
    playerData = players;
    parent = page;
    terroristAutoSetBtn->Setup("Buttons/Auto Set", {this, [this] { StartTask(AutoSetTactics(true)); }});
    counterAutoSetBtn->Setup("Buttons/Auto Set", {this, [this] { StartTask(AutoSetTactics(false)); }});
    const bool hasAttackers = FillPositions(SideOf(true), Read<std::vector<int>>(mapData, "players_t"));
    const bool hasDefenders = FillPositions(SideOf(false), Read<std::vector<int>>(mapData, "players_ct"));
    WithMember(mapData, "cards", [&](const Json& cards) { PopulateCardData(cards); });
    const int mapControl = Read<int>(mapData, "map_control");
    const bool isKnown = mapControl >= 1 && mapControl <= std::ssize(counterMapControlToggles);
    SetupMapControlToggles(isKnown ? mapControl - 1 : activeMapControl);
    WithMember(mapData, "skills", [&](const Json& skills) { SetupSkills(skills); });
    isFilled = hasAttackers && hasDefenders;
  }
  doneLoading = true;
  TranslateLabels();
}

bool MapTacticsSubMenu::FillPositions(const Side& side, const std::vector<int>& ids) {
  ClearPlayerSelection(side);
  const auto color = side.isTerrorist ? MainButtonColorPreset::RED_LOSE : MainButtonColorPreset::BLUE_ALTERNATIVE;
  for (int index = 0; index < kPositions; ++index) {
    MainButton& button = *side.buttons.at(index);
    const int id = index < std::ssize(ids) ? ids[index] : 0;
    const auto tap = side.isTerrorist ? &MapTacticsSubMenu::PlayerTerroristButtonCallback
                                      : &MapTacticsSubMenu::PlayerCounterButtonCallback;
    button.SetupPrefabWithPictureAndIndex("", index, id, side.isTerrorist, {}, color, MainButtonSpritePreset::STANDARD,
                                          {this, [this, tap, index] { (this->*tap)(index); }});
    ShowPlayer(button, id);
  }
  return std::ssize(ids) >= kPositions;
}

void MapTacticsSubMenu::ShowPlayer(MainButton& button, int playerID) {
  const Player* player = GetPlayerFromID(playerID);
  button.UpdatePlayerID(playerID);
  // Not through the button, which would translate a nickname that happens to be a term.
  button.buttonLabel->SetPlainText(player ? player->nickname() : "-");
  const auto photo = std::ranges::find_if(playerProfileTextures, [&](const Ref<Texture>& texture) {
    return texture && texture->Name() == std::to_string(playerID);
  });
  const bool hasPhoto = photo != playerProfileTextures.end();
  button.playerPictureImage->SetEnabled(hasPhoto);
  button.playerPictureImage->SetTexture(hasPhoto ? *photo : Ref<Texture>());
}

void MapTacticsSubMenu::UpdatePlayerProfilePics(const std::vector<Ref<Texture>>& profileTextures) {
  const bool areFirst = playerProfileTextures.empty();
  playerProfileTextures = profileTextures;
  for (const Side& side : {SideOf(true), SideOf(false)}) {
    for (const auto& button : side.buttons) {
      ShowPlayer(*button, button->playerID);
      // Later ones are there at once, or an automatic set would leave the frames empty for a while.
      if (areFirst) button->UpdatePlayerTexture(button->playerPictureImage->GetTexture());
    }
  }
}

const Player* MapTacticsSubMenu::GetPlayerFromID(int playerID) const {
  const auto player = std::ranges::find(playerData, playerID, &Player::playerID);
  return player == playerData.end() ? nullptr : &*player;
}

void MapTacticsSubMenu::TapPosition(bool isTerrorist, int index) {
  ClearCardSelection();
  ClearPlayerSelection(SideOf(!isTerrorist));
  const Side side = SideOf(isTerrorist);
  const int selected = side.selectedIndex;
  if (selected == kNone) {
    side.selectedIndex = index;
    for (const auto& button : side.buttons) button->Shake(button->index != index);
    return;
  }
  ClearPlayerSelection(side);
  if (selected == index) return;

  MainButton &first = *side.buttons.at(selected), &second = *side.buttons.at(index);
  const int firstID = first.playerID;
  ShowPlayer(first, second.playerID);
  ShowPlayer(second, firstID);
  for (const int position : {selected, index}) side.markers.at(position)->SetTrigger("pulse");
  SetupSkills();
  // The player goes on from what he sees, so an automatic set that failed no longer holds the save back.
  awaitsReload = false;
}

void MapTacticsSubMenu::ClearPlayerSelection(const Side& side) {
  if (std::exchange(side.selectedIndex, kNone) == kNone) return;
  for (const auto& button : side.buttons) button->Shake(false);
}

void MapTacticsSubMenu::SetupSkills(const Json& skills) {
  for (const Side& side : {SideOf(true), SideOf(false)}) {
    const Json& positions = Member(skills, WireKey(side.isTerrorist));
    for (int position = 0; position < kPositions; ++position) {
      std::vector<std::string> names;
      if (IsObject(positions)) ReadInto(names, positions, std::to_string(position + 1));
      const Player* player = GetPlayerFromID(side.buttons.at(position)->playerID);
      side.primary.at(position)->Init(player, MapTacticSkillHolder::GetTypeFromString(names.empty() ? "" : names[0]));
      side.secondary.at(position)->Init(player,
                                        MapTacticSkillHolder::GetTypeFromString(names.size() == 2 ? names[1] : ""));
    }
  }
  SetupSkills();
}

void MapTacticsSubMenu::SetupSkills() {
  for (const Side& side : {SideOf(true), SideOf(false)}) {
    float total = 0;
    for (int position = 0; position < kPositions; ++position) {
      for (const auto& badge : {side.primary.at(position), side.secondary.at(position)}) {
        badge->Init(GetPlayerFromID(side.buttons.at(position)->playerID));
        total += badge->skillAmount;
      }
    }
    side.total.SetText(UtilityFunctions::CashToString(total));
  }
}

void MapTacticsSubMenu::SetupMapControlToggles(int index) {
  // The chosen one first: a group doesn't let its last toggle go off.
  counterMapControlToggles.at(index)->Init(true, this);
  for (const auto& toggle : counterMapControlToggles)
    if (toggle->index != index) toggle->Init(false, this);
  activeMapControl = index;
}

void MapTacticsSubMenu::MapControlToggleCallback(int index) {
  activeMapControl = index;
  awaitsReload = false;
}

Task MapTacticsSubMenu::AutoSetTactics(bool isTerrorist) {
  if (!isFilled || std::ssize(playerData) != kPositions) co_return;
  PageManager::ShowLoadingOverlay();
  co_await Seconds(kAutoSetSeconds);

  const Side side = SideOf(isTerrorist);
  std::vector<AutoSetPlayerClass> candidates;
  for (int position = 0; position < kPositions; ++position)
    for (const Player& player : playerData)
      candidates.push_back({player.playerID(), position,
                            side.primary.at(position)->GetSkillAmountFromType(&player) +
                                side.secondary.at(position)->GetSkillAmountFromType(&player)});
  const auto placed = AutoSetPlayerClass::PlaceGreedily(std::move(candidates));
  // Two players with one id leave a position empty.
  if (std::ssize(placed) != kPositions) co_return PageManager::HideLoadingOverlay();
  awaitsReload = true;
  parent->AutoSetSubmenuData(submenuIndex, isTerrorist, placed);
}

void MapTacticsSubMenu::TranslateLabels() {
  terroristTacticsLabel->SetText(LocalizeHelper::Get("Game/Terrorist Tactics"));
  counterTerroristTacticsLabel->SetText(LocalizeHelper::Get("Game/Counter Terrorist Tactics"));
  primarySkillLabel->SetText(LocalizeHelper::Get("Game/Map Tactic/Primary Skill Description"));
  secondarySkillLabel->SetText(LocalizeHelper::Get("Game/Map Tactic/Secondary Skill Description"));
  goForMapControlLabel->SetText(LocalizeHelper::Get("Game/Go For Map Control"));
  terroristStrengthLabel->SetText(LocalizeHelper::Get("Game/Terrorist Strength"));
  counterTerroristStrengthLabel->SetText(LocalizeHelper::Get("Game/Counter-Terrorist Strength"));
  constexpr std::array kChoices = {"Game/Seldom", "Game/Balanced", "Game/Often"};
  for (const auto& toggle : counterMapControlToggles)
    toggle->GetObject().Find("Label")->Get<Label>()->SetText(LocalizeHelper::Get(kChoices.at(toggle->index)));
}

}  // namespace vexa
