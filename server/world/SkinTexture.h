#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace server {

/// The PNG that the content host keeps under `name`, "skins/" and a design's texture name; none for any other name.
/// It is painted when asked for: a tiling pattern, of one kind for each collection, in the design's colour.
std::optional<std::string> PaintSkinTexture(std::string_view name);

}  // namespace server
