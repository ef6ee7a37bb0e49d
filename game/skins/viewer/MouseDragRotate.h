#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Pointer.h"
#include "game/Engine.h"

namespace vexa {

/// Turns `target` slowly by itself, and with a finger that drags on its own object.
class MouseDragRotate : public Component, public DragHandler {
  COMPONENT(MouseDragRotate)

 public:
  Optional<Object> target;
  /// At the default, a drag across the object turns the target half round.
  float rotationSpeed = kDefaultSpeed;
  bool rotateAutomatically = true;

 private:
  static constexpr float kDefaultSpeed = 0.2f;

  void Update() override;
  void Disable() override { rotatingManually = false; }
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  void Turn(float degrees);

  bool rotatingManually = false;
  TweenId rotateAutoDelay = 0;
  float fingerX = 0;
};

}  // namespace vexa
