#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/core/App.h"
#include "engine/platform/TemporaryFolder.h"
#include "tests/engine/support/CheckedLog.h"

namespace engine {

/// An app with an asset folder of the test's own. A test fails on warnings and errors that it doesn't take.
class AssetTest : public testing::Test {
 protected:
  AssetTest();
  ~AssetTest() override;

  void Write(const std::string& path, const std::string& contents) const;
  /// The warnings and errors since the last call.
  std::vector<std::string> TakeLog() { return log_.Take(); }

 private:
  TemporaryFolder folder_;
  CheckedLog log_{LogLevel::Warning};

 protected:
  App app;
};

}  // namespace engine
