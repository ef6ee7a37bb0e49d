#pragma once

#include "engine/core/Component.h"
#include "game/character/CharacterLocationType.h"

namespace engine {
class Animator;
}

namespace vexa {

/// Stands on a character's root. Whenever he is shown, it picks one of the ways to stand about.
class CharacterAnimationController : public Component {
  COMPONENT(CharacterAnimationController)

 public:
  void SetLocationType(CharacterLocationType locationType);

 private:
  void Enable() override;

  Needed<Animator> _animator;
};

}  // namespace vexa
