#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <optional>
#include <random>
#include <set>

#include "engine/assets/Styles.h"
#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/draw/Screen.h"
#include "engine/driving/CommandLine.h"
#include "engine/driving/Driver.h"
#include "engine/driving/Showcase.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Web.h"
#include "engine/platform/WindowLoop.h"
#include "game/app/AppInitializer.h"
#include "game/app/Preview.h"
#include "game/ui/toolkit/language/FlagConfig.h"
#include "game/ui/toolkit/language/Localization.h"
#include "server/SampleServer.h"

using namespace engine;

namespace {

constexpr const char* kUsage = "Usage: ./play [OPTION]...\nStarts VEXA in a window.\n\n";
constexpr const char* kSettingsHelp = R"(
Settings (also VEXA_API_URL and so on, or lines in settings.txt in the data folder):
  api-url               a game server's address; without it the sample server starts inside
  content-url, push-url, connectivity-url, test-api-url-1, test-api-url-2
  ca-file               a PEM file of certificate authorities to trust, for a server that has its own
  social-app-id, attribution-key, push-api-token, package-id
  support-email         the address that players are told to write to
  forum-url, chat-url   where the players meet; https only
  language              de, ru, ar ...: starts in this language, whichever was chosen last
  debug, debug-api      on: the developers' log, the API client's log
  sample-seed           the sample server's world; like the next, it counts only while no world is saved. Without it,
                        each new player in a window gets a world of his own
  sample-team           on: a new device gets an established team and no tutorial, as without a window and with --show
  sample-scene          starts a new world at another point (docs/server.md), in a temporary folder unless --data
                        names an empty one
  sample-luck           win, lose: how the team's coming tournament matches end
  hints                 off: the hints and home's help count as done, as they do without a window and with --show
)";

constexpr const char* kConnectingPage = "Pages/Connecting_Page";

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

bool AsksForScene(const CommandLine& line) {
  return std::getenv("VEXA_SAMPLE_SCENE") ||
         std::ranges::any_of(line.settings, [](const auto& setting) { return setting.first == "sample-scene"; });
}

/// Else somebody only looks at a screen or runs a script, and shall see the same each time.
bool IsForPlayer(const CommandLine& line) { return line.WantsWindow() && line.show.empty(); }

/// Pictures, scripts and previews leave the player's data alone, unless they are told a folder. A scene needs a new
/// world, so it takes only a folder that is empty.
bool KeepsData(const CommandLine& line) {
  if (line.dataFolder.empty()) return IsForPlayer(line) && !AsksForScene(line);
  return !AsksForScene(line) || !std::filesystem::exists(line.dataFolder) || std::filesystem::is_empty(line.dataFolder);
}

void Configure(const CommandLine& line, bool keepsData) {
  if (keepsData) Files::SetDataFolder(line.dataFolder.empty() ? UsersDataFolder() : line.dataFolder);
  if (line.WantsWindow()) OpenWindow(line.size);
  Settings::UseEnvironment("VEXA_");
  for (const auto& [name, value] : line.settings) Settings::Set(name, value);
  // Tutorial and hints are for a player: they would stand before the screen that is to be looked at.
  if (!IsForPlayer(line)) {
    if (!Settings::Has("sample-team")) Settings::Set("sample-team", "on");
    if (!Settings::Has("hints")) Settings::Set("hints", "off");
  }
  Screen::SetSize({line.size.width, line.size.height});
}

/// That of the device's locale, if it has a flag here.
std::string CountryOfDevice() {
  for (const std::string& language : DeviceInfo::PreferredLanguages()) {
    const std::size_t dash = language.find('-');
    std::string code = dash == language.npos ? "" : ToLower(language.substr(dash + 1));
    if (code == "gb") code = "en";  // the kingdom's countries have flags of their own here, and it has none
    if (std::ranges::count(vexa::FlagConfig::Flags(), code)) return code;
  }
  return "";
}

std::unique_ptr<server::SampleServer> StartSampleServer(bool isForPlayer, bool keepsWorld) {
  const std::string otherSeed = isForPlayer ? std::to_string(std::random_device()()) : "1";
  const std::optional<std::int64_t> seed = ParseInteger(Settings::Text("sample-seed", otherSeed));
  if (!seed) throw std::runtime_error("the setting sample-seed takes a whole number");
  auto sample = std::make_unique<server::SampleServer>(
      server::Options{.seed = static_cast<std::uint32_t>(*seed),
                      .clock = Clock::Utc,
                      .adoptUnknownTokens = Settings::IsOn("sample-team") || Settings::Has("sample-scene"),
                      .country = isForPlayer ? CountryOfDevice() : "",
                      .scene = Settings::Text("sample-scene"),
                      .luck = Settings::Text("sample-luck"),
                      .saveFolder = keepsWorld ? Files::DataFolder() + "/sample-server" : "",
                      .log = [](const std::string& line) { Log::Warning("Sample server: " + line); }});

  for (const auto& [name, url] : {std::pair{"api-url", sample->ApiUrl()},
                                  {"content-url", sample->ContentUrl()},
                                  {"push-url", sample->PushUrl()},
                                  {"push-api-token", "sample"},
                                  {"connectivity-url", sample->ConnectivityUrl()}})
    if (Settings::Text(name).empty()) Settings::Set(name, url);
  Web::SetHeldCounter([&sample = *sample] { return sample.HeldCount(); });
  return sample;
}

