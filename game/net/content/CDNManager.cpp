/*
 * Serves content files from a disk cache or from the content host, and decodes pictures on the
 * way. GetBytes starts Download, which tries a fresh cached copy, then the web, and may save what
 * it fetched. GetLogoBytes starts LookUp, which reads the disk alone. The caller and the task hold
 * the same request, through which handlers get the bytes and picture, or an error with a status.
 * Age decides both what may be read from the cache and what CleanCache removes.
 */
#include "game/net/content/CDNManager.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/core/App.h"
#include "engine/core/FrameQuota.h"
#include "engine/platform/Files.h"
#include "engine/platform/PngFile.h"
#include "engine/platform/Url.h"
#include "engine/platform/Web.h"
#include "engine/ui/Image.h"
#include "game/app/Config.h"
#include "game/app/ManagerHost.h"
#include "game/net/content/TextureFormatHelper.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(CDNManager, Component)

namespace {

constexpr int cacheLifeMinutes = 2160;
constexpr const char* kCacheFolder = "cache";
constexpr double kTimeoutSeconds = 5;
constexpr int kStatusOk = 200;
constexpr int kStatusNotFound = 404;
/// No picture of ours is larger, and one of twice the side would take 64 MB.
constexpr int kLargestKeptSide = 2048;
constexpr const char* kNoPicture = "STUPID QUESTION MARK";

/// A page of tiles asks for dozens of pictures at once, and each lies unpacked until it is delivered.
Wait TurnToUnpack() {
  // One quota serves the whole app, so cached and downloaded pictures in Download draw on the same
  // turns. LookUp takes none.
  struct Turns {
    FrameQuota quota{4};
  };
  return Until([] { return PerApp<Turns>().quota.TakeTurn(); });
}

constexpr TextureFormat kFormat = TextureFormatHelper::GetBestPossibleFormat();
static_assert(kFormat.channels * kFormat.bitsPerChannel == 8 * sizeof(Pixel), "the decoder makes no other format");

void LogDebug(const auto&... values) {
  if (Config::DEBUG()) Log::Info("[CDN]" + LogUtil::Line(values...));
}

void LogError(const auto&... values) { Log::Error("[CDN]" + LogUtil::Line(values...)); }

bool IsFresh(const std::string& path) {
  const std::optional<double> age = Files::Age(path);
  // A file without an age counts as not fresh. The limit is 2160 * 60 = 129600 seconds, and the
  // tolerance is added to the age before comparing.
  return age && *age + Clock::kTolerance < cacheLifeMinutes * 60;
}

std::optional<std::string> ReadCache(std::string_view file) {
  const std::string path = CDNManager::GetCachePath(file);
  return IsFresh(path) ? Files::Read(path) : std::nullopt;
}

/// Whether the request wants a picture and none could be made.
bool LacksPicture(const ContentRequest& request, const Ref<Texture>& picture) {
  return request.WantsPicture() && !picture;
}

/// False when the request wants a picture and the file holds none. Such a file is dropped, and no handler is told.
bool DeliverCached(std::string_view file, std::string_view bytes, const ContentRequest& request,
                   const Ref<Texture>& picture) {
  if (LacksPicture(request, picture)) {
    LogError(kNoPicture);
    Guard("dropping a damaged picture", [&] { Files::Delete(CDNManager::GetCachePath(file)); });
    // On false, Download goes on to the web, while LookUp reports failure.
    return false;
  }
  request.CallOnSuccess(bytes, picture);
  return true;
}

void FailDownload(std::string_view file, const std::string& error, int status, const ContentRequest& request) {
  LogError("error:", error, "file:", file, "code:", status);
  request.CallOnFail(error, status);
}

/// "logos/" for a logo's name; empty, which is the cache itself, for a name of no known kind.
std::string KindFolderOf(std::string_view file) {
  for (const std::string_view kind : {"shirts", "logos", "headshots"})
    if (Contains(file, kind)) return Format("{0}/", kind);
  return "";
}

/// Names read "time-id-hash.png".
bool HaveSameIdAndHash(std::string_view left, std::string_view right) {
  const std::vector<std::string_view> a = Split(left, '-'), b = Split(right, '-');
  return a.size() >= 3 && b.size() >= 3 && a[1] == b[1] && a[2] == b[2];
}

/// The name under which that picture was saved last, or the pattern itself when there is none.
std::string ResolveWildcard(const std::string& pattern) {
  const std::string kindFolder = KindFolderOf(pattern);
  std::string folder = CDNManager::GetCachePath(kindFolder);
  // Drops the trailing slash: "cache/logos/" becomes "cache/logos", and with no known kind
  // "cache/" becomes "cache".
  folder.pop_back();
  const std::vector<std::string> names = Files::List(folder);
  // Searching from the back takes the last match. That is the newest only while the list is in
  // ascending order and the leading times sort as text.
  const auto newest = std::find_if(names.rbegin(), names.rend(),
                                   [&](const std::string& name) { return HaveSameIdAndHash(name, pattern); });
  return newest == names.rend() ? pattern : kindFolder + *newest;
}

void Sweep(const std::string& folder, bool keepFresh) {
  for (const std::string& name : Files::List(folder)) {
    const std::string path = folder + "/" + name;
    if (Files::Exists(path) && !(keepFresh && IsFresh(path))) Files::Delete(path);
  }
  for (const std::string& name : Files::ListFolders(folder)) {
    const std::string subfolder = folder + "/" + name;
    // Contents go first, since a subfolder can be removed only once it is empty. The folder that
    // the sweep began with stays.
    Sweep(subfolder, keepFresh);
    Files::DeleteFolderIfEmpty(subfolder);
  }
}

}  // namespace

