#pragma once

#include <vector>

#include "game/gameroom/older/GamerRoom.h"

namespace vexa {

/// Steps through the upgrades of all rooms below it as one run, and shows the room that the step lies in.
class GamerRoomController : public Component {
  COMPONENT(GamerRoomController)

 public:
  /// Past the last room's last step it begins anew.
  void SetUpgradeLevel(int level);
  void IncrementUpgradeLevel() { SetUpgradeLevel(_upgradeLevel + 1); }
  void SetLogoTextureForAllRooms(const Ref<Texture>& logo);
  void SetComputerScreenTextureForAllRooms(const Ref<Texture>& computerScreenTexture);

  // For the current room, if there is one.
  void SetLogoTexture(const Ref<Texture>& logo);
  void SetComputerScreenTexture(const Ref<Texture>& computerScreenTexture);
  void PlaceCharacters(const std::vector<Ref<Object>>& characters);
  void PlaceVornixes(const std::vector<Ref<Object>>& vornixes);

 private:
  void Wake() override;
  void Start() override { SetUpgradeLevel(_upgradeLevel); }

  std::vector<Ref<GamerRoom>> _gamerRooms;
  Ref<GamerRoom> currentRoom;
  int _upgradeLevel = 32;
};

}  // namespace vexa
