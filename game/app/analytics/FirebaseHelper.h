#pragma once

#include "engine/platform/CloudServices.h"
#include "game/Engine.h"

namespace vexa {

class FirebaseHelper {
 public:
  /// Switches the collection of analytics on once the device has checked its dependencies, whatever it found.
  static void InitFirebase() {
    CloudServices::CheckAndFix([] { CloudServices::SetAnalyticsCollected(true); });
  }
};

}  // namespace vexa
