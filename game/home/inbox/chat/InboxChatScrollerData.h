#pragma once

#include <cstdint>
#include <string>

namespace vexa {

/// One entry of a thread.
struct InboxChatScrollerData {
  std::string message;
  std::int64_t timestamp = 0;
  bool ownMessage = false;
  /// 0 until it has been drawn.
  float cellHeight = 0;
};

}  // namespace vexa
