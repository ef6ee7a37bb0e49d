#include "game/net/content/CDNManager.h"

#include <stb_image_write.h>

#include <filesystem>
#include <set>
#include <thread>

#include "engine/platform/Files.h"
#include "engine/platform/Memory.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Web.h"
#include "engine/ui/Image.h"
#include "game/identity/TShirtDataObject.h"
#include "game/net/content/GeneralImageCacheManager.h"
#include "game/net/content/RenderedPictureCache.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;
using Heard = std::vector<std::string>;

constexpr double kCacheLife = 36 * 3600;

std::string Png(int width, int height = 8) { return Bitmap(width, height, {10, 200, 30, 255}).ToPng(); }

std::string Jpeg(int width, int height = 8) {
  const Bitmap bitmap(width, height, {10, 200, 30, 255});
  std::string bytes;
  const auto append = [](void* to, void* data, int size) {
    static_cast<std::string*>(to)->append(static_cast<char*>(data), size);
  };
  stbi_write_jpg_to_func(append, &bytes, width, height, 4, bitmap.Pixels().data(), 90);
  return bytes;
}

/// One of its tables claims 1020 codes where the format has room for 256.
std::string OverfullJpeg() {
  using namespace std::string_literals;
  const std::string table =
      "\xFF\xC4\x04\x0F\x13"s + std::string(12, '\0') + std::string(4, '\xFF') + std::string(1020, 'w');
  const std::string frame = "\xFF\xC0\0\x0B\x08\0\x10\0\x10\x01\x01\x11\0"s;
  const std::string scan = "\xFF\xDA\0\x08\x01\x01\x33\0\x3F\0"s + std::string(100, 'w');
  return "\xFF\xD8" + table + frame + scan;
}

class CDNManagerTest : public GameTest {
 protected:
  CDNManagerTest() { LogInWithoutMatches(); }

  static Ref<CDNManager> Cdn() { return CDNManager::Instance(); }

  /// Notes "width 8" or "failed 404" whenever a handler is called.
  static void Listen(const CDNManager::RequestInstance& request, Heard& heard) {
    request
        .OnSuccessTexture([&](const Ref<Texture>& texture) { heard.push_back(Format("width {0}", texture->Width())); })
        .OnFail([&](const std::string&, std::int64_t code) { heard.push_back(Format("failed {0}", code)); });
  }

  Heard Await(const CDNManager::RequestInstance& request) {
    Heard heard;
    Listen(request, heard);
    driver.WaitUntil([&] { return !heard.empty(); });
    driver.WaitFrames(3);
    return heard;
  }

  Heard Fetch(const std::string& file, bool cache = true) { return Await(Cdn()->GetTexture(file, cache)); }
  Heard LookUp(const std::string& file) { return Await(Cdn()->GetLogoTexture(file, true)); }
  size_t Downloads() const { return server.Requests("content/*").size(); }

  /// All that lies in the cache folder and below it.
  std::set<std::string> OnDisk() const {
    const std::filesystem::path cache = std::filesystem::path(data.Path()) / "cache";
    std::set<std::string> names;
    std::error_code missing;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(cache, missing))
      if (entry.is_regular_file()) names.insert(entry.path().lexically_relative(cache));
    return names;
  }
};

TEST_F(CDNManagerTest, KeepsADownloadFor36Hours) {
  server.PutFile("skins/a.png", Png(8));
  EXPECT_THAT(Fetch("skins/a.png"), ElementsAre("width 8"));
  server.PutFile("skins/a.png", Png(9));

  EXPECT_THAT(Fetch("skins/a.png", false), ElementsAre("width 9"));
  Restart(kCacheLife - 60);
  LogInWithoutMatches();
  EXPECT_THAT(Fetch("skins/a.png"), ElementsAre("width 8"));
  EXPECT_EQ(Downloads(), 2);

  driver.PauseFor(60);
  EXPECT_THAT(Fetch("skins/a.png"), ElementsAre("width 9"));
  EXPECT_EQ(Files::Read("cache/skins/a.png"), Png(9));
}

TEST_F(CDNManagerTest, DeliversFromTheCacheInTheNextFrameKindByKindAndDecodesOnce) {
  CDNManager::SaveToCache("a.png", Png(8));
  const Ref<Image> image = Object::Create("picture")->Add<Image>();
  Heard heard;
  Ref<Texture> decoded;
  Cdn()
      ->SetImageSprite("a.png", image, true)
      .OnSuccessSprite([&](const Ref<Sprite>& sprite) {
        heard.push_back("sprite");
        EXPECT_EQ(sprite, image->GetSprite());
        EXPECT_EQ(sprite->GetTexture(), decoded);
      })
      .OnSuccessTexture([&](const Ref<Texture>& texture) { heard.push_back("texture"), decoded = texture; })
      .OnSuccessString([&](const std::string& text) { heard.push_back(Substring(text, 0, 4)); })
      .OnSuccessBytes([&](std::string_view bytes) { heard.push_back(bytes == Png(8) ? "bytes" : "other bytes"); })
      .OnSuccess([&] { heard.push_back("first"); })
      .OnSuccess([&] { heard.push_back("second"); });
  EXPECT_THAT(heard, IsEmpty());
  driver.WaitFrames();
  EXPECT_THAT(heard, ElementsAre("first", "second", "bytes", "\uFFFDPNG", "texture", "sprite"));
}

