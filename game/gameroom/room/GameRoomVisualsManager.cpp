/*
 * Picks a room template by level, instantiates it and passes calls from the page and the debug
 * tools on to the room that is open. SetupStart must come first, because it stores the page that
 * Open reads its data from. Two levels travel together: lastCheckedLevel, which the player has
 * seen, and currentLevel or its test counterpart, which the room should reach.
 */
#include "game/gameroom/room/GameRoomVisualsManager.h"

#include "engine/ui/Stage3D.h"
#include "game/app/Config.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/gameroom/GameRoom_Page.h"
#include "game/gameroom/room/GameRoomVisualsSubRoomManager.h"

namespace vexa {

DESCRIBE_COMPONENT(GameRoomVisualsManager, Component, roomTemplates, IsInTestMode, currentTestLevel, TestLevelUp)

namespace {

/// As long as the page's changing-room message.
constexpr float kRoomChangeSeconds = 2.5f;

/// Never above the present level, which would open a room that the club hasn't earned.
int LastSeenLevel(int level) {
  constexpr auto kCheck = PlayerPrefsManager::CheckType::GameroomLevel;
  return PlayerPrefsManager::HasNewLevel(kCheck, level) ? PlayerPrefsManager::GetLastCheckedLevel(kCheck) : level;
}

}  // namespace

void GameRoomVisualsManager::SetupStart(Ref<GameRoom_Page> parentScript, int currentLevel, bool otherTeam) {
  this->parentScript = std::move(parentScript);
  this->currentLevel = currentLevel;
  this->otherTeam = otherTeam;
  // Another team's room starts at its present level, so there is no step to reveal; the stored
  // level counts for the player's own team alone.
  lastCheckedLevel = IsInTestMode ? currentTestLevel : otherTeam ? currentLevel : LastSeenLevel(currentLevel);

  // Under the load screen, drawing would only hold up photos and shirts. The room turns it on when it has loaded.
  Get<Stage3D>()->SetEnabled(false);
  if (openRoom) openRoom->GetObject().Destroy();
  // With level 15 seen and 20 reached, room 0 opens but is given level 20, and it leads on to the
  // next room by itself.
  Open(RoomForLevel(lastCheckedLevel), IsInTestMode ? currentTestLevel : currentLevel, 0);
}

void GameRoomVisualsManager::SwitchToRoom(bool, int highestLevelSeenEventsFor) {
  const int roomIndex = RoomForLevel(highestLevelSeenEventsFor);
  parentScript->ShowChangingRoomScreen(roomIndex);
  Open(roomIndex, Config::ADMIN() && IsInTestMode ? currentTestLevel : currentLevel, kRoomChangeSeconds);
}

void GameRoomVisualsManager::PostTrainingLevelUp(int currentLevel) {
  // From here CheckForLevelUpAfterTraining answers false for this level. The room decides by the
  // stored level whether to reveal, not by the second argument.
  this->currentLevel = lastCheckedLevel = currentLevel;
  openRoom->PostTrainingLevelUp(currentLevel, lastCheckedLevel);
}

void GameRoomVisualsManager::TestLevelUp() {
  if (!openRoom) return;
  // A negative test level means that none is set: at level 5, the first call reveals 6.
  if (currentTestLevel < 0) currentTestLevel = currentLevel;
  IsInTestMode = true;
  // The room needs the old lastCheckedLevel to know where its reveal starts, so this is moved on
  // only afterwards.
  openRoom->TestLevelUp(++currentTestLevel, lastCheckedLevel);
  lastCheckedLevel = currentTestLevel;
}

void GameRoomVisualsManager::PlayTrainingEffects(TrainingEffectElement::EffectToPlay effect) {
  if (openRoom) openRoom->PlayTrainingEffects(effect);
}

Ref<GameRoomVisualsSubRoomManager> GameRoomVisualsManager::OpenRoom() const { return openRoom; }

Ref<GameRoom_Page> GameRoomVisualsManager::Page() const { return parentScript; }

void GameRoomVisualsManager::Open(int roomIndex, int level, float startDelay) {
  Object& self = GetObject();
  openRoomIndex = roomIndex;
  openRoom =
      roomTemplates.at(roomIndex)->Instantiate<GameRoomVisualsSubRoomManager>(&self, self.Position(), self.Rotation());

  const GameRoomDAO& reply = *parentScript->gameRoomDataAccessObject;
  // Comes before Init, because it clears the shared logo material that a task started by Init
  // fills.
  openRoom->SetupTheLogoFrame({}, reply.team.GetAsTeam());
  openRoom->Init(this, level, lastCheckedLevel, startDelay, reply.GetMainTeamAppearanceSettings(), IsInTestMode,
                 otherTeam);
  parentScript->SetupPlayerModelButtons();
}

}  // namespace vexa