/// The faults as scripts order them, by the names that they have in `server::Fault`.
const std::pair<std::string, std::function<server::Fault(double)>> kFaults[] = {
    {"late SECONDS", server::Fault::Late},
    {"late-reply SECONDS", server::Fault::LateReply},
    {"status NUMBER", [](double status) { return server::Fault::Status(static_cast<int>(status)); }},
    {"cut", [](double) { return server::Fault::Cut(); }},
    {"drop", [](double) { return server::Fault::Drop(); }},
    {"never", [](double) { return server::Fault::Never(); }},
    {"lost", [](double) { return server::Fault::Lost(); }},
    {"lost-reply", [](double) { return server::Fault::LostReply(); }},
    {"garbage", [](double) { return server::Fault::Garbage(); }},
    {"empty-body", [](double) { return server::Fault::EmptyBody(); }},
    {"maintenance", [](double) { return server::Fault::Maintenance(); }},
};

/// A line for each, with the seconds since the first of all.
void PrintRequests(const server::SampleServer& sample, const std::string& path, std::ostream& out) {
  const double start = sample.Requests().empty() ? 0 : sample.Requests().front().time;
  std::set<std::string> ids;
  for (const server::Request& request : sample.Requests(path)) {
    const bool isRepeat = !request.id.empty() && !ids.insert(request.id).second;
    out << FormatFixed(request.time - start, 2) << ' ' << request.InWords() << (isRepeat ? " (again)\n" : "\n");
  }
}

/// Scripts are read before the server starts, so their commands look for it only when they run.
void AddServerCommands(const std::unique_ptr<server::SampleServer>& sampleServer) {
  const auto add = [&sampleServer](const std::string& form, auto run) {
    Script::Add({form, [&sampleServer, run](const Script::Call& call) {
                   if (!sampleServer) throw DriverError("the game talks to a server of its own");
                   run(*sampleServer, call);
                 }});
  };
  for (const auto& [form, make] : kFaults) {
    const int numbers = std::ssize(Words(form)) - 1;
    add("fault PATH " + form + " [times COUNT]",
        [make, numbers](server::SampleServer& sample, const Script::Call& call) {
          const bool hasEnd = std::ssize(call.words) > 1 + numbers;
          sample.Answer(call.words[0], make(numbers ? call.Number(1) : 0),
                        hasEnd ? call.Count(1 + numbers) : server::SampleServer::kAlways);
        });
  }
  add("mend [PATH]", [](server::SampleServer& sample, const Script::Call& call) { sample.Mend(call.PathOr("*")); });
  add("requests [PATH]", [](server::SampleServer& sample, const Script::Call& call) {
    PrintRequests(sample, call.PathOr("*"), call.out);
  });
}

/// Starts the game or shows one template. Gives the preview that is to open that, if it takes one.
Ref<vexa::Preview> Start(const std::string& show, server::SampleServer* sampleServer) {
  if (!show.empty() && !vexa::Preview::NeedsGame(show)) {
    vexa::Localization::Instance().RestoreLanguage();
    Showcase::Create(Styles::Color("ground")).Show(show);
    return {};
  }

  vexa::AppInitializer::Launch();
  if (show != kConnectingPage) return show.empty() ? nullptr : vexa::Preview::Open(show);
  // It comes by itself, and stays for as long as the login isn't answered.
  if (sampleServer) sampleServer->Answer("public/connect", server::Fault::Never());
  return {};
}

void RunWithoutWindow(const CommandLine& line, const Ref<vexa::Preview>& preview) {
  Driver driver;
  if (preview) driver.WaitUntil([&] { return preview->IsDone(); });
  driver.WaitFrames();
  if (line.scripts.empty()) driver.Wait(kSecondsBeforePicture);
  for (const Script& script : line.scripts) script.Run(driver, std::cout);
  if (!line.picture.empty()) driver.SavePicture(line.picture);
  AppEvents::Quit();
}

int Run(const CommandLine& line, std::unique_ptr<server::SampleServer>& sampleServer) {
  int failures = 0;  // outlives the app, whose last steps may still fail
  App app({.stepped = !line.WantsWindow()});
  Log::OnEntry().Add([&](const LogEntry& entry) { failures += entry.level == LogLevel::Exception; });
  const bool keepsData = KeepsData(line);
  Configure(line, keepsData);
  if (Settings::Text("api-url").empty()) sampleServer = StartSampleServer(IsForPlayer(line), keepsData);
  const Ref<vexa::Preview> preview = Start(line.show, sampleServer.get());

  if (line.WantsWindow()) {
    RunInWindow();
    return EXIT_SUCCESS;
  }
  RunWithoutWindow(line, preview);
  return failures == 0 ? EXIT_SUCCESS : EXIT_FAILURE;
}

}  // namespace

int main(int count, char** arguments) {
  std::signal(SIGPIPE, SIG_IGN);  // whoever reads the log may end first
  try {
    std::unique_ptr<server::SampleServer> sampleServer;  // outlives the app, whose last steps may still send a request
    AddServerCommands(sampleServer);
    const CommandLine line = CommandLine::Parse({arguments + 1, arguments + count});
    if (!line.help) return Run(line, sampleServer);
    std::cout << kUsage << CommandLine::Help() << kSettingsHelp;
    return EXIT_SUCCESS;
  } catch (const std::exception& failure) {
    std::cerr << "vexa: " << failure.what() << '\n';
    return EXIT_FAILURE;
  }
}
