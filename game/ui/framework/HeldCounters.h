#pragma once

#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"

namespace vexa {

/// Before a claim: the top bar keeps its figures until the reward has flown to it, or `claimer` is gone.
inline void HoldCounters(const Entity* claimer) {
  PageManager::Instance()->topBar->SetPendingCurrencyReward(true, claimer);
}

/// When the reward has arrived, or none will come.
inline void FreeCounters() { PageManager::Instance()->topBar->SetPendingCurrencyReward(false); }

}  // namespace vexa
