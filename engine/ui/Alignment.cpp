#include "engine/ui/Alignment.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

void ParseValue(std::string_view text, Alignment& alignment) {
  constexpr std::string_view kNames[] = {"top-left", "top",         "top-right", "left",        "center",
                                         "right",    "bottom-left", "bottom",    "bottom-right"};
  const auto found = std::ranges::find(kNames, text);
  if (found == std::end(kNames))
    throw std::invalid_argument("expected center, left, right, top, bottom or a corner such as top-left");
  alignment = static_cast<Alignment>(found - kNames);
}

}  // namespace engine
