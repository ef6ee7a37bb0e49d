#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/driving/Driver.h"
#include "engine/platform/TemporaryFolder.h"
#include "game/ui/framework/PageOptions.h"
#include "game/ui/framework/PageState.h"
#include "server/SampleServer.h"

namespace server {
struct Team;
}

namespace vexa {

class AppInitializer;

/// The real app without a window, its clock stepped, its zone UTC and its language English, with the sample server
/// beside it. Tests derive from `GameTest`; a benchmark holds one of these.
///
/// It begins as an empty app whose settings name the server, so that settings, preferences and the server's faults can
/// be prepared before `Start` or `LogIn`. The hints and home's help count as done, unless "hints" is set to "on".
class RunningGame {
 public:
  /// Noon on 15 June 2025, UTC.
  static constexpr double kStartUtc = 1'749'988'800;
  /// Whether the server gives a token that it has never seen the home team, or answers it as a new device.
  enum class Device { HasTeam, New };

  explicit RunningGame(Device device = Device::HasTeam, std::uint32_t worldSeed = 1);
  ~RunningGame();

  /// Launches the game as `main` does. No frame runs.
  Ref<AppInitializer> Start();
  /// Starts the game, unless it runs, and waits until the home page can be used.
  void LogIn();
  /// The same with no matches at home, and so no logos: for those who count what is drawn or cached.
  void LogInWithoutMatches();
  /// Quits the app and, this much later by the clock, opens an empty one with the same data folder and server.
  void Reopen(double secondsLater = 0);
  /// The same, and starts the game in it.
  void Restart(double secondsLater = 0);

  /// Asks for a page as a button would, and waits for it.
  void Open(PageState page, PageOptions options = {});
  /// Until that page has announced itself and the load screen has gone.
  void WaitForPage(PageState page);
  PageState CurrentPage() const;
  /// Whether the load screen is up.
  static bool IsLoading();

  /// What the server knows of the player's team now; before the login, of the home team.
  server::Team OwnTeam() const;
  void ChangeOwnTeam(const std::function<void(server::Team&)>& change);
  /// Puts the organisation this far into a level, with no talent learnt.
  void SetLevel(int level, int extraXp = 0);
  /// The "data" of the server's usual reply to the player. The game sees nothing of it.
  Json Ask(std::string path, server::Fields fields = {});
  /// Answers the next request for `path` with this body.
  void AnswerOnce(std::string path, std::string body);
  /// The same with a body that holds this "data".
  void AnswerWith(std::string path, const Json& data);

  /// The errors and exceptions logged since the last call.
  std::vector<std::string> TakeErrors();
  void ForgetLog();

  server::SampleServer server;
  TemporaryFolder data;
  /// All that was logged, through every restart. Nothing is printed.
  std::vector<LogEntry> log;
  std::optional<App> app;
  Driver driver;

 private:
  void OpenApp(double utc);

  size_t firstUntaken = 0;
};

}  // namespace vexa
