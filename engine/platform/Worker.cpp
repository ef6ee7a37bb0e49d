#include "engine/platform/Worker.h"

#include <condition_variable>
#include <deque>
#include <future>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/core/App.h"
#include "engine/platform/AppEvents.h"

namespace engine {
namespace {

/// The drawing needs the other cores.
constexpr int kThreadCount = 2;

/// Runs work in the order in which it came. What hasn't begun when they end is dropped.
class Threads {
 public:
  Threads() {
    for (int i = 0; i < kThreadCount; ++i) threads_.emplace_back([this](std::stop_token stop) { Serve(stop); });
  }

  std::future<void> Start(std::function<void()> work) {
    const std::lock_guard lock(mutex_);
    wanted_.notify_one();
    return waiting_.emplace_back(std::move(work)).get_future();
  }

 private:
  void Serve(std::stop_token stop) {
    std::unique_lock lock(mutex_);
    while (wanted_.wait(lock, stop, [this] { return !waiting_.empty(); }) && !stop.stop_requested()) {
      std::packaged_task<void()> work = std::move(waiting_.front());
      waiting_.pop_front();
      lock.unlock();
      work();
      lock.lock();
    }
  }

  std::mutex mutex_;
  std::condition_variable_any wanted_;
  std::deque<std::packaged_task<void()>> waiting_;
  std::vector<std::jthread> threads_;  // last, so that they are joined while the rest still stands
};

/// The frame loop's side of the jobs.
class OpenJobs : public Entity {
 public:
  struct Entry {
    std::future<void> work;
    std::function<void()> finish;
    std::function<void(std::exception_ptr)> fail;
    std::int64_t beganInFrame = Clock::Frame();
  };

  OpenJobs() {
    App::Current().At(Phase::Platform).Add(this, &OpenJobs::BeginFrame);
    AppEvents::OnQuit().Add(this, [this] {
      while (!entries.empty()) FinishOldest();
    });
  }

  std::deque<Entry> entries;
  Threads threads;

 private:
  static bool IsDue(const Entry& entry) {
    if (entry.beganInFrame == Clock::Frame()) return false;
    return App::Current().IsStepped() || entry.work.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  }

  void BeginFrame() {
    if (App::Current().IsPaused()) return;
    while (!entries.empty() && IsDue(entries.front())) FinishOldest();
  }

  void FinishOldest() {
    Entry entry = std::move(entries.front());
    entries.pop_front();
    try {
      entry.work.get();
      entry.finish();
    } catch (...) {
      entry.fail(std::current_exception());
    }
  }
};

}  // namespace

void Worker::Enqueue(std::function<void()> work, std::function<void()> finish,
                     std::function<void(std::exception_ptr)> fail) {
  OpenJobs& jobs = PerApp<OpenJobs>();
  jobs.entries.push_back({jobs.threads.Start(std::move(work)), std::move(finish), std::move(fail)});
}

}  // namespace engine
