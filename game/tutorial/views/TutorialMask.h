#pragma once

#include "engine/ui/Graphic.h"
#include "game/tutorial/views/TutorialTarget.h"

namespace vexa {

/// Dims the screen and takes every tap, but for an opening that follows one button. What the button is about can stay
/// lit beside it.
class TutorialMask : public Graphic {
  COMPONENT(TutorialMask)

 public:
  /// The empty text closes the opening. Undimmed, the button is free already, and not yet pointed out.
  void Free(std::string targetPath, std::string spotlightPath = {}, bool dims = true);
  bool Covers(Vec2 localPoint) override;

 private:
  void LateUpdate() override { Follow(); }
  void BuildMesh(GraphicMesh& mesh) override;
  void Follow();

  /// Stands around the opening.
  Needed<Object> frame;

  TutorialTarget target, spotlight;
  std::optional<Rect> opening, lit;
  bool isDimmed = true;
  /// How much of its colour it shows. It clears with the opening, so that the player sees what their tap did.
  float dimming = 0;
};

}  // namespace vexa
