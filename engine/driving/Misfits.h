#pragma once

#include <string>
#include <vector>

namespace engine {

/// The labels on the screen that somebody should look at, a line each: those that show a term instead of its text,
/// stick out of their rectangle or the screen, are cut short or tiny, or lie over another on their canvas.
std::vector<std::string> FindMisfits();

}  // namespace engine
