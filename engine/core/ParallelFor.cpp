#include "engine/core/ParallelFor.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {
namespace {

/// One call's batches; each thread takes the next until none is left.
struct Work {
  std::size_t count;
  FunctionRef<void(std::size_t, std::size_t)> batch;
  std::atomic<std::size_t> next = 0;
  std::atomic<bool> failed = false;
  std::exception_ptr failure;

  void Help() {
    try {
      for (std::size_t begin; !failed && (begin = next.fetch_add(kParallelBatch)) < count;)
        batch(begin, std::min(begin + kParallelBatch, count));
    } catch (...) {
      if (!failed.exchange(true)) failure = std::current_exception();
    }
  }
};

/// The process's worker threads. They keep nothing between calls, so they needn't end with an app.
class Workers {
 public:
  Workers() {
    constexpr unsigned kMostThreads = 4;  // with more, waking them costs more than they save on a mesh
    for (unsigned i = 1; i < std::min(std::thread::hardware_concurrency(), kMostThreads); ++i)
      threads_.emplace_back([this](std::stop_token stop) { Serve(stop); });
  }

  /// The caller works too, and waits only for workers that joined in: never for one that is slow to wake.
  void Run(Work& work) {
    if (taken_.exchange(true)) return work.Help();
    Offer(&work);
    work.Help();
    Offer(nullptr);
    std::unique_lock lock(mutex_);
    finished_.wait(lock, [this] { return helping_ == 0; });
    taken_ = false;
  }

 private:
  void Offer(Work* work) {
    std::lock_guard lock(mutex_);
    offered_ = work;
    if (work) wanted_.notify_all();
  }

  void Serve(std::stop_token stop) {
    std::unique_lock lock(mutex_);
    while (wanted_.wait(lock, stop, [this] { return offered_ != nullptr; })) {
      Work& work = *offered_;
      ++helping_;
      lock.unlock();
      work.Help();
      lock.lock();
      offered_ = nullptr;
      if (--helping_ == 0) finished_.notify_one();
    }
  }

  std::atomic<bool> taken_ = false;
  std::mutex mutex_;
  std::condition_variable_any wanted_;
  std::condition_variable finished_;
  Work* offered_ = nullptr;
  int helping_ = 0;
  std::vector<std::jthread> threads_;  // last, so that they are joined while the rest still stands
};

}  // namespace

void ParallelForBatches(std::size_t count, FunctionRef<void(std::size_t, std::size_t)> batch) {
  static Workers workers;
  Work work{count, batch};
  if (count > kParallelBatch)
    workers.Run(work);
  else
    work.Help();
  if (work.failure) std::rethrow_exception(work.failure);
}

}  // namespace engine
