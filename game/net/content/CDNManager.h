#pragma once

#include <string>
#include <string_view>

#include "engine/platform/Worker.h"
#include "game/app/Singleton.h"
#include "game/net/content/ContentRequest.h"

namespace vexa {

/// Fetches files from the content host and keeps them on disk for 36 hours, beside the pictures that the app renders
/// itself. A request never answers inside the call, so there is time to add its handlers:
///
///     CDNManager::Instance()->GetTexture("skins/" + name, true)
///         .OnSuccessTexture({this, &SkinView::Show})
///         .OnFail({this, &SkinView::ShowDefault});
///
/// Names may come from a server: a request for one that would lead out of the cache fails unsent.
class CDNManager : public Singleton<CDNManager> {
  COMPONENT(CDNManager)

 public:
  using RequestInstance = ContentRequest;

  /// Made at first use.
  static Ref<CDNManager> Instance();

  /// `cache` allows both reading and writing the disk. The next three are the same: handlers decide what comes.
  RequestInstance GetBytes(std::string file, bool cache);
  RequestInstance GetString(std::string file, bool cache) { return GetBytes(std::move(file), cache); }
  RequestInstance GetTexture(std::string file, bool cache) { return GetBytes(std::move(file), cache); }
  RequestInstance GetSprite(std::string file, bool cache) { return GetBytes(std::move(file), cache); }
  RequestInstance SetImageSprite(std::string file, Ref<Image> image, bool cache);

  /// Looks on disk alone, for a name as `RenderedPictureName` makes them. Without `cache` it never answers.
  RequestInstance GetLogoBytes(std::string file, bool cache);
  RequestInstance GetLogoTexture(std::string file, bool cache) { return GetLogoBytes(std::move(file), cache); }

  /// The path to give to `Files`.
  static std::string GetCachePath(std::string_view filename);
  /// Throws for a name that would lead out of the cache, and when the disk refuses.
  static void SaveToCache(std::string_view filename, std::string_view data);
  static void ClearCache();
  /// Deletes only what has expired.
  static void CleanCache();

  /// None for anything but a whole PNG or JPEG of at most 4096 pixels a side; one above 2048 is shrunk to that.
  /// `TextureFormatHelper` tells its format.
  static Job<Ref<Texture>> GetTexture(std::string bytes);
  static Ref<Sprite> GetSprite(Ref<Texture> texture);

 private:
  Task Download(std::string file, bool cache, RequestInstance request);
  Task LookUp(std::string file, RequestInstance request);
};

}  // namespace vexa
