#pragma once

#include "engine/ui/Pointer.h"
#include "game/Engine.h"

namespace vexa {

/// Hands the drags of its object to whoever owns it.
class OnDragEventComponent : public Component, public DragHandler {
  COMPONENT(OnDragEventComponent)

 public:
  Callback<void(const PointerEvent&)> OnOnDrag, OnOnBeginDrag;

 private:
  void OnBeginDrag(const PointerEvent& event) override { OnOnBeginDrag(event); }
  void OnDrag(const PointerEvent& event) override { OnOnDrag(event); }
};

}  // namespace vexa
