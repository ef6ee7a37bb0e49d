#pragma once

#include "engine/core/Callback.h"
#include "game/ui/framework/PageOptions.h"

namespace vexa {

/// What the viewer tells the forced tutorial. Outside that, all of it does nothing.
struct ViewerTutorial {
  /// How the player got on, which chooses the coach's next words.
  enum class Trigger { WatchedToTheEnd, FastForwarded, Skipped };

  static void SetTextBoxVisible(bool visible);
  /// Completes the current step, and leaves the screen open to taps.
  static void Report(Trigger trigger, int round);
  /// Completes the current step; the tutorial opens the post-match page.
  static void ReportEnd(int round, const PageOptions& postMatchOptions);
  /// Completes the current step, and calls back when the next one is done too.
  static void Interrupt(Callback<> resume);
};

}  // namespace vexa
