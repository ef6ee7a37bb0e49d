#pragma once

#include <optional>
#include <string>

namespace server {

/// A file of server/content/, such as "videos/intro_480p.mp4". None for any name that doesn't plainly lie in there.
std::optional<std::string> ReadContentFile(const std::string& name);

}  // namespace server
