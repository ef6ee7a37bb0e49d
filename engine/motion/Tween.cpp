/*
 * Keeps the running tweens of an app in one list and steps them in the app's Tweens phase. The
 * calls that make a tween end in Tween::Start, which stores a function that makes the stepper; it
 * isn't run until the delay is over, so an object's start values are read then. A Tween is only an
 * id: the chained calls look up the entry by it and change it in place. Step turns the elapsed
 * time into a share, eases it and hands it to the stepper. Cancelling only marks an entry; StepAll
 * removes it after its loop.
 */
#include "engine/motion/Tween.h"

#include <algorithm>
#include <cmath>

#include "engine/core/App.h"
#include "engine/core/Log.h"

namespace engine {

/// The running tweens, in the order in which they were started.
class Tweens {
 public:
  enum class Repeat { Once, Looping, ToAndFro };

  // The list holds these by pointer, so a reference to one stays good when a callback starts
  // another tween and the list grows. Add fills the first five members by position, so their order
  // matters; the chained calls replace defaults of later ones.
  struct Running {
    TweenId id;
    TweenOwner owner;
    double startTime;
    float seconds;
    std::function<Tween::Stepper()> begin;

    float delay = 0;
    Ease ease = Ease::Linear;
    Curve curve;
    Repeat repeat = Repeat::Once;
    // Empty until the first step after the delay, when Step makes it from `begin`.
    Tween::Stepper stepper;
    Callback<void(float)> afterStep;
    Callback<> completion;
    bool ended = false;

    bool IsOver() const { return ended || owner.IsGone(); }
  };

  // The callback holds `this`, so the object must stay where it was made.
  Tweens() {
    App::Current().At(Phase::Tweens).Add([this] { StepAll(); });
  }

  // Ids only rise and new entries go to the end, so the list stays sorted by id, which Find relies
  // on.
  TweenId Add(TweenOwner owner, float seconds, std::function<Tween::Stepper()> begin) {
    running_.push_back(
        std::make_unique<Running>(++lastId_, std::move(owner), Clock::GameTime(), seconds, std::move(begin)));
    return lastId_;
  }

  /// Null when it has ended.
  Running* Find(TweenId id) {
    const auto found = std::ranges::lower_bound(running_, id, {}, [](const auto& tween) { return tween->id; });
    return found != running_.end() && (*found)->id == id && !(*found)->IsOver() ? found->get() : nullptr;
  }

  // Compares objects, so it also finds tweens that were given a component of this one. It only
  // marks them, because a callback may call it while StepAll is in its loop.
  void CancelAll(const Object& owner) {
    for (const auto& tween : running_)
      if (tween->owner.GetObject() == &owner) tween->ended = true;
  }

 private:
  // Goes by index because a callback may append to the list and move its storage. Nothing is
  // erased until the loop is over, so indices and references hold while callbacks cancel tweens.
  void StepAll() {
    // Those started meanwhile first step in the next frame.
    for (size_t index = 0, count = running_.size(); index < count; ++index) {
      Running& tween = *running_[index];
      const auto name = [&] {
        const Ref<Object>& object = tween.owner.GetObject();
        return object.WasSet() ? "a tween of " + object->Path() : "a tween";
      };
      // A tween whose step fails is ended, so it doesn't fail again in the next frame.
      if (!tween.IsOver() && !Guard(name, [&] { Step(tween); })) tween.ended = true;
    }
    std::erase_if(running_, [](const auto& tween) { return tween->IsOver(); });
  }

