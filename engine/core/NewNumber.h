#pragma once

#include <cstdint>

namespace engine {

/// A number that is never given twice, and never 0; on any thread. What is too large to be compared, such as a mesh,
/// takes a new one whenever it changes.
std::int64_t NewNumber();

}  // namespace engine
