#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {

/// Shows the real templates of assets/Controls, and counts the calls of one action.
class ControlTest : public DrivenTest {
 protected:
  /// `<use template="Controls/…" name="control" attributes/>`, and its `T`. No frame runs.
  template <class T>
  Ref<T> Use(std::string_view name, std::string_view attributes = "") {
    return Show(Format(R"(<use template="Controls/{0}" name="control" {1}/>)", name, attributes))->Get<T>();
  }

  Callback<> Action() {
    return [this] { ++runs; };
  }

  /// Lets the thumb come down at each of these times, counted from the first, whether it has looked or not.
  void TapAt(const std::vector<double>& times) {
    const double began = Clock::GameTime();
    for (const double time : times) {
      driver.WaitUntil([&] { return Clock::GameTime() - began >= time - Clock::kTolerance; });
      driver.Tap(driver.PointOf("control"));
    }
  }

  static Color Registered(std::string_view key) { return ColorUtility::Instance().GetColor(key); }

  int runs = 0;
};

}  // namespace vexa