TEST_F(CDNManagerTest, AFailedDownloadIsToldOnceAndLeavesNothing) {
  const struct {
    const char* what;
    Fault fault;
    const char* heard;
  } cases[] = {
      {"missing", Fault::Status(404), "failed 404"},
      {"a success that isn't 200", Fault::Reply(206, Png(8)), "failed 206"},
      {"too slow", Fault::Late(5.2), "failed 0"},
      {"no picture", Fault::Garbage(), "failed 200"},
      {"nothing", Fault::EmptyBody(), "failed 200"},
      {"half a PNG", Fault::Reply(200, Png(64).substr(0, Png(64).size() / 2)), "failed 200"},
      {"half a JPEG", Fault::Reply(200, Jpeg(2000).substr(0, Jpeg(2000).size() * 3 / 4)), "failed 200"},
      {"a harmful JPEG", Fault::Reply(200, OverfullJpeg()), "failed 200"},
      {"too wide a PNG", Fault::Reply(200, Png(4097)), "failed 200"},
      {"too high a JPEG", Fault::Reply(200, Jpeg(8, 4097)), "failed 200"},
  };
  server.PutFile("a.png", Png(8));
  for (const auto& [what, fault, heard] : cases) {
    SCOPED_TRACE(what);
    server.Answer("content/a.png", fault, 1);
    EXPECT_THAT(Fetch("a.png"), ElementsAre(heard));
    EXPECT_THAT(OnDisk(), IsEmpty());
    EXPECT_THAT(TakeErrors(), ElementsAre(StartsWith("[CDN]")));
  }
  for (const std::string& large : {Png(4096, 100), Jpeg(4096, 100)}) {
    server.Answer("content/a.png", Fault::Reply(200, large), 1);
    EXPECT_THAT(Fetch("a.png", false), ElementsAre("width 2048"));
  }
  server.Answer("content/a.png", Fault::Reply(200, Jpeg(24)).After(4.8), 1);
  EXPECT_THAT(Fetch("a.png"), ElementsAre("width 24"));
}

TEST_F(CDNManagerTest, AnEmptyFileIsDeliveredButNotKept) {
  server.PutFile("empty.txt", "");
  Heard heard;
  Cdn()->GetString("empty.txt", true).OnSuccessString([&](const std::string& text) { heard.push_back(text); });
  driver.WaitFrames(3);
  EXPECT_THAT(heard, ElementsAre(""));
  EXPECT_THAT(OnDisk(), IsEmpty());
}

TEST_F(CDNManagerTest, AHandlerThatThrowsEndsTheDelivery) {
  server.PutFile("a.png", Png(8));
  Heard heard;
  Cdn()
      ->GetBytes("a.png", true)
      .OnSuccess([] { throw std::runtime_error("oops"); })
      .OnSuccess([&] { heard.push_back("went on"); })
      .OnFail([&](const std::string& error, std::int64_t) { heard.push_back(error); });
  driver.WaitFrames(3);
  EXPECT_THAT(heard, ElementsAre("Call Success Exception\noops", "Call Success Error\n"));
  EXPECT_THAT(OnDisk(), IsEmpty());
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("oops")));
}

TEST_F(CDNManagerTest, OutlivesTheImageThatAskedForIt) {
  server.PutFile("a.png", Png(8));
  const Ref<Image> image = Object::Create("picture")->Add<Image>();
  Cdn()->SetImageSprite("a.png", image, true).OnSuccess({image.Get(), [] { FAIL(); }});
  image->GetObject().Destroy();
  driver.WaitFrames(3);
  EXPECT_THAT(OnDisk(), ElementsAre("a.png"));
}

TEST_F(CDNManagerTest, DropsADamagedPictureAndDownloadsItAnew) {
  CDNManager::SaveToCache("a.png", Png(8).substr(0, 40));
  server.PutFile("a.png", Png(9));
  EXPECT_THAT(Fetch("a.png"), ElementsAre("width 9"));
  EXPECT_EQ(Files::Read("cache/a.png"), Png(9));

  CDNManager::SaveToCache("logos/5-7-abc.png", "no picture");
  EXPECT_THAT(LookUp("logos/*-7-abc.png"), ElementsAre("failed 404"));
  EXPECT_THAT(OnDisk(), ElementsAre("a.png"));
  EXPECT_EQ(TakeErrors().size(), 2);
}

