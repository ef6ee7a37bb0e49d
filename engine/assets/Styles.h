#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Math.h"

namespace engine {

/// The colour table of assets/styles.xml, for code.
class Styles {
 public:
  /// "#RRGGBB", "#RRGGBBAA", a colour's name, or either with an alpha behind it ("accent 0.4"). Throws on anything else.
  static engine::Color Color(std::string_view text);
  /// The colour of this name, if the table has one.
  static std::optional<engine::Color> FindColor(std::string_view name);
};

}  // namespace engine
