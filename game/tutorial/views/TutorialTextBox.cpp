/*
 * Keeps a text box beside the object that its arrow points at. SetContent sets the text and the
 * arrow; LateUpdate looks the target up in the parent's coordinates and moves the body, which
 * stays put while there is no arrow or no target. IsHidden changes before OnShow or OnHide is
 * raised, so listeners see the new state.
 */
#include "game/tutorial/views/TutorialTextBox.h"

#include "engine/motion/Animator.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialTextBox, Component, animator, body, label, arrows, leftArrow, rightArrow, topArrow,
                   bottomArrow, gap, margin, OnFinishedShowing, OnFinishedHidding)

namespace {

Vec2 Towards(Direction direction) {
  switch (direction) {
    case Direction::Left: return {-1, 0};
    case Direction::Right: return {1, 0};
    case Direction::Up: return {0, 1};
    case Direction::Down: return {0, -1};
    default: return {0, 0};
  }
}

}  // namespace

void TutorialTextBox::SetContent(std::string text, Direction arrowDirection) {
  TextContent = std::move(text);
  ArrowDirection = arrowDirection;
  label->SetText(TextContent);
  leftArrow->SetActive(arrowDirection == Direction::Left);
  rightArrow->SetActive(arrowDirection == Direction::Right);
  topArrow->SetActive(arrowDirection == Direction::Up);
  bottomArrow->SetActive(arrowDirection == Direction::Down);
}

bool TutorialTextBox::IsTargetMissing() { return target.IsNamed() && !target.RectIn(*GetObject().Parent()); }

void TutorialTextBox::LateUpdate() {
  if (ArrowDirection == Direction::None) return;
  const Object& screen = *GetObject().Parent();
  const std::optional<Rect> rect = target.RectIn(screen);
  if (!rect) return;

  const Vec2 towards = Towards(ArrowDirection);
  // The box stands on the side away from the arrow's direction. With a Right arrow, a target 100
  // wide at x = 300, a box 200 wide and a gap of 20, its centre is at 300 - (150 + 20) = 130.
  const Vec2 beside = rect->Center() - towards * ((rect->Size() + body->Size()) / 2.f + gap);
  // How far the centre may go from the middle: on a screen 800 wide, a box of 200 with a margin of
  // 16 gets 284. A box too large for the screen gets 0, where a negative reach would turn the
  // clamp's limits round.
  const Vec2 reach = glm::max((screen.Size() - body->Size()) / 2.f - margin, Vec2(0));
  const Vec2 place = glm::clamp(beside, -reach, reach);
  body->SetAnchoredPosition(place);
  // Where the screen's edge has pushed the box aside, the arrow stays with the target.
  const Vec2 alongTheSide = 1.f - glm::abs(towards);
  // Left and Right keep only y, Up and Down only x, so the arrow slides along its side of the box.
  arrows->SetAnchoredPosition((beside - place - GetObject().AnchoredPosition()) * alongTheSide);
}

void TutorialTextBox::OnFinishedShowing() {
  IsHidden = false;
  OnShow.Raise();
}

void TutorialTextBox::OnFinishedHidding() {
  IsHidden = true;
  OnHide.Raise();
}

}  // namespace vexa
