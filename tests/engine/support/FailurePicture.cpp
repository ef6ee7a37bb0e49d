/*
 * Builds a PNG path under build/failures/ from the running test's suite and name, then has the
 * driver save the picture there inside a Guard.
 */
#include "tests/engine/support/FailurePicture.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "engine/core/Log.h"
#include "engine/driving/Driver.h"

namespace engine {

void SaveFailurePicture() {
  const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
  std::string name = std::string(test.test_suite_name()) + "." + test.name();
  // Parameterised tests have slashes in their names, which would otherwise act as directories.
  std::ranges::replace(name, '/', '-');
  const std::string file = std::filesystem::absolute("build/failures/" + name + ".png");
  Guard("picturing a failed test", [&] {
    Driver().SavePicture(file);
    std::printf("The screen at the end of %s: %s\n", name.c_str(), file.c_str());
  });
}

}  // namespace engine
