#pragma once

#include "engine/core/Object.h"
#include "game/Engine.h"

namespace vexa {

/// The object for a manager that is made at first use: the page manager's, or a new one where there is no scene.
Ref<Object> ManagerHost();

}  // namespace vexa
