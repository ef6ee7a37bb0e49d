#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace server {

/// The PNG that the content host keeps under `name`, "skins/" and a design's texture name; none for any other name.
/// It is painted when asked for: the design's pattern, twice as wide as high, as weapons wear it from the side.
std::optional<std::string> PaintSkinTexture(std::string_view name);

}  // namespace server
