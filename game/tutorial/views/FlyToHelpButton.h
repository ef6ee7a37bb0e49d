#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Object.h"
#include "game/Engine.h"

namespace vexa {

/// How help and the staff's pop-ups leave: a shape shrinks into the top bar's help button, to show where help lives.
void FlyToHelpButton(const Ref<Object>& shape, Callback<> onArrived);

}  // namespace vexa
