#include "game/youth/machine/YouthHolds.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/youth/machine/SlotMachineController.h"

namespace vexa {

DESCRIBE_COMPONENT(YouthHolds, Component, holdButtons, slotMachineController)

namespace {

std::string KeyOf(int column) { return Format("Youth Hold {0}", column); }

bool WasHeld(int column) { return PlayerPrefHelper::GetInt(PlayerPrefHelper::OwnTeamId(), KeyOf(column)) == 1; }

void SaveHeld(int column, bool held) { PlayerPrefHelper::SetInt(PlayerPrefHelper::OwnTeamId(), KeyOf(column), held); }

}  // namespace

void YouthHolds::SetupHoldButtons(bool canBeClicked) {
  for (int column = 0; column < std::ssize(holdButtons); ++column) {
    const bool isInUse = column < slotMachineController->ColumnsInUse();
    holdButtons[column]->SetActive(isInUse);
    SetHeld(column, canBeClicked && isInUse && WasHeld(column));
  }
  ShowButtons(canBeClicked);
}

void YouthHolds::Toggle(int column) {
  SetHeld(column, !IsHeld(column));
  SaveHeld(column, IsHeld(column));
  ShowButtons(true);
}

void YouthHolds::ClearHoldPlayerPrefs() {
  for (int column = 0; column < std::ssize(holdButtons); ++column) SaveHeld(column, false);
  SetupHoldButtons(false);
}

bool YouthHolds::AreAllHeld() const { return std::ssize(holdIndexArray) == slotMachineController->ColumnsInUse(); }

bool YouthHolds::IsHeld(int column) const { return std::ranges::count(holdIndexArray, column) > 0; }

void YouthHolds::SetHeld(int column, bool held) {
  if (!held)
    std::erase(holdIndexArray, column);
  else if (!IsHeld(column))
    holdIndexArray.push_back(column);
}

void YouthHolds::ShowButtons(bool canBeClicked) {
  using enum MainButtonColorPreset;
  for (int column = 0; column < std::ssize(holdButtons); ++column) {
    if (canBeClicked)
      holdButtons[column]->Setup("Game/Hold", IsHeld(column) ? ORANGE_IMPORTANT : BLUE_ALTERNATIVE,
                                 {this, [this, column] { onClicked(column); }});
    else
      holdButtons[column]->Setup("Game/Hold", GREY_UNDECIDED, {});
  }
  slotMachineController->ShowHolds(holdIndexArray);
}

}  // namespace vexa
