#pragma once

#include <string>

#include "engine/core/Json.h"
#include "engine/ui/InputField.h"
#include "game/Engine.h"

namespace vexa {

class GameRoom_Page;
class GameRoomVisualsManager;
class MainButton;

/// An admin's panel in his own room: it loads the room of any level, and tries a level-up. What he has seen is put back
/// when he leaves.
class GameRoomDebugMode : public Component {
  COMPONENT(GameRoomDebugMode)

 public:
  /// With the "data" of each reply that the page gets.
  void Init(const Json& data);
  void SetTargetOrgLevel(const std::string& text);

 private:
  void Wake() override;
  void Disable() override;

  void WireButtons();
  void SetRoomButtonLabels();
  void SwitchRoom(int room);
  void LoadLevel();

  Optional<GameRoomVisualsManager> gameRoomVisualsManager;
  Optional<GameRoom_Page> gameRoomPage;
  Needed<Object> debugButtonsContainer;
  Needed<MainButton> openDebugMenuButton, testLevelUpBtn, loadLevelButton;
  Needed<MainButton> switchRoom1Button, switchRoom2Button, switchRoom3Button;
  Needed<InputField> TargetLevelInput;

  std::int64_t teamID = 0;
  int targetLevel = 0, levelToRestoreTo = 0;
  bool initialized = false;
};

}  // namespace vexa
