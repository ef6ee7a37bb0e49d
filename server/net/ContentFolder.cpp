#include "server/net/ContentFolder.h"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <sstream>

namespace server {
namespace {

/// Beside an installed program, or else in the checkout that it was built in.
std::string FindFolder() {
  std::error_code ignored;
  const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", ignored);
  const std::string installed = program.parent_path() / INSTALLED_CONTENT;
  return std::filesystem::is_directory(installed, ignored) ? installed : CONTENT_FOLDER;
}

}  // namespace

std::optional<std::string> ReadContentFile(const std::string& name) {
  const auto isPlain = [](unsigned char letter) {
    return std::isalnum(letter) || std::string_view("_-./").find(static_cast<char>(letter)) != std::string_view::npos;
  };
  if (!std::ranges::all_of(name, isPlain) || name.find("..") != std::string::npos) return std::nullopt;

  static const std::string folder = FindFolder();
  const std::string path = folder + "/" + name;
  if (std::error_code ignored; !std::filesystem::is_regular_file(path, ignored)) return std::nullopt;
  std::ostringstream bytes;
  bytes << std::ifstream(path, std::ios::binary).rdbuf();
  return bytes.str();
}

}  // namespace server
