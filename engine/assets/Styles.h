#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Math.h"

namespace engine {

struct XmlElement;
class XmlFile;

/// The colour table and the styles of assets/styles.xml, read at first use.
class Styles {
 public:
  /// "#RRGGBB", "#RRGGBBAA", a colour's name, or either with an alpha behind it ("accent 0.4"). Throws on anything
  /// else.
  static engine::Color Color(std::string_view text);
  /// The colour of this name, if the table has one.
  static std::optional<engine::Color> FindColor(std::string_view name);
  static const std::map<std::string, engine::Color, std::less<>>& AllColors();

  /// Replaces the element's `style` attribute by what those styles set. A later style wins over an earlier one, and
  /// the element's own attributes over all.
  static void Expand(XmlElement& element, XmlFile& file);
};

}  // namespace engine
