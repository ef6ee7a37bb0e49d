/*
 * Lets an admin load the player's own game room at a chosen level. When the page's data arrives,
 * Init decides whether the menu is offered, remembers the real level and wires the buttons. The
 * text field and the room buttons settle targetLevel, and LoadLevel puts the visuals manager in
 * test mode and rebuilds the room from it. Loading overwrites the stored level on the way, so
 * Disable writes the real one back.
 */
#include "game/gameroom/tools/GameRoomDebugMode.h"

#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/gameroom/GameRoom_Page.h"
#include "game/gameroom/room/GameRoomVisualsSubRoomManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(GameRoomDebugMode, Component, gameRoomVisualsManager, gameRoomPage, openDebugMenuButton,
                   debugButtonsContainer, testLevelUpBtn, switchRoom1Button, switchRoom2Button, switchRoom3Button,
                   loadLevelButton, TargetLevelInput, SetTargetOrgLevel)

namespace {

/// The level that a room's button loads: the one asked for if it lies in that room's range, else the range's first.
int LevelInRoom(int room, int level) {
  constexpr std::pair<int, int> kRanges[] = {{0, 16}, {17, 32}, {34, 999}};
  const auto [first, last] = kRanges[room];
  // If 20 is asked for, the second room keeps it, while the first gives 0 and the third 34.
  return level >= first && level <= last ? level : first;
}

void StoreSeenLevel(int level) {
  PlayerPrefsManager::SetLastCheckedLevel(PlayerPrefsManager::CheckType::GameroomLevel, level);
}

}  // namespace

void GameRoomDebugMode::Wake() {
  if (gameRoomPage) gameRoomPage->onDataReceived.Add(this, &GameRoomDebugMode::Init);
}

void GameRoomDebugMode::Disable() {
  // Before Init has read the real level there is nothing to restore, and writing would replace the
  // stored level with an unread value.
  if (initialized) StoreSeenLevel(levelToRestoreTo);
}

void GameRoomDebugMode::Init(const Json& data) {
  const std::int64_t ownID = DataManager::Instance().GetUser().id;
  teamID = PageManager::Instance()->GetPageOptions().GetLong("teamID");
  // A page opened with a team ID of 0 counts as the player's own.
  if (teamID == 0) teamID = ownID;
  const bool isOffered = Config::ADMIN() && teamID == ownID;
  openDebugMenuButton->GetObject().SetActive(isOffered);
  if (!isOffered) return;

  ReadInto(levelToRestoreTo, Member(data, "staff"), "level");
  StoreSeenLevel(levelToRestoreTo);
  initialized = true;
  WireButtons();
  targetLevel = levelToRestoreTo;
  TargetLevelInput->SetText(std::to_string(targetLevel));
  SetRoomButtonLabels();
}

void GameRoomDebugMode::SetTargetOrgLevel(const std::string& text) {
  const std::optional<std::int64_t> level = ParseInteger(text);
  // A number can parse and still not fit an int, such as 3000000000. The target then stays as it
  // was.
  if (!level || !std::in_range<int>(*level)) return Log::Error("wrong format for target org level");
  targetLevel = static_cast<int>(*level);
}

void GameRoomDebugMode::WireButtons() {
  openDebugMenuButton->SetupWithoutTextChanges(
      {this, [this] { debugButtonsContainer->SetActive(!debugButtonsContainer->IsActive()); }});
  testLevelUpBtn->SetupWithoutTextChanges({this, [this] {
                                             gameRoomVisualsManager->TestLevelUp();
                                             debugButtonsContainer->SetActive(false);
                                           }});
  loadLevelButton->SetupWithoutTextChanges({this, &GameRoomDebugMode::LoadLevel});
  // Each closure copies its own room number, because the loop variable is gone by the time a
  // button is pressed.
  for (int room = 0; const Ref<MainButton>& button : {switchRoom1Button, switchRoom2Button, switchRoom3Button})
    button->SetupWithoutTextChanges({this, [this, index = room++] { SwitchRoom(index); }});
}

void GameRoomDebugMode::SetRoomButtonLabels() {
  for (int room = 0; const Ref<MainButton>& button : {switchRoom1Button, switchRoom2Button, switchRoom3Button}) {
    button->UpdateLabel(Format("Switch Room {0} [Target Level: {1}]", room + 1, LevelInRoom(room, targetLevel)));
    ++room;
  }
}

void GameRoomDebugMode::SwitchRoom(int room) {
  targetLevel = LevelInRoom(room, targetLevel);
  TargetLevelInput->SetText(std::to_string(targetLevel));
  LoadLevel();
}

void GameRoomDebugMode::LoadLevel() {
  GameRoomVisualsManager& visuals = *gameRoomVisualsManager;
  visuals.IsInTestMode = true;
  // With both at 20, the next TestLevelUp reveals exactly 21.
  visuals.currentTestLevel = visuals.lastCheckedLevel = targetLevel;
  // SwitchToRoom doesn't remove the open room, so this must happen first. A room has to be open
  // already, as the result is used unchecked.
  visuals.OpenRoom()->GetObject().Destroy();
  // Stored before the rooms open, so that they find no new level, furnish themselves completely
  // and start no reveal.
  StoreSeenLevel(targetLevel);
  visuals.SwitchToRoom(false, targetLevel);
  SetRoomButtonLabels();

  gameRoomPage->SetupPlayerModelButtons();
  // Replaces the room that SwitchToRoom has just opened. In test mode the test level decides both
  // the room and its furniture, not the staff level passed here.
  visuals.SetupStart(gameRoomPage, gameRoomPage->gameRoomDataAccessObject->staffLevel(),
                     teamID != DataManager::Instance().GetUser().id);
  gameRoomPage->SetupPlayerHolders();
  debugButtonsContainer->SetActive(false);
}

}  // namespace vexa
