#include "tests/engine/support/AssetTest.h"

#include <filesystem>
#include <fstream>

#include "engine/assets/Assets.h"

namespace engine {

AssetTest::AssetTest() {
  Assets::AddFolder(folder_.Path());
  Log::SetPrinted(false);
  log_.Listen();
}

AssetTest::~AssetTest() { Log::SetPrinted(true); }

void AssetTest::Write(const std::string& path, const std::string& contents) const {
  const std::filesystem::path file = std::filesystem::path(folder_.Path()) / path;
  std::filesystem::create_directories(file.parent_path());
  std::ofstream(file, std::ios::binary) << contents;
}

}  // namespace engine
