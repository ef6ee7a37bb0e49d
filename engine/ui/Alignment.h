#pragma once

#include <string_view>

namespace engine {

/// One of nine places in a rectangle. Templates write "top-left", "top", …, "center", …, "bottom-right".
enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
void ParseValue(std::string_view text, Alignment& alignment);

}  // namespace engine
