#pragma once

// The game speaks the engine's words without their namespace. Every game header includes this one.

#include "engine/core/Reflection.h"

namespace vexa {

using namespace engine;

}  // namespace vexa
