#pragma once

#include <vector>

#include "engine/draw/MeshRenderer.h"
#include "game/Engine.h"

namespace vexa {

/// Makes an upgrade that has just been revealed stand out: solid things glow, flat ones get a rim, and both then fade
/// to their usual look.
class RoomUpgradeHighlighter : public Component {
  COMPONENT(RoomUpgradeHighlighter)

 public:
  void ActivateHighlighting();

 private:
  void Update() override;
  void ShowFade(float progress);

  std::vector<Optional<MeshRenderer>> TwoDimensionMeshes, ThreeDimensionMeshes;
  /// For the first of the flat meshes.
  std::vector<float> CustomOutlineSize;
  /// The seconds before the fade begins.
  float Duration = 2;
  /// In thousandths of the fade a second.
  float FadeSpeed = 1;

  /// The real time at which the fade begins; 0 while none is to come.
  double timeToFade = 0;
  float fadeProgress = 0;
};

}  // namespace vexa
