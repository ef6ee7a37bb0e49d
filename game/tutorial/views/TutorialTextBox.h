#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/tutorial/views/Direction.h"
#include "game/tutorial/views/TutorialTarget.h"

namespace engine {
class Animator;
class Label;
}  // namespace engine

namespace vexa {

/// What the tutorial's two boxes share: a text, an arrow, and a place beside what the arrow points at.
class TutorialTextBox : public Component {
  COMPONENT(TutorialTextBox)

 public:
  /// From now on the box keeps beside this object, within the screen. Its own position is added to that place.
  void PointAt(std::string targetPath) { target = TutorialTarget(std::move(targetPath)); }
  void OnFinishedShowing();
  void OnFinishedHidding();

  std::string TextContent;
  Direction ArrowDirection = Direction::None;
  bool IsHidden = true;
  Event<> OnShow, OnHide;

 protected:
  void SetContent(std::string text, Direction arrowDirection);
  bool IsTargetMissing();
  bool IsTargetDisabled() const { return target.IsDisabled(); }

  Needed<Animator> animator;
  Needed<Label> label;
  /// The visible box, which is moved to its place.
  Needed<Object> body;

 private:
  void LateUpdate() override;

  Needed<Object> arrows, leftArrow, rightArrow, topArrow, bottomArrow;
  /// The room between the box and its target, in which the arrow stands.
  float gap = 0;
  /// What it keeps free to the screen's edges.
  Vec2 margin{16};

  TutorialTarget target;
};

}  // namespace vexa
