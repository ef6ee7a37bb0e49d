#include "engine/ui/Alignment.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

void ParseValue(std::string_view text, Alignment& alignment) {
  constexpr std::string_view names[] = {"top-left", "top",         "top-right", "left",        "center",
                                        "right",    "bottom-left", "bottom",    "bottom-right"};
  const auto found = std::ranges::find(names, text);
  if (found == std::end(names))
    throw std::invalid_argument("expected center, left, right, top, bottom or a corner such as top-left");
  alignment = static_cast<Alignment>(found - names);
}

}  // namespace engine
