#pragma once

#include <atomic>
#include <chrono>
#include <memory>

#include "engine/platform/WebRequest.h"

namespace engine {

/// One request on its way, shared by the frame loop and the web thread.
struct Transfer {
  const WebRequest request;
  /// A PEM file of certificate authorities; empty for the system's.
  const std::string authoritiesFile;
  /// The web thread's until `finished`.
  WebReply reply;
  std::atomic<bool> finished = false;
  std::atomic<bool> aborted = false;
};

/// The thread behind `Web`, which alone uses it. It knows nothing of the app or its clock.
class WebThread {
 public:
  WebThread();
  /// Hangs up on whatever still runs.
  ~WebThread();

  std::shared_ptr<Transfer> Start(WebRequest request, std::string authoritiesFile);
  /// The transfer finishes soon after, with its connection closed. Had it no whole reply, later transfers use only
  /// connections that are opened from now on.
  void Abort(Transfer& transfer);

  /// How many were started and haven't finished.
  int RunningCount() const;
  /// Returns when a transfer has finished since the last call, or after this long.
  void WaitForNews(std::chrono::microseconds longest);

 private:
  class Worker;
  std::unique_ptr<Worker> worker_;
};

}  // namespace engine
