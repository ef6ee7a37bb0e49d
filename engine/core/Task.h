#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

#include "engine/core/Ref.h"

namespace engine {

struct TaskState;

/// What a task waits for. Made by `NextFrame`, `EndOfFrame`, `Seconds`, `RealSeconds` and `Until`.
struct [[nodiscard]] Wait {
  enum class For { GameTime, RealTime, EndOfFrame, Condition };

  For what = For::GameTime;
  double seconds = 0;
  std::function<bool()> condition;

  bool await_ready() const { return false; }
  template <class Promise>
  bool await_suspend(std::coroutine_handle<Promise> waiting) {
    return Begin(*waiting.promise().state, waiting);
  }
  void await_resume() const {}

  bool Begin(TaskState& task, std::coroutine_handle<> waiting);
};

inline Wait NextFrame() { return {}; }
/// After this frame is drawn; begun there, it lasts until the next frame's end.
inline Wait EndOfFrame() { return {Wait::For::EndOfFrame}; }
/// Game time, and at least one frame.
inline Wait Seconds(double seconds) { return {Wait::For::GameTime, seconds}; }
/// Time that goes on while the app is paused, and at least one frame.
inline Wait RealSeconds(double seconds) { return {Wait::For::RealTime, seconds}; }
/// Asks at once, and then once a frame.
inline Wait Until(std::function<bool()> condition) { return {Wait::For::Condition, 0, std::move(condition)}; }

/// A coroutine that spreads its work over frames: a member function of a component, with its arguments by value.
/// Calling it does nothing yet: hand it to `StartTask`, or `co_await` it inside another task, which then runs it as a
/// part of itself and gets its failure.
class [[nodiscard]] Task {
 public:
  struct promise_type {
    struct ReturnToCaller : std::suspend_always {
      std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> done) noexcept {
        if (!done.promise().caller) return std::noop_coroutine();
        return done.promise().caller;
      }
    };

    promise_type() = default;
    template <std::derived_from<Entity> Self, class... Arguments>
    explicit promise_type(const Self& self, const Arguments&...) : self(&self) {}

    Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() { return {}; }
    ReturnToCaller final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { failure = std::current_exception(); }

    TaskState* state = nullptr;
    /// Whose member function it is. Whichever object runs the task, it can't go on without this one.
    Ref<const Entity> self;
    std::coroutine_handle<promise_type> caller;
    std::exception_ptr failure;
  };

  Task() = default;
  Task(Task&& other) noexcept : coroutine_(std::exchange(other.coroutine_, {})) {}
  Task& operator=(Task other) noexcept {
    std::swap(coroutine_, other.coroutine_);
    return *this;
  }
  ~Task() {
    if (coroutine_) coroutine_.destroy();
  }

  bool await_ready() const { return !coroutine_; }
  std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> caller) {
    coroutine_.promise().state = caller.promise().state;
    coroutine_.promise().caller = caller;
    return coroutine_;
  }
  void await_resume() const {
    if (coroutine_ && coroutine_.promise().failure) std::rethrow_exception(coroutine_.promise().failure);
  }

 private:
  friend class TaskScheduler;

  explicit Task(std::coroutine_handle<promise_type> coroutine) : coroutine_(coroutine) {}

  std::coroutine_handle<promise_type> coroutine_;
};

/// A started task. Every operation is harmless on an empty handle and on a task that has ended.
/// `co_await handle` waits for its end; stopping the one who waits then stops it too.
class TaskHandle {
 public:
  TaskHandle() = default;

  /// True also while paused.
  bool IsRunning() const;
  /// A task that stops itself runs on to its next wait.
  void Stop() const;
  /// Holds it where it stands; a wait for some seconds keeps what was left of them.
  void Pause() const;
  void Resume() const;

  bool await_ready() const { return false; }
  bool await_suspend(std::coroutine_handle<Task::promise_type> waiting) const;
  void await_resume() const {}

 private:
  friend class TaskScheduler;

  explicit TaskHandle(std::weak_ptr<TaskState> state) : state_(std::move(state)) {}

  std::weak_ptr<TaskState> state_;
};

}  // namespace engine
