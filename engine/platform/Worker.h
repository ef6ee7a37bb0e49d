#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <type_traits>

#include "engine/core/Task.h"

namespace engine {

/// Work that runs beside the frame loop. It goes on when its handles are dropped; `co_await job` gives its result.
template <class T>
class Job {
 public:
  /// Stands for no work: it is done, and its result is the default.
  Job() { state_->result.emplace(); }

  bool IsDone() const { return state_->result || state_->failure; }
  /// Throws what the work threw, and also before it is done.
  const T& Result() const {
    if (state_->failure) std::rethrow_exception(state_->failure);
    if (!state_->result) throw std::logic_error("the job isn't done yet");
    return *state_->result;
  }

  struct Awaiter : Wait {
    T await_resume() const { return job.Result(); }

    Job job;
  };
  Awaiter operator co_await() const {
    return {Until([job = *this] { return job.IsDone(); }), *this};
  }

 private:
  friend class Worker;

  struct State {
    std::optional<T> result;
    std::exception_ptr failure;
  };

  explicit Job(std::shared_ptr<State> state) : state_(std::move(state)) {}

  std::shared_ptr<State> state_ = std::make_shared<State>();
};

/// Threads for what would make a frame late.
///
///     const Bitmap small = co_await Worker::Run([large] { return large.Resampled(64, 64); });
///
/// A job is done at the beginning of a later frame, never inside Run(); of several, the oldest first. In a stepped app
/// that is the very next frame, however long the work takes. An app that quits finishes its jobs.
class Worker {
 public:
  /// `work` returns a value and owns all that it uses, as plain data: no object, no `Ref`, nothing of the app's.
  template <class Work>
  static auto Run(Work work) {
    return Run(std::move(work), [](auto result) { return result; });
  }

  /// `finish` then makes the job's result from the work's. It runs on the frame loop, also when nobody waits.
  template <class Work, class Finish>
  static auto Run(Work work, Finish finish) {
    using Raw = std::invoke_result_t<Work&>;
    using Result = std::invoke_result_t<Finish&, Raw>;
    const auto raw = std::make_shared<std::optional<Raw>>();
    const auto state = std::make_shared<typename Job<Result>::State>();
    Enqueue([raw, work = std::move(work)]() mutable { raw->emplace(work()); },
            [raw, state, finish = std::move(finish)]() mutable { state->result.emplace(finish(std::move(**raw))); },
            [state](std::exception_ptr failure) { state->failure = failure; });
    return Job<Result>(state);
  }

 private:
  static void Enqueue(std::function<void()> work, std::function<void()> finish,
                      std::function<void(std::exception_ptr)> fail);
};

}  // namespace engine
