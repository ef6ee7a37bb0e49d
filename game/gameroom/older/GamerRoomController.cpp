/*
 * Treats the upgrade steps of several rooms as one continuous run, and turns a single level into a
 * room and a step inside it. Waking gathers and validates the rooms, so it must come before any
 * level is set. Setting a level picks the current room, and the calls for a single room go to that
 * one.
 */
#include "game/gameroom/older/GamerRoomController.h"

#include "engine/core/Object.h"

namespace vexa {

DESCRIBE_COMPONENT(GamerRoomController, Component)

void GamerRoomController::Wake() {
  _gamerRooms = GetObject().GetAllBelow<GamerRoom>(Inactive::Include);
  for (const Ref<GamerRoom>& room : _gamerRooms) room->Validate();
}

void GamerRoomController::SetUpgradeLevel(int level) {
  int total = 0;
  for (const Ref<GamerRoom>& room : _gamerRooms) total += room->GetNumberOfUpgradeStepsAvailable();
  // The check avoids a remainder by zero when there are no steps at all.
  _upgradeLevel = total == 0 ? level : level % total;

  currentRoom = nullptr;
  int step = _upgradeLevel;
  // With rooms of 3 and 4 steps, level 12 wraps to 5. The first room ends at step 2, so 5 - 3 = 2
  // is left for the second, which shows its step 2.
  for (const Ref<GamerRoom>& room : _gamerRooms) {
    const int steps = room->GetNumberOfUpgradeStepsAvailable();
    const bool holdsStep = step >= 0 && step < steps;
    room->GetObject().SetActive(holdsStep);
    if (holdsStep) {
      currentRoom = room;
      room->SetUpgradeLevel(step);
    }
    // Runs after the match too: the step is then negative, so the rooms that follow fail the test
    // and are switched off.
    step -= steps;
  }
}

void GamerRoomController::SetLogoTextureForAllRooms(const Ref<Texture>& logo) {
  for (const Ref<GamerRoom>& room : _gamerRooms) room->SetLogoTexture(logo);
}

void GamerRoomController::SetComputerScreenTextureForAllRooms(const Ref<Texture>& computerScreenTexture) {
  for (const Ref<GamerRoom>& room : _gamerRooms) room->SetComputerScreenTexture(computerScreenTexture);
}

void GamerRoomController::SetLogoTexture(const Ref<Texture>& logo) {
  if (currentRoom) currentRoom->SetLogoTexture(logo);
}

void GamerRoomController::SetComputerScreenTexture(const Ref<Texture>& computerScreenTexture) {
  if (currentRoom) currentRoom->SetComputerScreenTexture(computerScreenTexture);
}

void GamerRoomController::PlaceCharacters(const std::vector<Ref<Object>>& characters) {
  if (currentRoom) currentRoom->PlaceCharacters(characters);
}

void GamerRoomController::PlaceVornixes(const std::vector<Ref<Object>>& vornixes) {
  if (currentRoom) currentRoom->PlaceVornixes(vornixes);
}

}  // namespace vexa
