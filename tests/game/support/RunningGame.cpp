#include "tests/game/support/RunningGame.h"

#include <cstdlib>
#include <ctime>
#include <nlohmann/json.hpp>

#include "engine/core/Random.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Web.h"
#include "game/app/AppInitializer.h"
#include "game/app/DataManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "server/world/World.h"

namespace vexa {

namespace {

server::Team& TeamOf(server::World& world, const std::string& token) {
  const auto known = world.teamsByToken.find(token);
  return known == world.teamsByToken.end() ? world.teams.front() : *world.FindTeam(known->second);
}

}  // namespace

RunningGame::RunningGame(Device device, std::uint32_t worldSeed)
    : server({.seed = worldSeed, .clock = [] { return kStartUtc; }, .adoptUnknownTokens = device == Device::HasTeam}) {
  setenv("TZ", "UTC", 1);
  tzset();
  setenv("LANG", "C", 1);
  unsetenv("LANGUAGE");
  Log::SetPrinted(false);
  OpenApp(kStartUtc);
  server.SetClock(Clock::Utc);
}

RunningGame::~RunningGame() {
  app.reset();
  Log::SetPrinted(true);
}

void RunningGame::OpenApp(double utc) {
  app.emplace(App::Options{.utc = utc});
  Log::OnEntry().Add([this](const LogEntry& entry) { log.push_back(entry); });
  Files::SetDataFolder(data.Path());
  Random::Shared().Seed(1);
  Settings::Set("api-url", server.ApiUrl());
  Settings::Set("content-url", server.ContentUrl());
  Settings::Set("push-url", server.PushUrl());
  Settings::Set("connectivity-url", server.ConnectivityUrl());
  Settings::Set("hints", "off");
  Web::SetHeldCounter([this] { return server.HeldCount(); });
  driver = {};
}

Ref<AppInitializer> RunningGame::Start() { return AppInitializer::Launch(); }

void RunningGame::LogIn() {
  if (!PageManager::IsInstantiated()) Start();
  WaitForPage(PageState::HOME);
}

void RunningGame::LogInWithoutMatches() {
  const char* bare =
      R"({"data": {"training": {}, "ladder_info": {}, "youth": {"tokens": 1}, "trade_offers": {"keys_max": 1}}})";
  server.Answer("team/get-home", server::Fault::Reply(200, bare), 1);
  LogIn();
}

void RunningGame::Reopen(double secondsLater) {
  AppEvents::Quit();
  OpenApp(Clock::Utc() + secondsLater);
}

void RunningGame::Restart(double secondsLater) {
  Reopen(secondsLater);
  Start();
}

void RunningGame::Open(PageState page, PageOptions options) {
  PageManager::Instance()->ShowPage(page, options);
  WaitForPage(page);
}

void RunningGame::WaitForPage(PageState page) {
  const Ref<PageManager> pages = PageManager::Instance();
  try {
    driver.WaitUntil([&] { return CurrentPage() == page && pages->CurrentPageInfo().page && !IsLoading(); });
  } catch (const DriverError&) {
    throw DriverError(Format("the page {0} never became usable; on {1} the screen says: {2}", NameOf(page),
                             NameOf(CurrentPage()), driver.Text("")));
  }
}

PageState RunningGame::CurrentPage() const { return PageManager::Instance()->CurrentPageInfo().pageState; }

bool RunningGame::IsLoading() { return PageManager::Instance()->loadingSpinner->IsLoadScreenShown(); }

server::Team RunningGame::OwnTeam() const {
  server::World world = server.Snapshot();
  return TeamOf(world, DataManager::Instance().ApiToken());
}

void RunningGame::ChangeOwnTeam(const std::function<void(server::Team&)>& change) {
  server.Change([&](server::World& world) { change(TeamOf(world, DataManager::Instance().ApiToken())); });
}

void RunningGame::SetLevel(int level, int extraXp) {
  ChangeOwnTeam([&](server::Team& team) { team.staff = {.xp = server::Staff::LevelXp(level) + extraXp}; });
}

Json RunningGame::Ask(std::string path, server::Fields fields) {
  fields.emplace_back("token", DataManager::Instance().ApiToken());
  return Json::parse(server.Ask(std::move(path), std::move(fields)))["data"];
}

void RunningGame::AnswerOnce(std::string path, std::string body) {
  server.Answer(std::move(path), server::Fault::Reply(200, std::move(body)), 1);
}

void RunningGame::AnswerWith(std::string path, const Json& data) {
  AnswerOnce(std::move(path), Json{{"data", data}}.dump());
}

std::vector<std::string> RunningGame::TakeErrors() {
  std::vector<std::string> errors;
  for (; firstUntaken < log.size(); ++firstUntaken)
    if (log[firstUntaken].level >= LogLevel::Error) errors.push_back(log[firstUntaken].text);
  return errors;
}

void RunningGame::ForgetLog() {
  log = std::vector<LogEntry>();
  firstUntaken = 0;
}

}  // namespace vexa
