#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/motion/Ease.h"

namespace engine {

class ComponentType;
class Object;
struct ComponentField;

/// A second base for a component whose numbers clips set by name, such as the weights of a mesh's blend shapes.
class NamedValues {
 public:
  /// The index for the two calls below, or -1.
  virtual int FindValue(std::string_view name) const = 0;
  virtual float ValueAt(int index) const = 0;
  virtual void SetValueAt(int index, float value) = 0;

 protected:
  ~NamedValues() = default;
};

/// One property of one object over time. It is level before its first key and after its last.
struct AnimationTrack {
  enum class Property {
    Position,  ///< local
    Rotation,  ///< local, as a quaternion's x y z w
    Euler,     ///< the same in degrees, for turns of any length
    Scale,
    At,  ///< the anchored position's x and y
    X,   ///< one coordinate of the anchored position
    Y,
    Z,
    Size,  ///< the size delta
    Width,
    Height,
    Active,
    Enabled,     ///< of `component`
    Field,       ///< `field` of `component`
    NamedValue,  ///< `valueName` of the object's NamedValues
  };

  struct Key {
    float time = 0;
    Vec4 value;
    /// Of the way that leads to this key.
    Ease ease = Ease::Linear;
  };

  /// A path from the animated object, or the name of one anywhere below it; empty for that object itself.
  std::string path;
  Property property = Property::Position;
  /// At least one, in the order of their times.
  std::vector<Key> keys;
  /// Whether each value holds until the next key.
  bool stepped = false;

  std::string valueName;
  const ComponentType* component = nullptr;
  const ComponentField* field = nullptr;
  /// For a field that has nothing between two values, such as a text or a sprite: one for each key.
  std::vector<std::shared_ptr<void>> wholeValues;
};

/// A marked time at which the animator calls a described method of its object's components.
struct AnimationEvent {
  float time = 0;
  std::string method;
  /// As an attribute would write it; empty for a method without one.
  std::string argument;
};

/// Movement for an object and those below it, from an XML file (docs/animation.md) or from a model.
class AnimationClip : public Resource {
 public:
  struct Contents {
    std::string name;
    std::vector<AnimationTrack> tracks;
    std::vector<AnimationEvent> events;
    /// Left at 0, it is the time of the last key or event.
    float length = 0;
    float frameRate = 30;
    bool loops = false;
  };

  /// "Animations/Pulse" is an XML file; "models/person#idle" is the clip "idle" of that model. None when missing.
  static Ref<AnimationClip> Load(std::string_view path);

  using ModelReader = Ref<AnimationClip> (*)(std::string_view modelPath, std::string_view clipName);
  /// How the loader of models makes their clips known, once, from the initialiser of a static. Answers true.
  static bool SetModelReader(ModelReader reader);

  explicit AnimationClip(Contents contents);

  const std::string& Name() const { return contents_.name; }
  /// In seconds.
  float Length() const { return contents_.length; }
  float FrameRate() const { return contents_.frameRate; }
  bool Loops() const { return contents_.loops; }
  const std::vector<AnimationTrack>& Tracks() const { return contents_.tracks; }
  /// In the order of their times.
  const std::vector<AnimationEvent>& Events() const { return contents_.events; }

  /// Puts the object into the clip's pose at that time and leaves it there. It needs no animator, and calls no events.
  void Sample(Object& object, float seconds) const;

 private:
  Contents contents_;
};

}  // namespace engine
