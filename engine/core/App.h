#pragma once

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Event.h"

namespace engine {

class Scene;

/// The places in a frame at which the engine's systems do their work, in order. Between them the app runs the
/// components' own steps and the tasks.
enum class Phase {
  BeforeFrame,  ///< before the clock moves: a stepped app waits here for what is in flight
  Platform,     ///< window and device events; then what worker threads posted, then starts
  Physics,      ///< in each fixed step, after the components' own
  Input,        ///< pointer and key events; then updates, then tasks that are due
  Tweens,
  Animators,  ///< then late updates, then starts again
  Layout,
  Text,
  ScrollViews,  ///< what these three create starts at once, and is laid out in turn
  Draw,         ///< every frame, but only on demand while stepped; then tasks that wait for the end of the frame
  AfterFrame,   ///< after the destroyed are freed
};

/// Where other threads leave work for the frame loop. It may outlive its app; what is posted then is dropped.
class Mailbox {
 public:
  Mailbox();
  ~Mailbox();

  /// `work` must hold no `Ref` or `Callback` that the posting thread copied.
  void Post(std::function<void()> work);

 private:
  friend class App;

  std::vector<std::function<void()>> TakeAll();

  struct Contents;
  std::unique_ptr<Contents> contents_;
};

/// The running app: its scene, its clock, its frame. There is one at a time, and all that the engine and the game keep
/// ends with it, so a test can start another.
class App {
 public:
  struct Options {
    /// Whether time moves only by `Step`, as in tests and scripts, and not with the wall clock.
    bool stepped = true;
    /// Where UTC begins; left out, it is the machine's.
    std::optional<double> utc;
  };

  App() : App(Options()) {}
  explicit App(Options options);
  /// Destroys every object, with its disable and destroyed steps, and then what `PerApp` made, the newest first.
  ~App();

  /// Throws when none runs.
  static App& Current();
  static bool IsRunning();

  /// Runs one frame that comes this long after the last. Throws inside a frame, whose handlers it would free.
  void Step(double seconds);
  void Step() { Step(1.0 / targetFrameRate_); }
  /// Runs frames at the target rate until this much time has passed.
  void Run(double seconds);

  /// A system listens to its phase, typically from its constructor. A failure there is logged and ends alone.
  Event<>& At(Phase phase) { return phases_[static_cast<int>(phase)]; }
  /// Tells whether the picture that is about to be drawn shows an object.
  using Shows = FunctionRef<bool(Object&)>;
  /// Runs the phases from layout to scroll views, as a capture in the middle of a frame needs.
  void BringUpToDate(Shows shows = [](Object&) { return true; });
  /// Raised ahead of that layout: what is shown and has had no first pose yet takes it here.
  Event<Shows>& BeforeShowing() { return beforeShowing_; }

  const std::shared_ptr<Mailbox>& GetMailbox() const { return mailbox_; }

  bool IsStepped() const { return stepped_; }
  int TargetFrameRate() const { return targetFrameRate_; }
  void SetTargetFrameRate(int framesPerSecond);
  /// While it is paused, a step moves real time and UTC and runs the platform's phase, and nothing else.
  bool IsPaused() const { return paused_; }
  void SetPaused(bool paused) { paused_ = paused; }
  /// True while it is being taken down: managers may be gone already.
  bool IsEnding() const { return ending_; }

 private:
  friend class Scene;
  template <class T>
  friend T& PerApp();

  struct Kept {
    void** slot;
    void (*free)(void*);
  };

  void Raise(Phase phase);
  void RunPosted();
  void RunFrame();

  std::array<Event<>, static_cast<int>(Phase::AfterFrame) + 1> phases_;
  Event<Shows> beforeShowing_;
  std::shared_ptr<Mailbox> mailbox_;
  std::unique_ptr<Scene> scene_;
  std::vector<Kept> kept_;
  int targetFrameRate_ = 30;
  bool stepped_;
  bool paused_ = false;
  bool ending_ = false;
  bool inFrame_ = false;
  bool updatingLayout_ = false;
};

/// The running app's one `T`: made at first use, gone with the app. So it is for whatever a new run begins without. A
/// plain static outlives the app: that is for what the process has one of, such as the graphics device.
template <class T>
T& PerApp() {
  static void* instance = nullptr;
  if (!instance) {
    App& app = App::Current();
    instance = new T();
    app.kept_.push_back({&instance, [](void* kept) { delete static_cast<T*>(kept); }});
  }
  return *static_cast<T*>(instance);
}

}  // namespace engine
