#pragma once

#include <gmock/gmock.h>

#include <optional>
#include <string>
#include <vector>

#include "engine/core/App.h"
#include "engine/driving/Driver.h"
#include "engine/driving/Showcase.h"
#include "engine/platform/TemporaryFolder.h"
#include "tests/engine/support/CheckedLog.h"

namespace engine {

/// A stepped app with a data folder of its own, a camera with a canvas of 1280 x 720, and a driver.
/// An error or exception that is logged and not taken with TakeErrors() fails the test. A failed test leaves a picture
/// of its last screen.
///
///     class ButtonTest : public DrivenTest {};
///     TEST_F(ButtonTest, Clicks) {
///       Show(R"(<image name="ok" size="200 80"><Button/></image>)");
///       driver.Tap("ok");
///     }
class DrivenTest : public testing::Test {
 protected:
  /// Noon on 15 June 2025, UTC.
  static constexpr double kStartUtc = 1'749'988'800;

  DrivenTest() { Start(kStartUtc); }
  ~DrivenTest() override;

  /// Puts a template, given as XML, on the canvas. No frame runs.
  Ref<Object> Show(std::string_view xml);
  /// Quits the app and, this much later by the clock, starts an empty one with the same data folder.
  void Restart(double secondsLater = 0);
  /// The errors and exceptions logged since the last call.
  std::vector<std::string> TakeErrors() { return errors_.Take(); }

  TemporaryFolder data;
  std::optional<App> app;
  Showcase showcase;
  Driver driver;

 private:
  void Start(double utc);

  CheckedLog errors_{LogLevel::Error};
};

}  // namespace engine
