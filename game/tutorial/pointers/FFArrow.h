/*
 * Adds to the base's showing and hiding a one-shot highlight, played by firing an animator
 * trigger.
 */
#pragma once

#include "engine/motion/Animator.h"
#include "game/tutorial/pointers/FreeFlowObject.h"

namespace vexa {

/// A bouncing arrow.
class FFArrow : public FreeFlowObject {
  COMPONENT(FFArrow)

 public:
  void HighlightArrow() { animator->SetTrigger("Highlight"); }

 private:
  Needed<Animator> animator;
};

}  // namespace vexa