Ref<CDNManager> CDNManager::Instance() {
  return IsInstantiated() ? Singleton::Instance() : ManagerHost()->Add<CDNManager>();
}

ContentRequest CDNManager::GetBytes(std::string file, bool cache) {
  const RequestInstance request;
  StartTask(Download(std::move(file), cache, request));
  return request;
}

ContentRequest CDNManager::SetImageSprite(std::string file, Ref<Image> image, bool cache) {
  return GetBytes(std::move(file), cache).SetImageSprite(std::move(image));
}

ContentRequest CDNManager::GetLogoBytes(std::string file, bool cache) {
  const RequestInstance request;
  if (cache) StartTask(LookUp(std::move(file), request));
  return request;
}

Task CDNManager::Download(std::string file, bool cache, RequestInstance request) {
  // The name becomes part of both a disk path and a URL, so it is checked before either is built.
  if (!IsSafeRelativePath(file)) {
    co_await NextFrame();
    co_return FailDownload(file, "Invalid file name", 0, request);
  }
  if (const std::optional<std::string> cached = cache ? ReadCache(file) : std::nullopt) {
    co_await TurnToUnpack();
    // WantsPicture isn't asked here, because the caller may not have added its handlers yet.
    // Decoding is requested before the wait for the next frame, so the two can overlap.
    const Job<Ref<Texture>> unpacking = GetTexture(*cached);
    co_await NextFrame();
    const Ref<Texture> picture = co_await unpacking;
    // A damaged cached picture doesn't end the task: the file is fetched again below.
    if (DeliverCached(file, *cached, request, picture)) co_return;
  }

  WebRequest get = WebRequest::Get(Config::CDN_URL() + "/" + EscapeUrlPath(file));
  get.timeout = kTimeoutSeconds;
  const WebReply reply = co_await Web::Send(std::move(get));
  if (reply.status != kStatusOk) co_return FailDownload(file, reply.error, reply.status, request);

  if (request.WantsPicture()) co_await TurnToUnpack();
  // When no picture is wanted, an empty job takes the place of decoding.
  const Ref<Texture> picture = co_await (request.WantsPicture() ? GetTexture(reply.body) : Job<Ref<Texture>>());
  if (LacksPicture(request, picture)) LogError(kNoPicture);
  const bool delivered = request.CallOnSuccess(reply.body, picture);
  // Saving comes after delivery, so a disk error can't keep the content from the handlers. The
  // result of CallOnSuccess decides whether to save, and an empty body isn't kept.
  if (cache && delivered && !reply.body.empty()) SaveToCache(file, reply.body);
}

Task CDNManager::LookUp(std::string file, RequestInstance request) {
  // The pattern is replaced by a real file name before the cache is read; with no match it stays
  // as it was.
  if (Contains(file, "*")) file = ResolveWildcard(file);
  const std::optional<std::string> cached = ReadCache(file);
  const Job<Ref<Texture>> unpacking = cached ? GetTexture(*cached) : Job<Ref<Texture>>();
  co_await NextFrame();
  const Ref<Texture> picture = co_await unpacking;
  if (cached && DeliverCached(file, *cached, request, picture)) co_return;

  LogDebug("error getting logo with name: ", file);
  // A missing or expired file ends here, as does a damaged one where a picture was wanted. The 404
  // is set locally; no server was asked.
  request.CallOnFail("Logo cache retrieve fail", kStatusNotFound);
}

std::string CDNManager::GetCachePath(std::string_view filename) { return Format("{0}/{1}", kCacheFolder, filename); }

void CDNManager::SaveToCache(std::string_view filename, std::string_view data) {
  Files::Write(GetCachePath(filename), data);
}

void CDNManager::ClearCache() { Sweep(kCacheFolder, false); }

void CDNManager::CleanCache() { Sweep(kCacheFolder, true); }

Job<Ref<Texture>> CDNManager::GetTexture(std::string bytes) {
  return PngFile::Decode(std::move(bytes), Bitmap::kLargestSide, kLargestKeptSide);
}

Ref<Sprite> CDNManager::GetSprite(Ref<Texture> texture) { return Make<Sprite>(std::move(texture)); }

}  // namespace vexa
