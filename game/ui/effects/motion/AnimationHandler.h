#pragma once

#include "engine/motion/Animator.h"
#include "engine/ui/Pointer.h"
#include "game/Engine.h"

namespace vexa {

/// Turns a click into an animator's trigger, by its object's tag: "PressedScale" for a "ScaleButton"; "FoldoutOpen" or
/// "FoldoutClose" for a "FoldoutButton", whose toggle must stand before it so that it has turned by then.
class AnimationHandler : public Component, public ClickHandler {
  COMPONENT(AnimationHandler)

 private:
  void OnPointerClick(const PointerEvent&) override;

  Needed<Animator> animator;
};

}  // namespace vexa
