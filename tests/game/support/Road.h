#pragma once

#include <algorithm>
#include <map>

#include "game/tutorial/TutorialManager.h"
#include "tests/game/support/Taps.h"

/// A new player's way through the real tutorial.
namespace vexa::road {

constexpr int kNotBegun = -1, kEnd = 27;
constexpr const char* kReload = "errorMessageManager/generalButton";

/// What a player taps in each step: the first of these that a finger can reach.
inline const std::map<int, std::vector<const char*>> kButtons = {
    {2, {"skipVideo", "screenButton"}},
    {4, {"useLogoBtn", "modalHolder/closeBtn"}},
    {5, {"starPlayerInfoPanels 1/mainButton"}},
    {7, {"continueBtn"}},
    {8, {"OnPageHelp_Modal/closeBtn", "OnPageHelp_Modal/nextBtn"}},
    {9, {"ladderBtn"}},
    {10, {"playLadderMatchBtn"}},
    {11, {"beginMatchBtn"}},
    {13, {"StaffModal/continueBtn"}},
    {14, {"skipHighlightBtn"}},
    {15, {"MVSkipToEndBtn"}},
    {16, {"ClaimButton"}},
    {17, {"tapButton"}},
    {18, {"topBar/homeBtn"}},
    {19, {"claimRewardButton"}},
    {20, {"StaffModal/continueBtn"}},
    {21, {"youthRollBtn"}},
    {22, {"spinBtn"}},
    {23, {"holdButtons 0"}},
    {24, {"spinBtn"}},
    {25, {"acceptSpinBtn"}},
    {26, {"topBar/homeBtn"}},
    {kEnd, {"StaffModal/continueBtn"}},
};

inline int Step() {
  if (!TutorialManager::IsInstantiated()) return kNotBegun;
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  if (tutorial->TurnOffTutorial) return kEnd;
  return tutorial->CurrentStep ? tutorial->CurrentStep->Index : kNotBegun;
}

/// Half a second of a player who does as he is told. One who `watches` leaves the skip buttons alone.
inline void Follow(Driver& driver, bool watches = false) {
  const auto buttons = kButtons.find(Step());
  if (!TryToTap(driver, kReload) && buttons != kButtons.end() && !watches)
    for (const char* button : buttons->second)
      if (TryToTap(driver, button)) break;
  driver.Wait(0.5);
}

}  // namespace vexa::road
