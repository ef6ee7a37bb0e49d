#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"

namespace engine {

ENUM(ReviewError, None, StoreNotFound, RequestFailed, LaunchFailed, NotPrepared);

/// The store's sheet on which the player rates the app. A store decides by itself whether to show it, and the app only
/// learns that it is over; this stand-in shows none unless a test says so. Answers come in a later frame.
class StoreReview {
 public:
  using Done = Callback<void(ReviewError)>;

  /// Readies one launch.
  static void Prepare(Done done);
  static void Launch(Done done);

  // The store's side, for tests.
  /// What both operations end with from now on.
  static void SetError(ReviewError error);
  /// While true, a launch lasts until CloseSheet().
  static void SetShowsSheet(bool shows);
  static bool IsSheetOpen();
  static void CloseSheet();
  /// Those that didn't fail.
  static int LaunchCount();
};

}  // namespace engine
