#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"

namespace engine {

ENUM(CloudStatus, Available, Disabled, Missing, UpdateRequired, UnavailableOther);

/// What push messages and analytics need of a phone, and the analytics switch. This is a stand-in that talks to nobody.
class CloudServices {
 public:
  static CloudStatus Check();
  /// Checks, and tries to mend what is missing. It never holds up the frame: `then` is called on the frame loop in a
  /// later frame, whatever came of it.
  static void CheckAndFix(Callback<> then);

  static void SetAnalyticsCollected(bool collected);
  static bool IsAnalyticsCollected();

  // The phone's side, for tests.
  static constexpr int kNever = -1;
  /// The status from now on, until this many attempts to mend it have been made.
  static void SetStatus(CloudStatus status, int fixesNeeded = kNever);
};

}  // namespace engine
