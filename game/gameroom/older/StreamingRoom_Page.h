#pragma once

#include "game/ui/framework/GamePage.h"

namespace engine {
class Label;
}

namespace vexa {

class CharacterLocation;

/// The club's streaming corner: the squad's names in two columns, and the last of the main team before the camera.
class StreamingRoom_Page : public GamePage {
  COMPONENT(StreamingRoom_Page)

 private:
  void Enable() override { GetPlayers(); }

  void GetPlayers();
  void OnSuccess(const Json& reply);
  void ShowPlayers(const Json& players);
  void ShowCharacter(const Json& player);

  std::vector<Needed<Label>> mainPlayers, acadPlayers;
  Needed<Object> characterParent, spawnPoint;
  Needed<CharacterLocation> CLSetting;

  Ref<Object> activeCharacter;
};

}  // namespace vexa
