#include "server/save/SaveReader.h"

#include <mutex>
#include <set>

namespace server {

std::string_view SaveReader::Lasting(std::string text) {
  static std::mutex mutex;
  static std::set<std::string> texts;
  std::lock_guard lock(mutex);
  return *texts.insert(std::move(text)).first;
}

}  // namespace server