  static void Step(Running& tween) {
    const double elapsed = Clock::GameTime() - tween.startTime - tween.delay;
    // With the tolerance, a step a hair before the end of the delay counts as on it. `elapsed` can
    // then be slightly negative, which is why it is raised to 0 below.
    if (elapsed + Clock::kTolerance < 0) return;
    if (!tween.stepper) tween.stepper = tween.begin();

    // Only a tween that runs once has a last step. Its time is set to exactly 1 however late the
    // frame is: 0.5 seconds stepped at 0.53 still ends on 1, not beyond it.
    const bool last = tween.repeat == Repeat::Once && elapsed + Clock::kTolerance >= tween.seconds;
    const float time = last ? 1 : ShareOfTime(tween, std::max(elapsed, 0.0));
    // A curve that isn't empty wins over the ease, whichever was set last.
    const float share = tween.curve.IsEmpty() ? Eased(tween.ease, time) : tween.curve.Evaluate(time);
    tween.stepper(share);
    // The stepper may have cancelled this tween or destroyed its owner; then neither callback
    // runs.
    if (!tween.IsOver()) tween.afterStep(share);
    if (!last || tween.IsOver()) return;
    // Set before the completion runs, so that the tween no longer counts as running inside it.
    tween.ended = true;
    tween.completion();
  }

  // After 1.25 passes a looping tween is at 0.25, and one that goes to and fro is at 1 - |1 -
  // 1.25| = 0.75, on its way back. A length of 0 gives the end value instead of a division by
  // zero.
  static float ShareOfTime(const Running& tween, double elapsed) {
    if (tween.seconds <= 0) return 1;
    const double passes = elapsed / tween.seconds;
    return static_cast<float>(tween.repeat == Repeat::ToAndFro ? 1 - std::abs(1 - std::fmod(passes, 2))
                                                               : std::fmod(passes, 1));
  }

  std::vector<std::unique_ptr<Running>> running_;
  TweenId lastId_ = 0;
};

namespace {

// Changes the entry in place and returns the same id, so calls can be chained. Once the tween has
// ended this does nothing.
Tween Adjusted(Tween tween, FunctionRef<void(Tweens::Running&)> adjust) {
  if (Tweens::Running* running = PerApp<Tweens>().Find(tween)) adjust(*running);
  return tween;
}

// A fixed start takes the place of the getter, so values and properties share one path.
template <class T>
Tween Between(TweenOwner owner, T from, T to, float seconds, Callback<void(T)> step) {
  return Tween::Property<T>(std::move(owner), to, seconds, [from] { return from; }, std::move(step));
}

/// A vector of an object's placement, whole or along one axis.
template <class Vector>
struct Placement {
  Vector (Object::*get)() const;
  void (Object::*set)(Vector);

  Tween To(const TweenOwner& target, Vector to, float seconds) const {
    const Ref<Object> object = target.GetObject();
    return Tween::Property<Vector>(
        target, to, seconds, [object, get = get] { return (*object.*get)(); },
        [object, set = set](Vector value) { (*object.*set)(value); });
  }

