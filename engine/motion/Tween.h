#pragma once

#include <array>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Object.h"
#include "engine/core/Task.h"
#include "engine/motion/Curve.h"
#include "engine/motion/Ease.h"
#include "engine/motion/Path.h"

namespace engine {

/// Names a tween for the whole run; 0 names none.
using TweenId = int;

enum class Axis { X, Y, Z };

/// The object that a tween belongs to, given as itself or as one of its components; `nullptr` for none.
class TweenOwner {
 public:
  TweenOwner(std::nullptr_t) {}
  TweenOwner(Object& object) : object_(&object), wanted_(true) {}
  TweenOwner(const Component* component)
      : object_(component ? &component->GetObject() : nullptr), part_(component), wanted_(true) {}
  template <class T>
  TweenOwner(const Ref<T>& owner) : wanted_(true) {
    if constexpr (std::same_as<T, Object>)
      object_ = owner;
    else
      *this = TweenOwner(owner.Get());
  }

  const Ref<Object>& GetObject() const { return object_; }
  bool IsGone() const { return wanted_ && (!object_ || (part_.WasSet() && !part_)); }

 private:
  Ref<Object> object_;
  Ref<const Component> part_;
  bool wanted_ = false;
};

/// Changes a value over game time: `id = Tween::Scale(icon, Vec3(1.2f), 0.1f).With(Ease::OutQuad).Then({this,
/// &X::Done})`.
///
/// It is linear unless told, and reads its start value when its delay ends. Its last step brings the exact end value,
/// and completion follows in the same frame. It goes on while its object is off, and ends silently when that is
/// destroyed. It never cancels an older one: of two that write one value, the newer holds.
class Tween {
 public:
  static Tween Value(TweenOwner owner, float from, float to, float seconds, Callback<void(float)> step);
  static Tween Value(TweenOwner owner, Vec3 from, Vec3 to, float seconds, Callback<void(Vec3)> step);
  static Tween Value(TweenOwner owner, Color from, Color to, float seconds, Callback<void(Color)> step);
  static Tween Call(TweenOwner owner, float delay, Callback<> call);

  /// For a canvas group, or anything else with `Alpha` and `SetAlpha`.
  template <class T>
  static Tween Alpha(const Ref<T>& target, float to, float seconds) {
    return Property<float>(
        target, to, seconds, [target] { return target->Alpha(); },
        [target](float alpha) { target->SetAlpha(Clamp01(alpha)); });
  }
  /// For an image, a label, or anything else with `GetColor` and `SetColor`.
  template <class T>
  static Tween Tint(const Ref<T>& target, Color to, float seconds) {
    return Property<Color>(
        target, to, seconds, [target] { return target->GetColor(); },
        [target](Color color) { target->SetColor(color); });
  }

  // The forms with an axis leave the other coordinates alone.
  static Tween Move(TweenOwner target, Vec3 worldPosition, float seconds);
  static Tween Move(TweenOwner target, Axis axis, float to, float seconds);
  static Tween MoveLocal(TweenOwner target, Vec3 position, float seconds);
  static Tween MoveLocal(TweenOwner target, Axis axis, float to, float seconds);
  static Tween MoveAnchored(TweenOwner target, Vec2 position, float seconds);
  static Tween MoveAnchored(TweenOwner target, Axis axis, float to, float seconds);
  static Tween Scale(TweenOwner target, Vec3 scale, float seconds);
  static Tween Scale(TweenOwner target, Axis axis, float to, float seconds);
  static Tween Resize(TweenOwner target, Vec2 sizeDelta, float seconds);
  static Tween Resize(TweenOwner target, Axis axis, float to, float seconds);

  /// To a local angle, as far as that is: from 0 to 720 it turns twice. On the way to 180 or less, the start counts
  /// from -180 to 180, so that a tilt by -10 comes straight back to 0.
  static Tween Rotate(TweenOwner target, Axis axis, float degrees, float seconds);
  /// To a local angle, the shorter way round.
  static Tween RotateShorter(TweenOwner target, Axis axis, float degrees, float seconds);
  static Tween RotateShorter(TweenOwner target, Vec3 localEuler, float seconds);
  /// By an angle, about one of its own axes.
  static Tween RotateAround(TweenOwner target, Vec3 axis, float degrees, float seconds);

  /// Whether, and how, an object turns with its path.
  enum class Facing {
    Unchanged,
    Forward,  ///< its +z points along the path
    Flat,     ///< it stays in the canvas's plane, and its +x points along the path
  };
  /// At an even speed through the world. The points are start, two handles, and end.
  static Tween AlongBezier(TweenOwner target, std::array<Vec3, 4> points, float seconds, Facing facing = {});
  /// At an even speed through all world points but the first and the last, which only steer. Throws with fewer than 4.
  static Tween AlongSpline(TweenOwner target, std::vector<Vec3> points, float seconds, Facing facing = {});

  /// Any value that can be read and written.
  template <class T>
  static Tween Property(TweenOwner owner, T to, float seconds, std::function<T()> get, std::function<void(T)> set) {
    return Start(std::move(owner), seconds,
                 [=] { return Stepper([=, from = get()](float share) { set(LerpUnclamped(from, to, share)); }); });
  }

  Tween With(Ease ease) const;
  Tween With(Curve curve) const;
  Tween After(float delay) const;
  /// Goes there and back until it is cancelled.
  Tween ToAndFro() const;
  /// Begins anew at its end until it is cancelled.
  Tween Looping() const;
  /// Runs after each step, with the eased share of the way.
  Tween EachStep(Callback<void(float)> step) const;
  Tween Then(Callback<> completion) const;

  /// A task that awaits it goes on in the frame after its end, and also when it is cancelled, unlike `Then`. A task
  /// ends for good when its object is turned off, while a tween and its `Then` go on.
  Wait operator co_await() const {
    return Until([id = id_] { return !IsRunning(id); });
  }

  TweenId Id() const { return id_; }
  operator TweenId() const { return id_; }

  static bool IsRunning(TweenId id);
  /// No completion runs. Harmless when it has ended.
  static void Cancel(TweenId id);
  /// Cancels each and empties the list.
  static void Cancel(std::vector<TweenId>& ids);
  static void CancelAll(const Object& owner);

 private:
  friend class Tweens;
  using Stepper = std::function<void(float share)>;

  explicit Tween(TweenId id) : id_(id) {}
  /// `begin` runs when the delay ends.
  static Tween Start(TweenOwner owner, float seconds, std::function<Stepper()> begin);
  /// `endFor` gives the end angles for the start angles.
  static Tween Turn(TweenOwner target, float seconds, std::function<Vec3(Vec3)> endFor);
  static Tween Follow(TweenOwner target, Path path, float seconds, Facing facing);

  TweenId id_;
};

}  // namespace engine
