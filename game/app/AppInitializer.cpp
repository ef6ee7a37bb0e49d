/*
 * Builds the scene and brings the app up over several frames. `Launch` restores the language
 * before it instantiates anything; the `StartUp` task then shows the loading page, reaches for the
 * managers one by one and ends in `AppManager::StartApp`. In testing mode it takes the token,
 * server and first page from the fields instead.
 */
#include "game/app/AppInitializer.h"

#include "engine/assets/Template.h"
#include "game/app/AppManager.h"
#include "game/app/DataManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(AppInitializer, Component, isTestingMode, isTestOptionJustRun, token, enableTestServer, testServer,
                   enableAdminSimulation, isTestOptionCurrent, testPageStateCurrent, isTestOptionSpecific,
                   testPageStateSpecific)

namespace {

// Throws where a template can't be loaded, so `Launch` needs no check of its own. "Scene" is
// reported as assets/Scene.xml.
Ref<Object> Instantiate(std::string_view path) {
  const Ref<Template> loaded = Template::Load(path);
  if (!loaded) throw std::runtime_error(Format("assets/{0}.xml is missing or broken", path));
  return loaded->Instantiate();
}

}  // namespace

Ref<AppInitializer> AppInitializer::Launch() {
  Localization::Instance().RestoreLanguage();
  Instantiate("Scene");
  return Instantiate("StartUp")->Get<AppInitializer>();
}

Task AppInitializer::StartUp() {
  // Ends before any manager is asked for.
  if (isTestingMode && isTestOptionJustRun) co_return;
  if (isTestingMode) PageManager::Instance()->ClearPageHolder();
  DataManager::Instance();
  co_await NextFrame();

  PageManager::Instance()->ShowPage(PageState::LOADING, false);
  co_await NextFrame();

  APICallManager::Instance();
  co_await NextFrame();

  const Ref<AppManager> appManager = AppManager::Instance();
  co_await NextFrame();

  if (isTestingMode) co_return StartInTestingMode();
  DataManager::Instance().SetFacebookToken("");
  // Has to come before `StartApp`, which shows this page at once and does nothing on later calls.
  appManager->SetFirstPageAfterLogin(PageState::CONNECTING);
  co_await NextFrame();

  appManager->StartApp();
}

void AppInitializer::StartInTestingMode() {
  DataManager::Instance().SetApiToken(token);
  Config::Testing().ENABLE_TEST_SERVER = enableTestServer;
  // Without a test server, the server and the simulation keep their settings, whatever the fields
  // say.
  if (enableTestServer) {
    Config::Testing().DEV_SERVER = testServer;
    Config::Testing().ENABLE_ADMIN_SIMULATION = enableAdminSimulation;
  }
  AppManager::Instance()->SetFirstPageAfterLogin(TestFirstPage());
  AppManager::Instance()->StartApp();
}

PageState AppInitializer::TestFirstPage() const {
  if (isTestOptionCurrent) return testPageStateCurrent;
  // With neither option, a test begins at the same page as a normal start.
  return isTestOptionSpecific ? testPageStateSpecific : PageState::CONNECTING;
}

}  // namespace vexa
