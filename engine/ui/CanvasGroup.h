#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Drawn.h"

namespace engine {

/// Fades and locks the graphics on and below its object. Nested groups multiply; 3D is not faded.
class CanvasGroup : public Component, public Drawn {
  COMPONENT(CanvasGroup)

 public:
  /// What the enabled groups on and above an object say together.
  static float AlphaOf(const Object& object);
  /// Whether a group on or above an object is covered.
  static bool IsBehindCover(const Object& object);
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

  /// Something opaque on a later canvas that lies over all that shows of this. While it is there, shown and not faded,
  /// nothing below is drawn; everybody but the player finds it as before.
  void SetCover(Ref<Object> cover) { cover_ = std::move(cover); }
  const Ref<Object>& Cover() const { return cover_; }
  bool IsCovered() const;

  void FieldsChanged() override { SetAlpha(alpha_); }
  void SumUp(FrameSum& sum) override;

 private:
  Ref<Object> cover_;
  float alpha_ = 1;
  bool interactable_ = true;
  bool blocksInput_ = true;
};

}  // namespace engine
