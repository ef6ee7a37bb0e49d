#pragma once

#include <string>

#include "engine/core/Event.h"

namespace engine {

struct PushMessage {
  std::string id;
  /// The player opened the app by tapping its notification.
  bool tapped = false;
};

/// Messages that a server pushes to the device. This is a stand-in that talks to nobody.
/// Both events come at the beginning of a frame, and wait until somebody listens.
class PushMessaging {
 public:
  /// Brings the device's token once a run, and again when it changes.
  static Event<std::string>& OnToken();
  static Event<PushMessage>& OnMessage();

  // The service's side, for tests.
  static void ChangeToken(std::string token);
  static void Deliver(PushMessage message);
};

}  // namespace engine
