#pragma once

#include "game/Engine.h"

namespace engine {
class Animator;
}

namespace vexa {

/// Draws, whenever an idle begins, the number that decides which fidget follows it, if any.
class CharacterFidgetBehaviour {
 public:
  static void OnStateEnter(Animator& animator);
};

}  // namespace vexa
