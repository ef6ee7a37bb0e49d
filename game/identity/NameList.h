#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace vexa {

/// The entries of the asset `<path>.txt`, one a line. Records point into such lists, so an empty line keeps its place
/// and a list only ever grows at its end. Throws when there is no such asset.
std::vector<std::string> LoadNameList(std::string_view path);

}  // namespace vexa
