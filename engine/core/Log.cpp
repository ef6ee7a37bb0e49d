/*
 * Prints each entry on the calling thread, then passes it to the current app's subscribers. An
 * entry from another thread goes through the app's mailbox and enters Tell again from there.
 * Without a current app, printing is all that happens.
 */
#include "engine/core/Log.h"

#include <atomic>
#include <cstdio>
#include <mutex>
#include <thread>

#include "engine/core/App.h"

namespace engine {
namespace {

std::atomic<bool> printed = true;

/// The running app's subscribers, and the way to them from other threads.
class Subscribers {
 public:
  Subscribers() {
    const std::lock_guard lock(mutex_);
    current_ = this;
  }
  ~Subscribers() {
    const std::lock_guard lock(mutex_);
    current_ = nullptr;
  }

  static void Tell(const LogEntry& entry) {
    std::unique_lock lock(mutex_);
    if (!current_) return;
    // The posted call holds its own copy of the entry and looks up the current subscribers afresh,
    // so it does nothing if they are gone by then.
    if (std::this_thread::get_id() != current_->frameThread_) return current_->mailbox_->Post([entry] { Tell(entry); });
    // A subscriber that logs comes back into Tell on this thread and would deadlock on a mutex
    // still held.
    lock.unlock();
    current_->Raise(entry);
  }

  Event<LogEntry> onEntry;

 private:
  void Raise(const LogEntry& entry) {
    // Also stops the loop in which Guard logs a subscriber's failure and that entry sets off the
    // same subscriber again.
    if (std::exchange(telling_, true)) return;
    Guard("a subscriber of the log", [&] { onEntry.Raise(entry); });
    telling_ = false;
  }

  static inline std::mutex mutex_;
  static inline Subscribers* current_ = nullptr;

  const std::thread::id frameThread_ = std::this_thread::get_id();
  const std::shared_ptr<Mailbox> mailbox_ = App::Current().GetMailbox();
  bool telling_ = false;
};

void Print(const LogEntry& entry) {
  std::string line = entry.level == LogLevel::Info ? entry.text : NameOf(entry.level) + ": " + entry.text;
  if (!entry.stack.empty()) line += " (in " + entry.stack + ")";
  std::fprintf(stderr, "%s\n", line.c_str());
}

}  // namespace

void Log::Exception(std::exception_ptr failure, std::string place) {
  Write({LogLevel::Exception, MessageOf(failure), std::move(place)});
}

void Log::Write(LogEntry entry) {
  if (printed) Print(entry);
  Subscribers::Tell(entry);
}

Event<LogEntry>& Log::OnEntry() { return PerApp<Subscribers>().onEntry; }

void Log::SetPrinted(bool value) { printed = value; }

std::string MessageOf(std::exception_ptr failure) {
  try {
    // An exception_ptr can only be looked into by throwing it again; a null one gives an empty
    // text.
    if (failure) std::rethrow_exception(failure);
    return "";
  } catch (const std::exception& error) {
    return error.what();
  } catch (...) {
    return "An unknown failure";
  }
}

}  // namespace engine
