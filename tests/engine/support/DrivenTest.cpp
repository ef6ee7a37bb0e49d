#include "tests/engine/support/DrivenTest.h"

#include "engine/assets/Template.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Files.h"
#include "tests/engine/support/FailurePicture.h"

namespace engine {

DrivenTest::~DrivenTest() {
  if (app && (HasFailure() || !errors_.IsEmpty())) SaveFailurePicture();
  app.reset();
}

void DrivenTest::Start(double utc) {
  app.emplace(App::Options{.utc = utc});
  errors_.Listen();
  Files::SetDataFolder(data.Path());
  showcase = Showcase::Create(Color::Black());
  driver = {};
}

Ref<Object> DrivenTest::Show(std::string_view xml) { return Template::Parse(xml)->Instantiate(showcase.canvas); }

void DrivenTest::Restart(double secondsLater) {
  AppEvents::Quit();
  Start(Clock::Utc() + secondsLater);
}

}  // namespace engine
