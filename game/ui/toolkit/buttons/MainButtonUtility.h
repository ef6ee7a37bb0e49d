#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"
#include "game/Engine.h"

namespace vexa {

/// Lights a styled button up when the pointer comes onto it or clicks it, and greys it when the pointer leaves.
class MainButtonUtility : public Component, public HoverHandler, public ClickHandler {
  COMPONENT(MainButtonUtility)

 public:
  void OnPointerEnter(const PointerEvent&) override { Show(true); }
  void OnPointerClick(const PointerEvent&) override { Show(true); }
  void OnPointerExit(const PointerEvent&) override { Show(false); }

 private:
  void Show(bool lit);

  Optional<Image> outlineGlow, Glow, BGImage;
  Optional<Label> Title, Details;
  Color customColor;
  /// Whether the labels are black while it is lit, and white afterwards.
  bool isTextBlack = false;
};

}  // namespace vexa
