#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace vexa {

struct TShirtDataObject;

/// The name of a picture that the app renders and keeps in the content cache. It holds hashes of what the picture
/// shows, so a changed logo or shirt is never found. Players have these files on their devices: the form never changes.
class RenderedPictureName {
 public:
  /// `logoJson` is the team's logo text as the server sent it.
  static RenderedPictureName Logo(std::int64_t teamId, std::string_view logoJson);
  static RenderedPictureName Shirt(std::int64_t teamId, const TShirtDataObject& shirt, std::string_view logoJson);
  /// A shirt that is null counts as the empty text.
  static RenderedPictureName Headshot(std::int64_t playerId, const TShirtDataObject* shirt, std::string_view logoJson);
  /// This one is saved and found under the same name.
  static std::string TeamIcon(std::int64_t teamId);

  /// For `CDNManager::SaveToCache`: with the present time.
  std::string ToSave() const;
  /// For `CDNManager::GetLogoTexture`: with "*" for any time.
  std::string ToFind() const { return At("*"); }

  /// Within the content cache.
  const std::string& Folder() const { return folder; }
  /// Of the team or the player.
  std::int64_t Id() const { return id; }

  bool operator==(const RenderedPictureName&) const = default;

 private:
  RenderedPictureName(std::string folder, std::int64_t id, std::string hash)
      : folder(std::move(folder)), id(id), hash(std::move(hash)) {}

  std::string At(std::string_view time) const;

  std::string folder;
  std::int64_t id;
  std::string hash;
};

}  // namespace vexa
