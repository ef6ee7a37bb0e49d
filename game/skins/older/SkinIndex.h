#pragma once

#include "engine/ui/Pointer.h"
#include "game/Engine.h"

namespace vexa {

/// The part of a slot of the viewer demo that takes the tap.
class SkinIndex : public Component, public ClickHandler {
  COMPONENT(SkinIndex)

 public:
  /// The place of the slot's skin in the list that is shown.
  int id = 0;

 private:
  void OnPointerClick(const PointerEvent&) override;
};

}  // namespace vexa
