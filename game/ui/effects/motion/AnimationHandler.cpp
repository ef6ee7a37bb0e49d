/*
 * Reads the tag at each click; other tags do nothing, and only a "FoldoutButton" needs a Toggle on
 * its object.
 */
#include "game/ui/effects/motion/AnimationHandler.h"

#include "engine/ui/Toggle.h"

namespace vexa {

DESCRIBE_COMPONENT(AnimationHandler, Component, animator)

void AnimationHandler::OnPointerClick(const PointerEvent&) {
  const std::string& tag = GetObject().Tag();
  if (tag == "ScaleButton") animator->SetTrigger("PressedScale");
  if (tag == "FoldoutButton") animator->SetTrigger(Get<Toggle>()->IsOn() ? "FoldoutOpen" : "FoldoutClose");
}

}  // namespace vexa
