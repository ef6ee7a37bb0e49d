#pragma once

#include "engine/core/Component.h"

namespace engine {

/// Fades and locks the graphics on and below its object. Nested groups multiply; 3D is not faded.
class CanvasGroup : public Component {
  COMPONENT(CanvasGroup)

 public:
  /// What the enabled groups on and above an object say together.
  static float AlphaOf(const Object& object);
  static bool AllowsInteraction(const Object& object);
  static bool LetsInputThrough(const Object& object);

  /// Kept within 0 to 1. At 0 the graphics still take input.
  float Alpha() const { return alpha_; }
  void SetAlpha(float alpha) { alpha_ = Clamp01(alpha); }
  /// Whether the controls below answer.
  bool IsInteractable() const { return interactable_; }
  void SetInteractable(bool interactable) { interactable_ = interactable; }
  /// Without it, the pointer passes through all below.
  bool BlocksInput() const { return blocksInput_; }
  void SetBlocksInput(bool blocksInput) { blocksInput_ = blocksInput; }

  void FieldsChanged() override { SetAlpha(alpha_); }

 private:
  float alpha_ = 1;
  bool interactable_ = true;
  bool blocksInput_ = true;
};

}  // namespace engine
