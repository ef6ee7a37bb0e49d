/*
 * Reads and writes files in one data folder, by relative paths. Questions go through Locate(),
 * which turns a refused path into an empty one that finds nothing; changes go through
 * LocateForChange(), which throws instead. Write() and its flushing kin fill a new file beside the
 * target and rename it into place. The folder is settled once per app: SetDataFolder() has to come
 * before whatever calls DataFolder(), which otherwise settles on a temporary one.
 */
#include "engine/platform/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <system_error>

#include "engine/assets/Assets.h"
#include "engine/core/App.h"
#include "engine/platform/TemporaryFolder.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

/// The ending of a file that is still being written. One that a kill left behind is a file like any other, so whoever
/// keeps a folder small finds it too.
constexpr std::string_view kUnfinished = ".unfinished~";

/// An open folder, closed with this or with the process, however that ends.
class OpenFolder {
 public:
  explicit OpenFolder(const fs::path& path) : handle_(open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {}
  OpenFolder(const OpenFolder&) = delete;
  ~OpenFolder() {
    if (handle_ >= 0) close(handle_);
  }

  /// False only when another holds it: a disk that knows no locks doesn't keep the app from starting.
  bool Lock() const { return flock(handle_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK; }
  void Flush() const { fsync(handle_); }

 private:
  int handle_;
};

enum class Flushed { No, Yes };

// `path` is empty until the folder is settled. `held` keeps a chosen folder locked for as long as
// this lives; `temporary` is filled only when none was chosen.
struct DataFolderChoice {
  std::string path;
  std::optional<OpenFolder> held;
  std::optional<TemporaryFolder> temporary;
};

[[noreturn]] void FailToWrite(const fs::path& path, int error) {
  throw std::system_error(error, std::generic_category(), "can't write " + path.string());
}

void MakeFolders(const fs::path& folder) {
  std::error_code ignored;
  if (folder.empty() || fs::is_directory(folder, ignored)) return;
  MakeFolders(folder.parent_path());
  // Another process may have made the folder since the check above, so a failed mkdir counts only
  // if there is still no folder.
  if (mkdir(folder.c_str(), S_IRWXU) != 0 && !fs::is_directory(folder, ignored)) FailToWrite(folder, errno);
}

/// Where a question looks: nowhere for a path that is refused.
fs::path Locate(std::string_view path) {
  if (path.empty()) return Files::DataFolder();
  return IsSafeRelativePath(path) ? fs::path(Files::DataFolder()) / path : fs::path();
}

fs::path LocateForChange(std::string_view path) {
  if (!IsSafeRelativePath(path)) throw std::invalid_argument("not a path in the data folder: " + std::string(path));
  return Locate(path);
}

fs::file_type TypeAt(const fs::path& path) {
  std::error_code ignored;
  return fs::status(path, ignored).type();
}

bool WriteAll(int file, std::string_view bytes) {
  while (!bytes.empty()) {
    // The system may take a part: if 6 of 10 bytes are written, the next round offers the last 4.
    // An interrupted call is simply repeated.
    const ssize_t written = write(file, bytes.data(), bytes.size());
    if (written < 0 && errno != EINTR) return false;
    if (written > 0) bytes.remove_prefix(written);
  }
  return true;
}

bool Stamp(int file, double utc) {
  double seconds = 0;
  // 12.25 becomes 12 seconds and 250,000,000 nanoseconds.
  const double fraction = std::modf(utc, &seconds);
  const timespec now = {static_cast<time_t>(seconds), static_cast<long>(fraction * 1e9)};
  const timespec times[] = {now, now};
  return futimens(file, times) == 0;
}

bool WriteNew(const fs::path& path, std::string_view bytes, Flushed flushed, double utc) {
  const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW | O_CLOEXEC, S_IRUSR | S_IWUSR);
  if (file < 0) return false;
  // The stamp follows the bytes, since writing sets the file's time, and the flush comes last to
  // cover both.
  const bool written = WriteAll(file, bytes) && Stamp(file, utc) && (flushed == Flushed::No || fsync(file) == 0);
  return close(file) == 0 && written;
}

/// `utc` becomes the file's time: its age is by the app's clock.
void Replace(const fs::path& target, std::string_view bytes, Flushed flushed, double utc) {
  const fs::path beside = target.string().append(kUnfinished);
  MakeFolders(target.parent_path());
  // A rename swaps the file in one step, so a reader finds the old or the new content whole. It
  // works only within one file system, hence the name beside the target.
  if (WriteNew(beside, bytes, flushed, utc) && rename(beside.c_str(), target.c_str()) == 0) return;
  // Kept now, since unlink() may overwrite it.
  const int error = errno;
  unlink(beside.c_str());
  FailToWrite(target, error);
}

std::vector<std::string> NamesIn(std::string_view folder, fs::file_type type) {
  std::vector<std::string> names;
  std::error_code ignored;
  for (const fs::directory_entry& entry : fs::directory_iterator(Locate(folder), ignored)) {
    // Looks at the entry itself, so symbolic links are left out. A folder that is refused or can't
    // be read gives no names.
    if (entry.symlink_status(ignored).type() == type) names.push_back(entry.path().filename());
  }
  std::ranges::sort(names);
  return names;
}

}  // namespace

