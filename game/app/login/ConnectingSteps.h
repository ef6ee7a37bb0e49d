#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
}

namespace vexa {

/// What the connecting views have in common. The tasks are for the view to start.
class ConnectingSteps {
 public:
  /// The failure that no connection mends: the device refuses to keep the login.
  static constexpr const char* kCannotSave = "the login token can't be kept";

  /// For when the view comes up: from now on a failed login is its to show.
  void Begin(Callback<void(const std::string&)> showFail);
  /// Finds the device's token and logs in, but not before the view has been up for half a second.
  Task Connect() const;

  /// Sets the dots behind the text, and counts them up for ever.
  static Task AnimateDots(Ref<Label> text, Ref<Label> dots);

 private:
  double connectTime = 0;
};

}  // namespace vexa
