#pragma once

#include "engine/motion/Ease.h"
#include "game/ui/toolkit/buttons/MainTab.h"

namespace vexa {

/// Grows a tab's icon and brightens its glow while the tab is on.
class TabToggleIcon : public Component {
  COMPONENT(TabToggleIcon)

 public:
  /// Moves icon and glow to where the tab's state wants them.
  void Toggle();
  /// Turns the tab on.
  void Activate() { MainTab->toggleRef->SetOn(true); }

 private:
  void Start() override;

  Vec2 WantedSize() const { return MainTab->toggleRef->IsOn() ? maxIconSize : minIconSize; }
  float WantedGlow() const { return (MainTab->toggleRef->IsOn() ? maxGlowIntensity : minGlowIntensity) / 255.f; }

  Vec2 maxIconSize{0}, minIconSize{0};
  /// The glow's alpha, from 0 to 255.
  int maxGlowIntensity = 255, minGlowIntensity = 0;
  float animationTime = 1;
  Ease animationEase = Ease::Linear;
  Needed<Image> Icon, IconGlow;
  Needed<vexa::MainTab> MainTab;
};

}  // namespace vexa