void Files::SetDataFolder(const std::string& folder) {
  DataFolderChoice& choice = PerApp<DataFolderChoice>();
  if (!choice.path.empty()) throw std::logic_error("the data folder must be set once, before its first use");
  MakeFolders(fs::absolute(folder));
  if (!choice.held.emplace(folder).Lock()) throw std::runtime_error("it is running already with the data in " + folder);
  // Set last, so that a folder that another process holds doesn't count as chosen.
  choice.path = fs::absolute(folder);
}

const std::string& Files::DataFolder() {
  DataFolderChoice& choice = PerApp<DataFolderChoice>();
  if (choice.path.empty()) choice.path = choice.temporary.emplace().Path();
  return choice.path;
}

bool Files::Exists(std::string_view path) { return TypeAt(Locate(path)) == fs::file_type::regular; }

// Not the opposite of Exists(): both are false for a folder, or when the system can't tell. A
// refused path counts as missing.
bool Files::IsMissing(std::string_view path) { return TypeAt(Locate(path)) == fs::file_type::not_found; }

std::optional<std::string> Files::Read(std::string_view path) {
  std::error_code error;
  const auto size = fs::file_size(Locate(path), error);
  if (error) return std::nullopt;
  std::string bytes(size, '\0');
  // A file that has shrunk since its size was taken fails here, rather than coming back padded
  // with zeros.
  if (!std::ifstream(Locate(path), std::ios::binary).read(bytes.data(), size)) return std::nullopt;
  return bytes;
}

void Files::Write(std::string_view path, std::string_view bytes) {
  Replace(LocateForChange(path), bytes, Flushed::No, Clock::Utc());
}

void Files::WriteAndFlush(std::string_view path, std::string_view bytes) {
  WritingAndFlushing(path, std::string(bytes))();
}

std::function<void()> Files::WritingAndFlushing(std::string_view path, std::string bytes) {
  // The path is checked and the time taken now, while the writing waits for the call. The file
  // thus gets the time of the request, however late the result is run.
  return [target = LocateForChange(path), bytes = std::move(bytes), utc = Clock::Utc()] {
    Replace(target, bytes, Flushed::Yes, utc);
    // The rename is a change to the folder, so it needs a flush of its own to outlast a power cut.
    OpenFolder(target.parent_path()).Flush();
  };
}

std::string Files::CopyAside(std::string_view path) {
  for (int number = 1;; ++number) {
    // If "save.damaged-1" exists, a copy of "save" becomes "save.damaged-2".
    const std::string copy = std::string(path) + ".damaged-" + std::to_string(number);
    if (Exists(copy)) continue;
    fs::copy_file(LocateForChange(path), LocateForChange(copy));
    return copy;
  }
}

void Files::Delete(std::string_view path) {
  const fs::path target = LocateForChange(path);
  // A missing file is no error, and a folder is left alone.
  if (Exists(path)) fs::remove(target);
}

std::optional<double> Files::Age(std::string_view path) {
  struct stat status;
  if (stat(Locate(path).c_str(), &status) != 0 || !S_ISREG(status.st_mode)) return std::nullopt;
  // Measured by the same clock that Stamp() writes, so it is negative for a file stamped ahead of
  // it.
  return Clock::Utc() - (status.st_mtim.tv_sec + status.st_mtim.tv_nsec / 1e9);
}

bool Files::FolderExists(std::string_view folder) { return TypeAt(Locate(folder)) == fs::file_type::directory; }

std::vector<std::string> Files::List(std::string_view folder) { return NamesIn(folder, fs::file_type::regular); }

std::vector<std::string> Files::ListFolders(std::string_view folder) {
  return NamesIn(folder, fs::file_type::directory);
}

void Files::MakeFolder(std::string_view folder) { MakeFolders(LocateForChange(folder)); }

// The system itself refuses to remove a folder with something in it, and that refusal is ignored.
void Files::DeleteFolderIfEmpty(std::string_view folder) { rmdir(LocateForChange(folder).c_str()); }

}  // namespace engine
