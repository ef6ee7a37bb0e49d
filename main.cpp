#include <cstdlib>
#include <iostream>
#include <optional>

#include "engine/assets/Styles.h"
#include "engine/assets/Template.h"
#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/draw/Screen.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/CommandLine.h"
#include "engine/platform/Driver.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Showcase.h"
#include "engine/platform/Web.h"
#include "engine/platform/WindowLoop.h"
#include "game/ui/toolkit/Localization.h"
#include "server/SampleServer.h"

using namespace engine;

namespace {

constexpr const char* kUsage = "Usage: ./play [OPTION]...\nStarts VEXA in a window.\n\n";
constexpr const char* kSettingsHelp = R"(
Settings (also VEXA_API_URL and so on, or lines in settings.txt in the data folder):
  api-url               a game server's address; without it the sample server starts inside
  content-url, push-url, connectivity-url
  language              de, ru, ar ...: starts in this language, whichever was chosen last
  sample-seed           the sample server's world
  sample-team           on: the sample server gives a new device an established team
)";

/// Long enough for the first page to have come and faded in.
constexpr double kSecondsBeforePicture = 3;

std::string UsersDataFolder() {
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/vexa";
  if (const char* home = std::getenv("HOME"); home && *home) return std::string(home) + "/.local/share/vexa";
  throw std::runtime_error("there is no home folder; name one for the game's data with --data");
}

void OpenWindow(Window::Size size) {
  try {
    Window::Open("VEXA", size);
  } catch (const std::runtime_error& failure) {
    throw std::runtime_error(Format("{0}; for a picture instead, add --picture vexa.png", failure.what()));
  }
}

void Configure(const CommandLine& line) {
  if (!line.dataFolder.empty())
    Files::SetDataFolder(line.dataFolder);
  else if (line.WantsWindow())
    Files::SetDataFolder(UsersDataFolder());
  Settings::UseEnvironment("VEXA_");
  for (const auto& [name, value] : line.settings) Settings::Set(name, value);
  Screen::SetSize({line.size.width, line.size.height});
}

std::unique_ptr<server::SampleServer> StartSampleServer() {
  const std::optional<std::int64_t> seed = ParseInteger(Settings::Text("sample-seed", "1"));
  if (!seed) throw std::runtime_error("the setting sample-seed takes a whole number");
  auto sample =
      std::make_unique<server::SampleServer>(server::Options{.seed = static_cast<std::uint32_t>(*seed),
                                                             .clock = Clock::Utc,
                                                             .adoptUnknownTokens = Settings::IsOn("sample-team")});

  for (const auto& [name, url] : {std::pair{"api-url", sample->ApiUrl()},
                                  {"content-url", sample->ContentUrl()},
                                  {"push-url", sample->PushUrl()},
                                  {"connectivity-url", sample->ConnectivityUrl()}})
    if (Settings::Text(name).empty()) Settings::Set(name, url);
  Web::SetHeldCounter([&sample = *sample] { return sample.HeldCount(); });
  return sample;
}

void StartGame() {
  const Ref<Template> scene = Template::Load("Scene");
  if (!scene) throw std::runtime_error("assets/Scene.xml is missing or broken");
  scene->Instantiate();
}

void ShowAlone(const std::string& path) { Showcase::Create(Styles::Color("ground")).Show(path); }

void RunWithoutWindow(const CommandLine& line) {
  Driver driver;
  driver.WaitFrames();
  if (line.scripts.empty()) driver.Wait(kSecondsBeforePicture);
  for (const Script& script : line.scripts) script.Run(driver, std::cout);
  if (!line.picture.empty()) driver.SavePicture(line.picture);
  AppEvents::Quit();
}

int Run(const CommandLine& line) {
  if (line.WantsWindow()) OpenWindow(line.size);
  // These two outlive the app, whose last steps may still send a request or fail.
  std::unique_ptr<server::SampleServer> sampleServer;
  int failures = 0;

  App app({.stepped = !line.WantsWindow()});
  Log::OnEntry().Add([&](const LogEntry& entry) { failures += entry.level == LogLevel::Exception; });
  Configure(line);
  vexa::Localization::Instance().RestoreLanguage();
  if (Settings::Text("api-url").empty()) sampleServer = StartSampleServer();
  line.show.empty() ? StartGame() : ShowAlone(line.show);

  if (line.WantsWindow()) {
    RunInWindow();
    return EXIT_SUCCESS;
  }
  RunWithoutWindow(line);
  return failures == 0 ? EXIT_SUCCESS : EXIT_FAILURE;
}

}  // namespace

int main(int count, char** arguments) {
  try {
    const CommandLine line = CommandLine::Parse({arguments + 1, arguments + count});
    if (!line.help) return Run(line);
    std::cout << kUsage << CommandLine::Help() << kSettingsHelp;
    return EXIT_SUCCESS;
  } catch (const std::exception& failure) {
    std::cerr << "vexa: " << failure.what() << '\n';
    return EXIT_FAILURE;
  }
}
