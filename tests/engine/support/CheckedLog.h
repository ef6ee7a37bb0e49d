#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

namespace engine {

/// Keeps what is logged at a level or above, and fails the test for what it hasn't taken in the end. Declare it before
/// the app, so that it also hears that one's last steps.
class CheckedLog {
 public:
  explicit CheckedLog(LogLevel least) : least_(least) {}
  CheckedLog(const CheckedLog&) = delete;
  ~CheckedLog();

  /// To the app that is running now.
  void Listen();
  bool IsEmpty() const { return texts_.empty(); }
  /// The texts since the last call.
  std::vector<std::string> Take() { return std::exchange(texts_, {}); }

 private:
  LogLevel least_;
  std::vector<std::string> texts_;
};

}  // namespace engine
