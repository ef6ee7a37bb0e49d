#pragma once

#include <deque>
#include <optional>

#include "engine/core/Component.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/ScrollMotion.h"

namespace engine {

class ScrollBar;

/// Moves `content` within its parent, the viewport, by finger, wheel and scroll bars. While it is disabled, only code
/// moves it. Content that is smaller than the viewport rests where its pivot says.
class ScrollView : public Component, public DragHandler, public WheelHandler {
  COMPONENT(ScrollView)

 public:
  /// What happens at the content's ends.
  MEMBER_ENUM(Movement, Elastic, Clamped);

  /// With the normalised position, whoever moved the content.
  Event<Vec2> onValueChanged;

  Ref<Object> Content() const { return content_; }
  Ref<Object> Viewport() const { return content_->Parent(); }
  void SetContent(Ref<Object> content) { content_ = std::move(content); }

  void SetHorizontal(bool scrolls) { horizontal_ = scrolls; }
  bool IsVertical() const { return vertical_; }
  void SetVertical(bool scrolls) { vertical_ = scrolls; }
  void SetMovement(Movement movement) { movement_ = movement; }
  /// Units for a notch of the wheel.
  float ScrollSensitivity() const { return scrollSensitivity_; }
  void SetScrollSensitivity(float units) { scrollSensitivity_ = units; }

  /// x is 0 at the left end, y is 1 at the top; both leave 0 to 1 while the content is pulled beyond an end.
  Vec2 NormalizedPosition() const;
  /// Setting a position first brings the content's layout up to date, and ends a glide.
  void SetNormalizedPosition(Vec2 position);
  float HorizontalPosition() const { return NormalizedPosition().x; }
  void SetHorizontalPosition(float position) { MoveToShare(0, position); }
  float VerticalPosition() const { return NormalizedPosition().y; }
  void SetVerticalPosition(float position) { MoveToShare(1, position); }

  /// Of the content, in units a second.
  Vec2 Velocity() const { return velocity_; }
  void SetVelocity(Vec2 velocity) { velocity_ = velocity; }
  bool IsDragged() const { return drag_.has_value(); }
  void StopMovement() { velocity_ = {}; }

  bool InterceptsPress(const PointerEvent& event) override;
  bool WantsDrag(const PointerEvent& event) const override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;
  void OnWheel(const PointerEvent& event) override;

 protected:
  // A subclass that overrides these calls them too.
  void Enable() override;
  void Disable() override;

  /// Runs whenever the content may have moved, and at least once a frame.
  virtual void ShowPosition();
  /// Puts the content's anchored position along one axis there, as a jump by code does.
  void MoveContent(int axis, float position);

 private:
  struct Sample {
    double time;
    Vec2 position;
  };
  struct Drag {
    /// Where the content would be with the finger at the viewport's origin, were there no ends.
    Vec2 origin;
    Vec2 fingerPosition;
    /// Of the finger, over the last moments.
    std::deque<Sample> trail;
  };

  void Step();
  bool Scrolls(int axis) const { return axis == 0 ? horizontal_ : vertical_; }
  ScrollMotion MotionAlong(int axis) const;
  void MoveToShare(int axis, float share);
  void SetPosition(int axis, float position);
  void FollowFinger();
  void MeasureVelocity();
  void ListenTo(const Ref<ScrollBar>& bar, int axis);
  void ShowOn(ScrollBar& bar, int axis);

  Needed<Object> content_;
  Optional<ScrollBar> horizontalBar_, verticalBar_;
  bool horizontal_ = false;
  bool vertical_ = true;
  Movement movement_ = Movement::Elastic;
  /// About how long it takes to spring back, in seconds.
  float elasticity_ = 0.12f;
  bool inertia_ = true;
  /// The share of its speed that a glide keeps over a second.
  float speedKept_ = 0.135f;
  /// A glide ends when it is this slow, in units a second.
  float stopSpeed_ = 20;
  float scrollSensitivity_ = 60;
  /// Whether a bar is turned off while there is nothing to scroll.
  bool hideIdleBars_ = true;

  Vec2 velocity_;
  std::optional<Drag> drag_;
  /// The real time up to which the motion has been worked out.
  double movedUntil_ = 0;
  Vec2 reported_{0, 1};
  bool writingToBar_ = false;
  ListenerId step_ = 0;
};

}  // namespace engine
