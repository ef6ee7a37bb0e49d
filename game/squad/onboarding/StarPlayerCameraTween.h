#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/CanvasGroup.h"
#include "game/Engine.h"

namespace vexa {

/// In seconds. As it is made, it is the standard one.
struct StartPlayerCameraTweenPreset {
  float TweenTime = 3;
  /// Of the other panels.
  float FadeTime = 1.2f;
  float FadeExtensionTime = 0.4f;

  /// Of the chosen one.
  float ExtendedFadeTime() const { return FadeTime + FadeExtensionTime; }
};
DESCRIBE(StartPlayerCameraTweenPreset, TweenTime, FadeTime, FadeExtensionTime)

/// Stands on the camera's rig. After the pick it moves towards the chosen player, who is glad, while the panels fade.
class StarPlayerCameraTween : public Component {
  COMPONENT(StarPlayerCameraTween)

 public:
  /// The candidate's position, from 0.
  void MakeSelection(int selection);
  void StartTweening(Callback<> onTweenFinished, Callback<> onFadeFinished, Callback<> onExtendedFadeFinished);
  void StartTweening(const StartPlayerCameraTweenPreset& preset, Callback<> onTweenFinished, Callback<> onFadeFinished,
                     Callback<> onExtendedFadeFinished);
  void SetStandardPreset() { Presets = {}; }
  void ResetUIAlpha();
  void ResetPostion();

  /// In the candidates' order.
  std::vector<Ref<Object>> characterModels;
  /// For tuning: T plays the move, and R takes it back.
  bool ActivateTestMode = false;

 private:
  void Enable() override;
  void Update() override;

  void Fade(bool chosen, float seconds, Callback<> onFinished);

  /// The candidates' panels in their order, then whatever else fades with those that weren't chosen.
  std::vector<Needed<CanvasGroup>> canvasGroups;
  StartPlayerCameraTweenPreset Presets;
  bool InitWithStandardPresets = true;

  /// Within its parent, which moves with the window's shape.
  Vec3 StartPos{0};
  Vec3 DeltaPos{0};
  size_t SelectionIndex = 0;
  bool isTweening = false;
};

}  // namespace vexa
