#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Object.h"

namespace engine {

/// What a finger, or the mouse as finger 0, is doing. Points are pixels from the screen's lower left corner.
struct PointerEvent {
  int finger = 0;
  bool touch = false;  ///< pressed by a real finger, not a mouse
  Vec2 position{0};
  Vec2 delta{0};  ///< since this finger's last event
  Vec2 pressPosition{0};
  Vec2 wheel{0};        ///< notches; y is positive away from the player
  Ref<Object> hovered;  ///< the topmost thing under the finger
  Ref<Object> pressed;  ///< the topmost thing under it when it went down

  /// Where the finger is, and where it went down, on the plane of `object`, in that object's own coordinates.
  Vec2 PositionIn(const Object& object) const;
  Vec2 PressPositionIn(const Object& object) const;
};

// A component takes pointer events by deriving from the handlers below. An event goes to the topmost thing hit or its
// nearest parent with an enabled handler of that kind, and there to each such handler. A handler may destroy or turn
// off anything; what it throws is logged.

/// Told when the finger comes onto and leaves the object or anything below it. A lifted finger leaves; a mouse stays.
class HoverHandler {
 public:
  virtual void OnPointerEnter(const PointerEvent&) {}
  virtual void OnPointerExit(const PointerEvent&) {}

 protected:
  ~HoverHandler() = default;
};

/// Up comes wherever the finger is lifted, or earlier, when a drag of another object takes the finger away.
class PressHandler {
 public:
  virtual void OnPointerDown(const PointerEvent&) {}
  virtual void OnPointerUp(const PointerEvent&) {}
  /// True for what can't be taken back: it asks more of a hasty thumb (docs/controls.md).
  virtual bool IsForGood() const { return false; }

 protected:
  ~PressHandler() = default;
};

/// Told after up, when the finger went down and up on the object and dragged nothing between.
class ClickHandler {
 public:
  virtual void OnPointerClick(const PointerEvent&) = 0;

 protected:
  ~ClickHandler() = default;
};

/// A drag begins when a held finger has moved `Pointer::kDragThreshold`; its first step follows at once.
class DragHandler {
 public:
  /// Asked of every drag handler above a finger that goes down. True keeps the press and the click from all others.
  virtual bool InterceptsPress(const PointerEvent&) { return false; }
  /// False leaves a drag that is about to begin to a parent, if one wants it.
  virtual bool WantsDrag(const PointerEvent&) const { return true; }
  virtual void OnBeginDrag(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent&) {}
  virtual void OnEndDrag(const PointerEvent&) {}

 protected:
  ~DragHandler() = default;
};

class WheelHandler {
 public:
  virtual void OnWheel(const PointerEvent&) = 0;

 protected:
  ~WheelHandler() = default;
};

/// Turns the platform's input into pointer events, once a frame.
class Pointer {
 public:
  /// In pixels of a screen 720 high; it grows with the screen.
  static constexpr float kDragThreshold = 14;

  /// Events are handed out from the first call on. Every canvas calls it when it wakes.
  static void Listen();

  struct Hit {
    Ref<Object> object;
    /// That of the camera that shows it. It covers the graphics of this camera and of those below.
    float cameraDepth = 0;
  };
  /// Lets things that no canvas draws, such as colliders, be hit too, for as long as the callback's owner lives.
  static void AddHitTest(Callback<Hit(Vec2 screenPoint)> hitTest);

  /// The topmost thing that takes input at a screen point.
  static Ref<Object> ObjectAt(Vec2 screenPoint);

  /// False where a hasty thumb would hit what it hasn't seen (docs/controls.md).
  static bool TakesPressAt(Vec2 screenPoint);
  /// For a control that now does something else: it counts as having just come up.
  static void NoteNewFace(const Object& control);
};

}  // namespace engine
