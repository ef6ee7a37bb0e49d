#include "engine/platform/Window.h"

#include <SDL.h>
#include <gmock/gmock.h>

#include <chrono>
#include <functional>
#include <thread>

#include "engine/assets/Template.h"
#include "engine/core/App.h"
#include "engine/driving/Showcase.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/WindowLoop.h"
#include "engine/ui/InputField.h"

namespace engine {
namespace {

constexpr double kAway = 1.5;

/// What runs in a process of its own, since a window stays open for as long as its process lives. It is the real loop,
/// in a window that nobody sees.
class WindowTest : public testing::Test {
 protected:
  WindowTest() { GTEST_FLAG_SET(death_test_style, "threadsafe"); }

  /// Calls `onFrame` with each frame's number until it answers false. Never returns.
  [[noreturn]] static void Run(const std::function<void()>& setUp, const std::function<bool(int)>& onFrame) {
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    Window::Open("test", {640, 360});
    {
      App app({.stepped = false});
      setUp();
      int frame = 0;
      app.At(Phase::Input).Add([&] {
        if (!onFrame(++frame)) AppEvents::Quit();
      });
      RunInWindow();
    }
    std::exit(HasFailure() ? EXIT_FAILURE : EXIT_SUCCESS);
  }

  static void Send(SDL_WindowEventID kind) {
    SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = Uint8(kind)}};
    SDL_PushEvent(&event);
  }
};

// As on a phone, the loop hears of the way out and of the return at once, long after the last frame.
TEST_F(WindowTest, TimeInTheBackgroundIsNoGameTime) {
  const auto check = [] {
    double gameTime = 0, realTime = 0, utc = 0;
    const auto onPause = [&](bool paused) {
      if (paused) {
        gameTime = Clock::GameTime();
        realTime = Clock::RealTime();
        utc = Clock::Utc();
        return;
      }
      EXPECT_EQ(Clock::GameTime(), gameTime);
      EXPECT_GE(Clock::RealTime(), realTime + kAway) << "those who ask how long the app was away must get an answer";
      EXPECT_GE(Clock::Utc(), utc + kAway);
    };
    const auto onFrame = [&](int frame) {
      if (frame == 4) EXPECT_LT(Clock::GameTime(), gameTime + kAway / 2);
      if (frame != 3) return frame < 4;
      Send(SDL_WINDOWEVENT_MINIMIZED);
      Send(SDL_WINDOWEVENT_RESTORED);
      std::this_thread::sleep_for(std::chrono::duration<double>(kAway));
      return true;
    };
    Run([&] { AppEvents::OnPause().Add(onPause); }, onFrame);
  };
  EXPECT_EXIT(check(), testing::ExitedWithCode(EXIT_SUCCESS), "");
}

TEST_F(WindowTest, TheKeyboardIsThereWhileAFieldHasTheFocus) {
  const auto check = [] {
    Ref<InputField> first, second;
    const auto setUp = [&] {
      const Showcase showcase = Showcase::Create(Color::Black());
      const auto add = [&] {
        const char* field = R"(<object size="200 60"><InputField/><text name="textLabel" fill="0"/></object>)";
        return Template::Parse(field)->Instantiate(showcase.canvas)->Get<InputField>();
      };
      first = add();
      second = add();
    };
    Run(setUp, [&](int frame) {
      switch (frame) {
        case 1:
          EXPECT_FALSE(SDL_IsTextInputActive());
          first->Focus();
          EXPECT_TRUE(SDL_IsTextInputActive());
          return true;
        case 2:
          second->Focus();
          EXPECT_TRUE(SDL_IsTextInputActive());
          return true;
        case 3: second->GetObject().Destroy(); return true;
        default: EXPECT_FALSE(SDL_IsTextInputActive()); return false;
      }
    });
  };
  EXPECT_EXIT(check(), testing::ExitedWithCode(EXIT_SUCCESS), "");
}

}  // namespace
}  // namespace engine
