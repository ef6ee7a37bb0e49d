#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"

namespace engine {

/// What passes between the app and the system around it. The window reports here, and a test can play its part.
/// A listener's failure is logged and ends alone.
class AppEvents {
 public:
  /// Raised when the app gains (true) or loses the player's attention. It begins with it.
  static Event<bool>& OnFocus();
  static void SetFocus(bool focused);

  /// Raised when the app goes to the background (true) or returns. A paused app has no focus.
  static Event<bool>& OnPause();
  static void SetPaused(bool paused);

  /// Raised once, while everything is still there. The app loses focus first, as it would on a phone.
  static Event<>& OnQuit();
  /// Asks whoever runs the frames to end the app after this one.
  static void Quit();
  static bool IsQuitting();

  /// Hands an https or store ("market://") link to the system, if a window is open. Any other is logged and refused.
  static bool OpenLink(const std::string& link);
  static const std::vector<std::string>& OpenedLinks();
};

}  // namespace engine
