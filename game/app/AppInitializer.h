#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/app/Config.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

/// Brings the game up, a step a frame, as far as the connecting page.
class AppInitializer : public Component {
  COMPONENT(AppInitializer)

 public:
  /// Puts the scene and the initializer into an empty app. It starts in the next frame, so its fields can still be set.
  static Ref<AppInitializer> Launch();

  // The developers' testing mode. None of the fields counts without the first.
  bool isTestingMode = false;
  /// Leaves the scene as it is.
  bool isTestOptionJustRun = false;
  /// The session's token, for a first page that skips the login.
  std::string token;
  bool enableTestServer = false;
  Config::DEV_SERVERS testServer = Config::DEV_SERVERS::TEST_SERVER1;
  /// Only with a test server.
  bool enableAdminSimulation = false;
  // Two choices of a first page; the former wins.
  bool isTestOptionCurrent = false;
  PageState testPageStateCurrent = PageState::EMPTY;
  bool isTestOptionSpecific = false;
  PageState testPageStateSpecific = PageState::EMPTY;

 private:
  void Start() override { StartTask(StartUp()); }

  Task StartUp();
  void StartInTestingMode();
  PageState TestFirstPage() const;
};

}  // namespace vexa
