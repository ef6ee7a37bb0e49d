#include "server/save/SaveFolder.h"

#include <fcntl.h>
#include <unistd.h>

#include <cinttypes>
#include <fstream>
#include <system_error>

namespace server {
namespace {

namespace fs = std::filesystem;

void MakeFolders(const fs::path& folder) {
  if (folder.empty() || fs::is_directory(folder)) return;
  MakeFolders(folder.parent_path());
  fs::create_directory(folder);
  fs::permissions(folder, fs::perms::owner_all);
}

bool WriteThrough(const fs::path& path, std::string_view bytes) {
  const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW | O_CLOEXEC, S_IRUSR | S_IWUSR);
  if (file < 0) return false;
  while (!bytes.empty()) {
    const ssize_t written = write(file, bytes.data(), bytes.size());
    if (written < 0 && errno != EINTR) break;
    if (written > 0) bytes.remove_prefix(written);
  }
  const bool isWhole = bytes.empty() && fdatasync(file) == 0;
  return close(file) == 0 && isWhole;
}

/// Makes a rename outlast a power cut. It has taken effect already, so a failure here is not the write's.
void FlushNames(const fs::path& folder) {
  const int file = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (file < 0) return;
  fsync(file);
  close(file);
}

}  // namespace

std::string Checksum(std::string_view bytes) {
  std::uint64_t sum = 0xCBF29CE484222325;  // FNV-1a
  for (const char byte : bytes) sum = (sum ^ static_cast<unsigned char>(byte)) * 0x100000001B3;
  char digits[17];
  std::snprintf(digits, sizeof digits, "%016" PRIx64, sum);
  return digits;
}

std::optional<std::string> SaveFolder::Read(const std::string& name) const {
  const fs::path path = path_ / name;
  std::error_code error;
  const auto size = fs::file_size(path, error);
  if (error == std::errc::no_such_file_or_directory) return std::nullopt;
  std::string bytes(error ? 0 : size, '\0');
  if (error || !std::ifstream(path, std::ios::binary).read(bytes.data(), std::ssize(bytes)))
    throw Unreadable("can't read " + path.string());
  return bytes;
}

std::vector<std::string> SaveFolder::List(const std::string& folder) const {
  std::vector<std::string> names;
  if (!fs::is_directory(path_ / folder)) return names;
  for (const fs::path& file : fs::directory_iterator(path_ / folder)) names.push_back(folder / file.filename());
  return names;
}

void SaveFolder::Write(const std::string& name, std::string_view bytes, const std::string& formerName) const {
  const fs::path target = path_ / name, unfinished = path_ / "unfinished~";
  MakeFolders(target.parent_path());
  if (!WriteThrough(unfinished, bytes)) {
    const int error = errno;
    unlink(unfinished.c_str());
    throw std::system_error(error, std::generic_category(), "can't write " + target.string());
  }
  if (!formerName.empty() && fs::exists(target)) fs::rename(target, path_ / formerName);
  fs::rename(unfinished, target);
  FlushNames(target.parent_path());
}

void SaveFolder::Delete(const std::string& name) const { unlink((path_ / name).c_str()); }

fs::path SaveFolder::SetAside(const std::string& name) {
  for (int number = 1; aside_.empty(); ++number)
    if (const fs::path free = path_ / ("set-aside-" + std::to_string(number)); !fs::exists(free)) aside_ = free;
  MakeFolders((aside_ / name).parent_path());
  fs::rename(path_ / name, aside_ / name);
  return aside_ / name;
}

}  // namespace server
