#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "engine/platform/TemporaryFolder.h"

namespace engine {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;

class Storage : public testing::Test {
 protected:
  Storage() { Restart(); }

  void Restart() {
    app.emplace(App::Options{.utc = 1e9});
    Files::SetDataFolder(data);
  }

  TemporaryFolder outside;
  const fs::path data = outside.Path() + "/data";
  std::optional<App> app;
};

TEST_F(Storage, AFolderServesOneAppAtATime) {
  const auto second = [&] {
    app.reset();
    App other;
    Files::SetDataFolder(data);
  };
  // A child process shares its parent's hold, so that outlasts the end of its own copy of the app.
  EXPECT_EXIT(std::_Exit(Guard("starting", second)), testing::ExitedWithCode(0), "running already");
  EXPECT_NO_THROW(second());
}

TEST_F(Storage, NoPathLeavesTheDataFolder) {
  std::ofstream(outside.Path() + "/secret") << "kept";
  for (const std::string& path :
       {std::string("../secret"), outside.Path() + "/secret", std::string("a/../../secret")}) {
    EXPECT_FALSE(Files::Exists(path) || Files::Read(path) || Files::Age(path)) << path;
    EXPECT_THROW(Files::Write(path, "lost"), std::invalid_argument) << path;
    EXPECT_THROW(Files::Delete(path), std::invalid_argument) << path;
  }
  EXPECT_THAT(Files::List(".."), ElementsAre());
  EXPECT_THROW(Files::DeleteFolderIfEmpty(""), std::invalid_argument);
  EXPECT_EQ(fs::file_size(outside.Path() + "/secret"), 4u);
}

TEST_F(Storage, AFileIsReplacedWholeOrNotAtAll) {
  const std::string binary("a\0b\r\n", 5);
  Files::Write("cache/logos/a.png", binary);
  std::ifstream reader(data / "cache/logos/a.png");
  Files::Write("cache/logos/a.png", "new");
  EXPECT_EQ(std::string(std::istreambuf_iterator(reader), {}), binary);
  EXPECT_EQ(Files::Read("cache/logos/a.png"), "new");

  EXPECT_THROW(Files::Write("cache/logos", "a folder is in the way"), std::system_error);
  EXPECT_EQ(std::distance(fs::directory_iterator(data / "cache"), {}), 1);
  EXPECT_FALSE(Files::Read("cache/logos"));
}

TEST_F(Storage, ListingsAreSortedAndAgeFollowsTheAppsClock) {
  for (const char* path : {"cache/m", "cache/z", "cache/b/x", "cache/a"}) Files::Write(path, "");
  EXPECT_THAT(Files::List("cache"), ElementsAre("a", "m", "z"));
  EXPECT_THAT(Files::ListFolders("cache"), ElementsAre("b"));
  Files::DeleteFolderIfEmpty("cache/b");
  EXPECT_TRUE(Files::Exists("cache/b/x"));

  app->Step(90);
  Files::Write("cache/m", "again");
  EXPECT_EQ(Files::Age("cache/a"), 90);
  EXPECT_EQ(Files::Age("cache/m"), 0);
}

TEST_F(Storage, PreferencesAreOnDiskAfterTheirFrameForTheirUserAlone) {
  const std::string awkward = "two words\n100% ünï=";
  Preferences::SetInt("7:seen", -2147483647 - 1);
  Preferences::SetFloat("volume", 0.1f);
  Preferences::SetText(awkward, awkward);
  Preferences::SetText("empty", "");
  Preferences::SetInt("gone", 1);
  Preferences::Delete("gone");
  EXPECT_FALSE(Files::Exists("preferences.txt"));
  app->Step();

  // What a kill at this moment would leave behind.
  const std::string left = Files::Read("preferences.txt").value();
  EXPECT_EQ(fs::status(data / "preferences.txt").permissions(), fs::perms::owner_read | fs::perms::owner_write);
  app.emplace();
  Files::Write("preferences.txt", left);

  EXPECT_EQ(Preferences::Int("7:seen"), -2147483647 - 1);
  EXPECT_EQ(Preferences::Float("volume"), 0.1f);
  EXPECT_EQ(Preferences::Text(awkward), awkward);
  EXPECT_EQ(Preferences::Text("empty", "fallback"), "");
  EXPECT_FALSE(Preferences::Has("gone"));
  EXPECT_EQ(Preferences::Int("volume", 9), 9);
}

TEST_F(Storage, DamageToThePreferencesCostsOnlyTheLinesItHit) {
  Files::Write("preferences.txt", "\xff\x01 junk\ntext bad %z\ntext token abc\nint count x\ntext cut ha");
  EXPECT_EQ(Preferences::Text("token"), "abc");
  EXPECT_EQ(Preferences::Int("count", 4), 4);
  EXPECT_FALSE(Preferences::Has("bad") || Preferences::Has("cut"));
}

TEST_F(Storage, ASettingComesFromTheCallerThenTheEnvironmentThenTheFile) {
  Files::Write("settings.txt", "# off = 1\r\napi-url = file\r\npush-url = file\r\n debug = On \r\nlink=a?b=c");
  setenv("STORAGE_TEST_API_URL", "environment", 1);
  setenv("STORAGE_TEST_PUSH_URL", "environment", 1);
  EXPECT_EQ(Settings::Text("push-url"), "file");

  Settings::UseEnvironment("STORAGE_TEST_");
  Settings::Set("api-url", "caller");
  EXPECT_EQ(Settings::Text("api-url"), "caller");
  EXPECT_EQ(Settings::Text("push-url"), "environment");
  EXPECT_EQ(Settings::Text("link"), "a?b=c");
  EXPECT_TRUE(Settings::IsOn("debug"));
  EXPECT_FALSE(Settings::Has("# off") || Settings::Has("off"));
}

TEST_F(Storage, TheDevicesIdStaysWithItsDataFolder) {
  const std::string id = DeviceInfo::UniqueId();
  EXPECT_THAT(id, testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
  Restart();
  EXPECT_EQ(DeviceInfo::UniqueId(), id);
  app.emplace();
  EXPECT_NE(DeviceInfo::UniqueId(), id);
}

}  // namespace
}  // namespace engine