TEST_F(CDNManagerTest, RefusesNamesThatLeaveTheCacheAndEscapesTheRest) {
  Files::Write("secret.png", Png(8));
  Files::MakeFolder("cache/skins");
  for (const char* name : {"../secret.png", "skins/../../secret.png", "/etc/passwd", "skins//a.png", "skins/", ""}) {
    SCOPED_TRACE(name);
    EXPECT_THAT(Fetch(name), ElementsAre("failed 0"));
    EXPECT_THAT(LookUp(name), ElementsAre("failed 404"));
    EXPECT_ANY_THROW(CDNManager::SaveToCache(name, "x"));
    EXPECT_EQ(TakeErrors().size(), 1);
  }
  EXPECT_EQ(Downloads(), 0);

  const std::string odd = "skins/50% off? #1 %2e%2e ü.png";
  server.PutFile(odd, Png(8));
  EXPECT_THAT(Fetch(odd), ElementsAre("width 8"));
  EXPECT_THAT(OnDisk(), ElementsAre(odd));
}

TEST_F(CDNManagerTest, OfTwoHundredDownloadsCutOffHalfWayNoneIsHalfThereAndEachCallerIsToldOnce) {
  // A stepped app sends its requests one by one; this one has them all in flight together.
  app.emplace(App::Options{.stepped = false});
  Log::OnEntry().Add([this](const LogEntry& entry) { log.push_back(entry); });
  Files::SetDataFolder(data.Path());
  Settings::Set("content-url", server.ContentUrl());

  constexpr int kFiles = 200;
  const auto nameOf = [](int index) { return Format("skins/{0}.png", index); };
  const auto fetchAll = [&] {
    std::vector<Heard> heard(kFiles);
    for (int index = 0; index < kFiles; ++index) Listen(Cdn()->GetTexture(nameOf(index), true), heard[index]);
    // Pictures are unpacked a few a frame, well after the last reply.
    for (int frame = 0; frame < 20'000 && std::ranges::any_of(heard, &Heard::empty); ++frame) {
      app->Step(0.0001);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    app->Run(10);
    return heard;
  };
  for (int index = 0; index < kFiles; ++index) server.PutFile(nameOf(index), Png(index + 1));

  server.CutOffContentHost(kFiles / 2);
  const std::vector<Heard> heard = fetchAll();
  for (int index = 0; index < kFiles; ++index) {
    const std::optional<std::string> kept = Files::Read("cache/" + nameOf(index));
    EXPECT_THAT(heard[index], ElementsAre(kept ? Format("width {0}", index + 1) : "failed 0"));
    EXPECT_TRUE(!kept || kept == Png(index + 1)) << nameOf(index);
  }
  EXPECT_EQ(OnDisk().size(), kFiles / 2);
  EXPECT_EQ(TakeErrors().size(), kFiles / 2);

  server.Mend();
  server.ForgetRequests();
  EXPECT_THAT(fetchAll(), Each(ElementsAre(StartsWith("width"))));
  EXPECT_EQ(Downloads(), kFiles / 2);
}

TEST_F(CDNManagerTest, NamesOfRenderedPicturesNeverChange) {
  const TShirtDataObject shirt = {.DetailIndex = 3, .LogoScale = 0.1f, .LogoPositionX = -2, .CanvasColor = 200};
  const std::string logo = R"({"shape": 4})";
  const std::string logoHash = "ab2a0303fb62f0443fb345a328faf067";
  const std::string kitHash = "a7ea7ead9a7e4f7a2e6a3dfccab012cf_" + logoHash;

  EXPECT_EQ(RenderedPictureName::Logo(7, logo).ToFind(), "logos/*-7-" + logoHash + ".png");
  EXPECT_EQ(RenderedPictureName::Shirt(7, shirt, logo).ToFind(), "shirts/*-7-" + kitHash + ".png");
  EXPECT_EQ(RenderedPictureName::Headshot(5'000'000'000, &shirt, logo).ToSave(),
            Format("headshots/{0}-5000000000-{1}.png", Clock::UnixSeconds(), kitHash));
  EXPECT_EQ(RenderedPictureName::TeamIcon(7), "logo/TeamIcon_7.png");
}

TEST_F(CDNManagerTest, FindsRenderedPicturesWhateverTheirTimeAndNeverDownloadsThem) {
  const RenderedPictureName logo = RenderedPictureName::Logo(7, "{}");
  EXPECT_THAT(LookUp(logo.ToFind()), ElementsAre("failed 404"));

  CDNManager::SaveToCache(logo.ToSave(), Png(1));
  driver.PauseFor(kCacheLife);
  EXPECT_THAT(LookUp(logo.ToFind()), ElementsAre("failed 404"));

  CDNManager::SaveToCache(logo.ToSave(), Png(2));
  CDNManager::SaveToCache("logos/stray.png", Png(3));
  CDNManager::SaveToCache(RenderedPictureName::TeamIcon(7), Png(4));
  const std::pair<std::string, const char*> cases[] = {
      {logo.ToFind(), "width 2"},
      {RenderedPictureName::TeamIcon(7), "width 4"},
      {RenderedPictureName::Logo(77, "{}").ToFind(), "failed 404"},
      {RenderedPictureName::Logo(7, "{ }").ToFind(), "failed 404"},
      {"logos/*.png", "failed 404"},
  };
  for (const auto& [name, heard] : cases) EXPECT_THAT(LookUp(name), ElementsAre(heard)) << name;
  EXPECT_EQ(Downloads(), 0);
}

TEST_F(CDNManagerTest, MemoryKeepsSixteenMegabytesOfRenderedPicturesAndLittleWhenItIsLow) {
  RenderedPictureCache cache("logo", 99);
  Ref<Texture> shown;
  const auto ask = [&](int team) {
    shown = nullptr;
    cache.Get(RenderedPictureName::Logo(team, "{}"), [&](const Ref<Texture>& picture) { shown = picture; }, {});
    driver.WaitUntil([&] { return bool(shown); });
  };
  for (int team = 1; team <= 17; ++team) {
    CDNManager::SaveToCache(RenderedPictureName::Logo(team, "{}").ToSave(), Png(8) + std::string(1'000'000, 'x'));
    ask(team);
    ask(1);
  }
  ask(17);
  const auto inMemory = [&](int team) { return cache.FindInMemory(RenderedPictureName::Logo(team, "{}")); };
  EXPECT_TRUE(inMemory(1));
  EXPECT_FALSE(inMemory(2));
  EXPECT_TRUE(inMemory(3));

  Memory::ReleaseAll();
  EXPECT_FALSE(inMemory(1));
  EXPECT_EQ(inMemory(17), shown);
}

TEST_F(CDNManagerTest, MemoryTellsATeamsNewLogoFromTheOneInAnOldMatch) {
  RenderedPictureCache cache("logo", 99);
  const auto widthOf = [&](const char* logo) {
    int width = 0;
    cache.Get(RenderedPictureName::Logo(7, logo), [&](const Ref<Texture>& picture) { width = picture->Width(); }, {});
    driver.WaitUntil([&] { return width > 0; });
    return width;
  };
  for (const auto& [logo, width] : {std::pair("old", 4), {"new", 8}}) {
    CDNManager::SaveToCache(RenderedPictureName::Logo(7, logo).ToSave(), Png(width));
    EXPECT_EQ(widthOf(logo), width);
  }
  EXPECT_EQ(widthOf("old"), 4);
  EXPECT_EQ(widthOf("new"), 8);
}

TEST_F(CDNManagerTest, CleaningDeletesExpiredFilesAndEmptiedFolders) {
  CDNManager::CleanCache();
  for (const char* name : {"old.png", "gone/deep/old.png", "mixed/old.png"}) CDNManager::SaveToCache(name, "x");
  driver.PauseFor(kCacheLife);
  CDNManager::SaveToCache("mixed/new.png", "x");

  CDNManager::CleanCache();
  EXPECT_THAT(OnDisk(), ElementsAre("mixed/new.png"));
  EXPECT_THAT(Files::ListFolders("cache"), ElementsAre("mixed"));
  CDNManager::ClearCache();
  EXPECT_THAT(Files::ListFolders("cache"), IsEmpty());
  EXPECT_TRUE(Files::FolderExists("cache"));
}

TEST_F(CDNManagerTest, HelpPicturesStayInMemoryOnceTheyHaveCome) {
  Heard heard;
  const auto ask = [&](const std::string& name) {
    GeneralImageCacheManager::Instance().GetImage(
        name, [&](const Ref<Texture>&) { heard.push_back("picture"); }, [&] { heard.push_back("failed"); });
  };
  ask("");
  EXPECT_THAT(heard, ElementsAre("failed"));
  ask("ladder.png");
  driver.WaitFrames(3);
  server.PutFile("userguide/ladder.png", Png(8));
  ask("ladder.png");
  driver.WaitFrames(3);
  ask("ladder.png");

  EXPECT_THAT(heard, ElementsAre("failed", "failed", "picture", "picture"));
  EXPECT_EQ(Downloads(), 2);
  EXPECT_THAT(OnDisk(), ElementsAre("userguide/ladder.png"));
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("file: userguide/ladder.png code: 404")));
}

}  // namespace
}  // namespace vexa