  // Reads the whole vector anew at each step and replaces one coordinate, so tweens on different
  // axes of one object can run side by side.
  Tween To(const TweenOwner& target, Axis axis, float to, float seconds) const {
    const Ref<Object> object = target.GetObject();
    const int index = static_cast<int>(axis);
    // Axis::Z has index 2, which a Vec2 lacks. This throws before a tween is started.
    if (index >= Vector::length()) throw std::invalid_argument("A size has no z");
    return Tween::Property<float>(
        target, to, seconds, [object, index, get = get] { return (*object.*get)()[index]; },
        [object, index, *this](float value) {
          Vector whole = (*object.*get)();
          whole[index] = value;
          (*object.*set)(whole);
        });
  }
};

constexpr Placement<Vec3> kWorld{&Object::Position, &Object::SetPosition};
constexpr Placement<Vec3> kLocal{&Object::LocalPosition, &Object::SetLocalPosition};
constexpr Placement<Vec2> kAnchored{&Object::AnchoredPosition, &Object::SetAnchoredPosition};
// Used by the forms with an axis, so that an anchored position can also move along z.
constexpr Placement<Vec3> kAnchored3D{&Object::AnchoredPosition3D, &Object::SetAnchoredPosition3D};
constexpr Placement<Vec3> kScaling{&Object::LocalScale, &Object::SetLocalScale};
constexpr Placement<Vec2> kSizing{&Object::SizeDelta, &Object::SetSizeDelta};

}  // namespace

Tween Tween::Start(TweenOwner owner, float seconds, std::function<Stepper()> begin) {
  return Tween(PerApp<Tweens>().Add(std::move(owner), seconds, std::move(begin)));
}

Tween Tween::Value(TweenOwner owner, float from, float to, float seconds, Callback<void(float)> step) {
  return Between(std::move(owner), from, to, seconds, std::move(step));
}
Tween Tween::Value(TweenOwner owner, Vec3 from, Vec3 to, float seconds, Callback<void(Vec3)> step) {
  return Between(std::move(owner), from, to, seconds, std::move(step));
}
Tween Tween::Value(TweenOwner owner, Color from, Color to, float seconds, Callback<void(Color)> step) {
  return Between(std::move(owner), from, to, seconds, std::move(step));
}

// The delay is the length of a tween that changes nothing, and the call is its completion. A later
// `Then` on the result would therefore replace the call.
Tween Tween::Call(TweenOwner owner, float delay, Callback<> call) {
  return Start(std::move(owner), delay, [] { return Stepper([](float) {}); }).Then(std::move(call));
}

Tween Tween::Move(TweenOwner target, Vec3 to, float seconds) { return kWorld.To(target, to, seconds); }
Tween Tween::MoveLocal(TweenOwner target, Vec3 to, float seconds) { return kLocal.To(target, to, seconds); }
Tween Tween::MoveAnchored(TweenOwner target, Vec2 to, float seconds) { return kAnchored.To(target, to, seconds); }
Tween Tween::Scale(TweenOwner target, Vec3 to, float seconds) { return kScaling.To(target, to, seconds); }
Tween Tween::Resize(TweenOwner target, Vec2 to, float seconds) { return kSizing.To(target, to, seconds); }

Tween Tween::Move(TweenOwner target, Axis axis, float to, float seconds) {
  return kWorld.To(target, axis, to, seconds);
}
Tween Tween::MoveLocal(TweenOwner target, Axis axis, float to, float seconds) {
  return kLocal.To(target, axis, to, seconds);
}
Tween Tween::MoveAnchored(TweenOwner target, Axis axis, float to, float seconds) {
  return kAnchored3D.To(target, axis, to, seconds);
}
Tween Tween::Scale(TweenOwner target, Axis axis, float to, float seconds) {
  return kScaling.To(target, axis, to, seconds);
}
Tween Tween::Resize(TweenOwner target, Axis axis, float to, float seconds) {
  return kSizing.To(target, axis, to, seconds);
}

// The end angles are worked out from the start angles when the delay ends, and the angles between
// are plain numbers, so an end beyond 360 gives full turns. `target` is copied, not moved, because
// the same call also reads its object.
Tween Tween::Turn(TweenOwner target, float seconds, std::function<Vec3(Vec3)> endFor) {
  return Start(target, seconds, [object = target.GetObject(), endFor] {
    const Vec3 from = object->LocalEuler();
    return Stepper([=, to = endFor(from)](float share) { object->SetLocalEuler(LerpUnclamped(from, to, share)); });
  });
}

Tween Tween::Rotate(TweenOwner target, Axis axis, float degrees, float seconds) {
  return Turn(std::move(target), seconds, [degrees, index = static_cast<int>(axis)](Vec3 euler) {
    constexpr float kHalfTurn = 180.01f;  // with room for rounding
    // A tilt of -10 reads as 350. On the way to 0 the end becomes 360, so it turns by 10 and not
    // back by 350. An end of 720 is left as it is.
    const bool readsNegative = degrees <= kHalfTurn && euler[index] > kHalfTurn;
    euler[index] = readsNegative ? degrees + 360 : degrees;
    return euler;
  });
}

Tween Tween::RotateShorter(TweenOwner target, Axis axis, float degrees, float seconds) {
  return Turn(std::move(target), seconds, [degrees, index = static_cast<int>(axis)](Vec3 euler) {
    // The end may leave the range of a circle: from 350 to 10 the difference is 20, so it runs to
    // 370.
    euler[index] += DeltaAngle(euler[index], degrees);
    return euler;
  });
}

// Takes the shorter way for each angle by itself.
Tween Tween::RotateShorter(TweenOwner target, Vec3 localEuler, float seconds) {
  return Turn(std::move(target), seconds, [=](Vec3 euler) {
    for (int index = 0; index < 3; ++index) euler[index] += DeltaAngle(euler[index], localEuler[index]);
    return euler;
  });
}

// Each step starts from the rotation read at the beginning, so rounding doesn't add up. The turn
// is multiplied on the right, which makes the axis the object's own.
Tween Tween::RotateAround(TweenOwner target, Vec3 axis, float degrees, float seconds) {
  return Start(target, seconds, [object = target.GetObject(), axis, degrees] {
    return Stepper([=, from = object->LocalRotation()](float share) {
      object->SetLocalRotation(from * AngleAxis(degrees * share, axis));
    });
  });
}

// The start position isn't read: the first step puts the object on the path. Flat turns it about
// z, by 45 degrees for a direction of (1, 1, 0).
Tween Tween::Follow(TweenOwner target, Path path, float seconds, Facing facing) {
  return Start(target, seconds, [object = target.GetObject(), path = std::move(path), facing] {
    return Stepper([=](float share) {
      object->SetPosition(path.PointAt(share));
      const Vec3 direction = path.DirectionAt(share);
      if (facing == Facing::Forward) object->SetRotation(LookRotation(direction));
      if (facing == Facing::Flat)
        object->SetRotation(AngleAxis(glm::degrees(std::atan2(direction.y, direction.x)), {0, 0, 1}));
    });
  });
}

Tween Tween::AlongBezier(TweenOwner target, std::array<Vec3, 4> points, float seconds, Facing facing) {
  return Follow(std::move(target), Path::Bezier(points), seconds, facing);
}

Tween Tween::AlongSpline(TweenOwner target, std::vector<Vec3> points, float seconds, Facing facing) {
  return Follow(std::move(target), Path::Spline(points), seconds, facing);
}

Tween Tween::With(Ease ease) const {
  return Adjusted(*this, [&](Tweens::Running& tween) { tween.ease = ease; });
}
Tween Tween::With(Curve curve) const {
  return Adjusted(*this, [&](Tweens::Running& tween) { tween.curve = std::move(curve); });
}
// Counts from when the tween was started, not from this call, and replaces an earlier delay.
Tween Tween::After(float delay) const {
  return Adjusted(*this, [&](Tweens::Running& tween) { tween.delay = delay; });
}
// `seconds` is the time for one way, so there and back takes twice that. A completion isn't
// reached, as there is no last step.
Tween Tween::ToAndFro() const {
  return Adjusted(*this, [](Tweens::Running& tween) { tween.repeat = Tweens::Repeat::ToAndFro; });
}
Tween Tween::Looping() const {
  return Adjusted(*this, [](Tweens::Running& tween) { tween.repeat = Tweens::Repeat::Looping; });
}
Tween Tween::EachStep(Callback<void(float)> step) const {
  return Adjusted(*this, [&](Tweens::Running& tween) { tween.afterStep = std::move(step); });
}
// There is one completion; a second call replaces the first.
Tween Tween::Then(Callback<> completion) const {
  return Adjusted(*this, [&](Tweens::Running& tween) { tween.completion = std::move(completion); });
}

// Also true while the delay lasts.
bool Tween::IsRunning(TweenId id) { return PerApp<Tweens>().Find(id); }

void Tween::Cancel(TweenId id) {
  if (Tweens::Running* tween = PerApp<Tweens>().Find(id)) tween->ended = true;
}

void Tween::Cancel(std::vector<TweenId>& ids) {
  for (TweenId id : std::exchange(ids, {})) Cancel(id);
}

void Tween::CancelAll(const Object& owner) { PerApp<Tweens>().CancelAll(owner); }

}  // namespace engine
