#include "tests/engine/support/AssetTest.h"

#include <unistd.h>

#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/core/Log.h"

namespace engine {

AssetTest::AssetTest() : folder_(std::filesystem::temp_directory_path() / ("vexa-assets-" + std::to_string(getpid()))) {
  Assets::AddFolder(folder_);
  Log::SetPrinted(false);
  Log::OnEntry().Add([this](const LogEntry& entry) {
    if (entry.level != LogLevel::Info) log_.push_back(entry.text);
  });
}

AssetTest::~AssetTest() {
  for (const std::string& line : log_) ADD_FAILURE() << line;
  Log::SetPrinted(true);
  std::filesystem::remove_all(folder_);
}

void AssetTest::Write(const std::string& path, const std::string& contents) const {
  std::filesystem::create_directories((folder_ / path).parent_path());
  std::ofstream(folder_ / path, std::ios::binary) << contents;
}

}  // namespace engine
