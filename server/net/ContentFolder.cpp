#include "server/net/ContentFolder.h"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <sstream>

namespace server {

std::optional<std::string> ReadContentFile(const std::string& name) {
  const auto isPlain = [](unsigned char letter) {
    return std::isalnum(letter) || std::string_view("_-./").find(static_cast<char>(letter)) != std::string_view::npos;
  };
  if (!std::ranges::all_of(name, isPlain) || name.find("..") != std::string::npos) return std::nullopt;

  const std::string path = CONTENT_FOLDER "/" + name;
  if (std::error_code ignored; !std::filesystem::is_regular_file(path, ignored)) return std::nullopt;
  std::ostringstream bytes;
  bytes << std::ifstream(path, std::ios::binary).rdbuf();
  return bytes.str();
}

}  // namespace server
