#pragma once

#include <optional>
#include <vector>

#include "engine/core/Object.h"
#include "engine/motion/AnimationClip.h"

namespace engine {

/// Writes clips into the objects under a root. It finds each clip's targets once, and gives a property its earlier
/// value back when the clip that it shows no longer moves it.
class Pose {
 public:
  explicit Pose(Object& root) : root_(root) {}

  /// Takes what is shown now as the start of a cross-fade.
  void BeginFade();
  /// Moves that start on, for an outgoing clip that still plays.
  void FadeFrom(const AnimationClip& clip, float time);
  /// `clip` may be null. With a `share` below 1, only that much of the way from the fade's start is gone.
  void Show(const AnimationClip* clip, float time, float share = 1);

 private:
  using Property = AnimationTrack::Property;

  struct Sample {
    Vec4 value;
    /// In its place, for a field that can't be blended.
    std::shared_ptr<void> whole;
  };

  /// One property of one object, whichever clips move it.
  struct Target {
    Ref<Object> object;
    Property property;
    Ref<Component> component;
    const ComponentField* field = nullptr;
    NamedValues* namedValues = nullptr;
    int valueIndex = -1;

    bool operator==(const Target&) const = default;
  };

  struct Slot {
    Target target;
    Sample rest, fadeStart, wanted, shown;
    /// Whether it holds a clip's value and not its own.
    bool driven = false;
    bool inClip = false;
  };

  struct BoundClip {
    Ref<const AnimationClip> clip;
    /// For each track; -1 where its target is missing.
    std::vector<int> slots;
  };

  static Sample Evaluate(const AnimationTrack& track, float time);
  static Sample Blend(const Slot& slot, float share);
  static Sample Read(const Target& target);
  static void Write(const Target& target, const Sample& sample);

  const std::vector<int>& SlotsOf(const AnimationClip& clip);
  std::optional<Target> FindTarget(const AnimationTrack& track) const;

  Object& root_;
  std::vector<Slot> slots_;
  std::vector<BoundClip> clips_;
};

/// How many floats a field of this type consists of; 0 for one that can't be blended.
int BlendableFloats(const Type& type);

}  // namespace engine
