#pragma once

#include <deque>
#include <string>
#include <utility>

#include "server/SampleServer.h"
#include "server/net/Listener.h"

namespace server {

/// The last answers to deeds. A client whose reply was lost sends its request again under the same id: that is no new
/// deed, and gets the first answer. They aren't saved with the world, since no id outlives the app that gave it.
class RecentAnswers {
 public:
  /// The body that this request was answered with before; null for a new one.
  const std::string* To(const Request& request) const;
  /// A failed request has done nothing, and what only asks may be asked again: neither is kept.
  void Keep(const Request& request, const Response& response);

 private:
  std::deque<std::pair<std::string, std::string>> bodiesById_;  // the latest last
};

}  // namespace server
