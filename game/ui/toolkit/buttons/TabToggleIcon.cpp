/*
 * Moves an icon's size and its glow between two values each, picked by the toggle's current state.
 * The start sets them at once, while later changes arrive through the tab's callback and are
 * tweened.
 */
#include "game/ui/toolkit/buttons/TabToggleIcon.h"

#include "engine/motion/Tween.h"

namespace vexa {

DESCRIBE_COMPONENT(TabToggleIcon, Component, maxIconSize, minIconSize, maxGlowIntensity, minGlowIntensity,
                   animationTime, animationEase, Icon, IconGlow, MainTab, Toggle, Activate)

void TabToggleIcon::Start() {
  MainTab->toggleListenerCallback = {this, &TabToggleIcon::Toggle};
  Icon->GetObject().SetSizeDelta(WantedSize());
  IconGlow->SetAlpha(WantedGlow());
}

void TabToggleIcon::Toggle() {
  Tween::Resize(Icon, WantedSize(), animationTime).With(animationEase);
  Tween::Value(IconGlow, IconGlow->GetColor().a, WantedGlow(), animationTime, [glow = IconGlow](float alpha) {
    // An ease that overshoots could carry the alpha below 0 or above 1.
    glow->SetAlpha(Clamp01(alpha));
  }).With(animationEase);
}

}  // namespace vexa
