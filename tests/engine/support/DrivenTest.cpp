#include "tests/engine/support/DrivenTest.h"

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Files.h"

namespace engine {

DrivenTest::~DrivenTest() {
  app.reset();
  EXPECT_THAT(errors_, testing::IsEmpty()) << "errors were logged that the test didn't take";
}

void DrivenTest::Start(double utc) {
  app.emplace(App::Options{.utc = utc});
  Log::OnEntry().Add([this](const LogEntry& entry) {
    if (entry.level == LogLevel::Error || entry.level == LogLevel::Exception) errors_.push_back(entry.text);
  });
  Files::SetDataFolder(data.Path());
  showcase = Showcase::Create(Color::Black());
  driver = {};
}

Ref<Object> DrivenTest::Show(std::string_view xml) { return Template::Parse(xml)->Instantiate(showcase.canvas); }

void DrivenTest::Restart(double secondsLater) {
  AppEvents::Quit();
  Start(Clock::Utc() + secondsLater);
}

std::vector<std::string> DrivenTest::TakeErrors() { return std::exchange(errors_, {}); }

}  // namespace engine
