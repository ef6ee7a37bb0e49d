#pragma once

namespace engine {

/// Runs the current app in the open window, by the wall clock and at its target frame rate, until it quits.
void RunInWindow();

}  // namespace engine
