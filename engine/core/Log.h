#pragma once

#include <concepts>
#include <exception>
#include <string>
#include <string_view>

#include "engine/core/Event.h"

namespace engine {

ENUM(LogLevel, Info, Warning, Error, Exception);

struct LogEntry {
  LogLevel level;
  std::string text;
  /// For an exception: what was running when it was caught.
  std::string stack;
};

/// Writes to the error stream, and tells the running app's subscribers. Safe on any thread.
class Log {
 public:
  static void Info(std::string text) { Write({LogLevel::Info, std::move(text)}); }
  static void Warning(std::string text) { Write({LogLevel::Warning, std::move(text)}); }
  static void Error(std::string text) { Write({LogLevel::Error, std::move(text)}); }
  /// `place` says what was running.
  static void Exception(std::exception_ptr failure, std::string place);
  static void Write(LogEntry entry);

  /// Raised on the frame loop. What a subscriber logs reaches the stream, but no subscriber.
  static Event<LogEntry>& OnEntry();
  /// Whether entries reach the error stream; tests that expect many turn it off.
  static void SetPrinted(bool printed);
};

/// What a failure says of itself.
std::string MessageOf(std::exception_ptr failure);

/// A border for failures: runs `step`, logs what it throws, and tells whether it ran to its end. `place` says what was
/// running: a text, or a function that makes one and is only asked after a failure.
template <class Place, class Step>
bool Guard(const Place& place, Step&& step) {
  try {
    step();
    return true;
  } catch (...) {
    if constexpr (std::invocable<const Place&>)
      Log::Exception(std::current_exception(), place());
    else
      Log::Exception(std::current_exception(), std::string(place));
    return false;
  }
}

}  // namespace engine
