#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollBar.h"

namespace engine {
namespace {

/// A release throws the content at the finger's mean speed over this many seconds.
constexpr double kThrowWindow = 0.1;
/// A press on content that glides faster only stops it. Slower, it seems to rest.
constexpr float kTappableSpeed = 60;

/// How far content follows a pull beyond its end: half as far at first, and never further than the view is long.
float Resisted(float pull, float view) { return view * pull / (std::abs(pull) + 2 * view); }

float PullFor(float overshoot, float view) { return 2 * view * overshoot / std::max(view - std::abs(overshoot), 1.f); }

}  // namespace

DESCRIBE_COMPONENT(ScrollView, Component, content_, horizontalBar_, verticalBar_, horizontal_, vertical_, movement_,
                   elasticity_, inertia_, speedKept_, stopSpeed_, scrollSensitivity_, hideIdleBars_, onValueChanged)

void ScrollView::Enable() {
  movedUntil_ = Clock::RealTime();
  step_ = App::Current().At(Phase::ScrollViews).Add(this, &ScrollView::Step);
  ListenTo(horizontalBar_, 0);
  ListenTo(verticalBar_, 1);
}

void ScrollView::Disable() {
  App::Current().At(Phase::ScrollViews).Remove(step_);
  if (horizontalBar_) horizontalBar_->onValueChanged.Remove(this);
  if (verticalBar_) verticalBar_->onValueChanged.Remove(this);
  drag_.reset();
  StopMovement();
}

void ScrollView::ListenTo(const Ref<ScrollBar>& bar, int axis) {
  if (!bar) return;
  bar->onValueChanged.Add(this, [this, axis](float value) {
    if (!writingToBar_) MoveToShare(axis, value);
  });
}

ScrollMotion ScrollView::MotionAlong(int axis) const {
  const Object& view = *Viewport();
  const float pivot = content_->Pivot()[axis];
  const float anchor = LerpUnclamped(content_->AnchorMin()[axis], content_->AnchorMax()[axis], pivot);
  const float length = content_->Size()[axis] * content_->LocalScale()[axis];
  const float hidden = length - view.Size()[axis];
  // At its highest position the content's lower or left edge lies on the viewport's.
  const float high = length * pivot - view.Size()[axis] * anchor - std::min(hidden, 0.f) * pivot;
  return {.low = high - std::max(hidden, 0.f),
          .high = high,
          .speedKept = inertia_ ? speedKept_ : 0,
          .stopSpeed = stopSpeed_,
          .springSeconds = movement_ == Movement::Elastic ? elasticity_ : 0};
}

Vec2 ScrollView::NormalizedPosition() const {
  Vec2 shares{0, 1};
  for (int axis : {0, 1})
    if (const ScrollMotion motion = MotionAlong(axis); motion.high > motion.low)
      shares[axis] = (motion.high - content_->AnchoredPosition()[axis]) / (motion.high - motion.low);
  return shares;
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
  SetHorizontalPosition(position.x);
  SetVerticalPosition(position.y);
}

void ScrollView::MoveToShare(int axis, float share) {
  if (!std::isfinite(share)) return;
  Layout::UpdateNow(*content_);
  const ScrollMotion motion = MotionAlong(axis);
  const bool springsBack = movement_ == Movement::Elastic && Scrolls(axis);
  MoveContent(axis, LerpUnclamped(motion.high, motion.low, springsBack ? share : Clamp01(share)));
}

void ScrollView::MoveContent(int axis, float position) {
  if (drag_) drag_->origin[axis] += position - content_->AnchoredPosition()[axis];
  velocity_[axis] = 0;
  SetPosition(axis, position);
  ShowPosition();
}

void ScrollView::SetPosition(int axis, float position) {
  Vec2 anchored = content_->AnchoredPosition();
  if (std::exchange(anchored[axis], position) != position) content_->SetAnchoredPosition(anchored);
}

bool ScrollView::InterceptsPress(const PointerEvent&) {
  if (drag_) return true;
  const bool wasFast = glm::length(velocity_) > kTappableSpeed;
  StopMovement();
  return wasFast;
}

bool ScrollView::WantsDrag(const PointerEvent& event) const {
  const Vec2 moved = glm::abs(event.PositionIn(*Viewport()) - event.PressPositionIn(*Viewport()));
  const int axis = moved.x > moved.y ? 0 : 1;
  const ScrollMotion motion = MotionAlong(axis);
  return Scrolls(axis) && motion.high > motion.low;
}

void ScrollView::OnBeginDrag(const PointerEvent& event) {
  const Vec2 pressed = event.PressPositionIn(*Viewport());
  Vec2 unresisted = content_->AnchoredPosition();
  for (int axis : {0, 1}) {
    const ScrollMotion motion = MotionAlong(axis);
    const float inside = std::clamp(unresisted[axis], motion.low, motion.high);
    unresisted[axis] = inside + PullFor(unresisted[axis] - inside, Viewport()->Size()[axis]);
  }
  PointerEvent before = event;
  before.position -= event.delta;
  const Sample last{Clock::RealTime() - Clock::RealDeltaTime(), before.PositionIn(*Viewport())};
  drag_ = Drag{unresisted - pressed, pressed, {last}};
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (!drag_) return;
  drag_->fingerPosition = event.PositionIn(*Viewport());
  FollowFinger();
}

void ScrollView::OnEndDrag(const PointerEvent&) {
  if (!drag_) return;
  // A finger that hasn't moved since the last frame may have left right after it, at the speed it had then.
  if (drag_->fingerPosition != drag_->trail.back().position) MeasureVelocity();
  drag_.reset();
  movedUntil_ = Clock::RealTime();
}

void ScrollView::FollowFinger() {
  for (int axis : {0, 1}) {
    if (!Scrolls(axis)) continue;
    const ScrollMotion motion = MotionAlong(axis);
    const float wanted = drag_->origin[axis] + drag_->fingerPosition[axis];
    const float inside = std::clamp(wanted, motion.low, motion.high);
    const bool stretches = movement_ == Movement::Elastic && wanted != inside;
    SetPosition(axis, inside + (stretches ? Resisted(wanted - inside, Viewport()->Size()[axis]) : 0));
  }
}

void ScrollView::MeasureVelocity() {
  const double now = Clock::RealTime();
  std::deque<Sample>& trail = drag_->trail;
  if (trail.back().time < now) trail.push_back({now, drag_->fingerPosition});
  trail.back().position = drag_->fingerPosition;
  while (trail.size() > 2 && now - trail[1].time > kThrowWindow - 1e-6) trail.pop_front();

  // The window begins between two frames, so that it is equally long at any frame rate.
  Sample from = trail.front();
  if (const double begin = now - kThrowWindow; from.time < begin)
    from = {begin, Lerp(from.position, trail[1].position, (begin - from.time) / (trail[1].time - from.time))};
  const float seconds = now - from.time;
  const Vec2 speed = seconds > 0 && inertia_ ? (trail.back().position - from.position) / seconds : Vec2(0);
  velocity_ = {horizontal_ ? speed.x : 0, vertical_ ? speed.y : 0};
}

void ScrollView::OnWheel(const PointerEvent& event) {
  // A plain wheel also moves what only scrolls sideways.
  const Vec2 notches = vertical_ ? event.wheel : Vec2(event.wheel.x - event.wheel.y, 0);
  for (int axis : {0, 1}) {
    if (!Scrolls(axis) || notches[axis] == 0) continue;
    const ScrollMotion motion = MotionAlong(axis);
    const float wanted = content_->AnchoredPosition()[axis] - notches[axis] * scrollSensitivity_;
    MoveContent(axis, std::clamp(wanted, motion.low, motion.high));
  }
}

void ScrollView::Step() {
  const float seconds = Clock::RealTime() - std::exchange(movedUntil_, Clock::RealTime());
  if (!content_ || !Viewport()) return;
  if (drag_) {
    MeasureVelocity();
  } else {
    for (int axis : {0, 1}) {
      const ScrollMotion::State now{content_->AnchoredPosition()[axis], velocity_[axis]};
      const auto [position, velocity] =
          Scrolls(axis) ? MotionAlong(axis).After(now, seconds) : ScrollMotion::State{now.position};
      SetPosition(axis, position);
      velocity_[axis] = velocity;
    }
  }
  ShowPosition();
}

void ScrollView::ShowPosition() {
  if (horizontalBar_) ShowOn(*horizontalBar_, 0);
  if (verticalBar_) ShowOn(*verticalBar_, 1);
  const Vec2 position = NormalizedPosition();
  if (std::exchange(reported_, position) == position) return;
  Guard([this] { return "a listener of the scroll view " + GetObject().Path(); },
        [&] { onValueChanged.Raise(position); });
}

void ScrollView::ShowOn(ScrollBar& bar, int axis) {
  const ScrollMotion motion = MotionAlong(axis);
  const float position = content_->AnchoredPosition()[axis], view = Viewport()->Size()[axis];
  const float overshoot = std::abs(position - std::clamp(position, motion.low, motion.high));
  if (hideIdleBars_) bar.SetActive(motion.high > motion.low);
  bar.SetHandleSize(view > 0 ? (view - overshoot) / (view + motion.high - motion.low) : 1);
  writingToBar_ = true;
  bar.SetValue(NormalizedPosition()[axis]);
  writingToBar_ = false;
}

}  // namespace engine
