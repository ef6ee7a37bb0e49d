#pragma once

#include <string_view>

namespace vexa {

/// Whether a page's or dialog's template lies in a folder "older". It serves its state only while no other does.
inline bool IsOlderGeneration(std::string_view path) { return path.find("/older/") != std::string_view::npos; }

}  // namespace vexa
