#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

/// What was asked for isn't there, can't be reached, or never came; the message says which, in one line.
class DriverError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// Where a finger goes: a path, an object, a component, or a point in pixels from the lower left.
struct FingerTarget {
  FingerTarget(const char* path) : where(std::string(path)) {}
  FingerTarget(std::string path) : where(std::move(path)) {}
  FingerTarget(Vec2 point) : where(point) {}
  FingerTarget(Ref<Object> object) : where(std::move(object)) {}
  template <std::derived_from<Component> T>
  FingerTarget(const Ref<T>& component) : FingerTarget(Ref<Object>(&component->GetObject())) {}

  std::variant<std::string, Ref<Object>, Vec2> where;
};

/// Plays a stepped app as a player would: with a finger and keys, judging by what is on the screen.
///
/// A path names what is active. "retry" is any object of that name ("(Clone)" may be left out), "Inbox/retry" one
/// anywhere below an "Inbox", "row[2]" the third of its name, and "text:Play now" a label that says so.
class Driver {
 public:
  static constexpr double kPatience = 30;

  // Looking.
  /// The first that the path names, or none.
  Ref<Object> Find(std::string_view path) const;
  std::vector<Ref<Object>> FindAll(std::string_view path) const;
  /// The same as Find(), but it throws with the reason.
  Ref<Object> Get(std::string_view path) const;
  bool Sees(std::string_view path) const { return bool(Find(path)); }
  /// What the labels on and below it say ("": all), in tree order: without tags, as written rather than in capitals,
  /// and without those that are empty or faded out.
  std::vector<std::string> Texts(std::string_view path = "") const;
  /// The same, joined by spaces.
  std::string Text(std::string_view path) const;
  /// The names and texts of all that is active on and below it, a line each.
  std::string Outline(std::string_view path = "") const;
  /// Its middle on the screen, covered or not.
  Vec2 PointOf(const FingerTarget& target) const;
  /// Draws the screen into a PNG file, and makes the file's folder.
  void SavePicture(const std::string& file) const;

  // Acting. Each runs the frames it needs: one for each change of the finger or of a key.
  /// Throws when something else would get the finger; of several that a path names, it takes the first it can reach.
  /// It waits until the player could have seen what has just come up under his finger. To tap a covered thing on
  /// purpose, or too early, tap PointOf() it.
  void Tap(const FingerTarget& target);
  void Press(const FingerTarget& target);
  /// Moves the pressed finger, or else lets a mouse hover.
  void Move(const FingerTarget& target, double seconds = 0);
  void Release();
  /// Rests before it lets go, so that nothing is flung.
  void Drag(const FingerTarget& from, const FingerTarget& to, double seconds = 0.3);
  /// Lets go while moving. `by` is in pixels, y upwards.
  void Swipe(const FingerTarget& from, Vec2 by, double seconds = 0.2);
  void TurnWheel(const FingerTarget& over, float notches);
  void Type(const std::string& text);
  /// Down and up. "ctrl+" and "shift+" may stand before the name.
  void Key(std::string_view name);

  // Time and screen.
  void Wait(double seconds);
  void WaitFrames(int frames = 1);
  /// Asks at once and after each frame; throws when it still isn't so after this many seconds.
  void WaitUntil(const std::function<bool()>& condition, double longest = kPatience);
  Ref<Object> WaitFor(std::string_view path, double longest = kPatience);
  void WaitUntilGone(std::string_view path, double longest = kPatience);
  /// Sends the app to the background for this long, which costs no time.
  void PauseFor(double seconds);
  void SetFrameRate(int framesPerSecond);
  void SetScreenSize(int width, int height);

 private:
  std::vector<Ref<Object>> Candidates(const FingerTarget& target) const;
  Vec2 ReachablePoint(const FingerTarget& target) const;
  bool ComesTrue(const std::function<bool()>& condition, double longest);

  Vec2 finger_;
  bool pressed_ = false;
};

}  // namespace engine
