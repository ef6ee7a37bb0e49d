#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Pointer.h"
#include "game/Engine.h"

namespace vexa {

/// A click area whose graphic shrinks under the finger. It has no label, and no pause between clicks.
class SimpleButton : public Component, public PressHandler {
  COMPONENT(SimpleButton)

 public:
  /// Stops the action, but not the press animation.
  bool IsInteractable = true;

  /// `graphic` may be none.
  void Init(Callback<> action, Ref<Object> graphic);
  /// Its template binds this to the click of its `Button`.
  void OnButtonClick();

  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override { Release(); }

 private:
  void Disable() override { Release(); }

  void Release();
  void ScaleTo(Vec3 scale);

  Callback<> callback;
  Optional<Object> targetGraphic;
  /// The graphic's scale at rest.
  Vec3 normalizedScale{1};
  bool held = false;
  TweenId scaling = 0;
};

}  // namespace vexa
