/*
 * Builds the paths under which rendered pictures are saved and looked up. The factories choose the
 * folder and hash the contents; `At` joins them with an id and a time. `ToSave` and `ToFind`
 * differ in the time alone, so a lookup matches a file whenever it was written.
 */
#include "game/net/content/RenderedPictureName.h"

#include "engine/core/Clock.h"
#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "game/identity/TShirtDataObject.h"
#include "game/net/MD5Helper.h"

namespace vexa {
namespace {

// Either half changes the name: a new logo gives a new kit picture even if the shirt stayed the
// same.
std::string KitHash(const TShirtDataObject* shirt, std::string_view logoJson) {
  return MD5Helper::MD5Hash(shirt ? ToJsonText(*shirt) : "") + "_" + MD5Helper::MD5Hash(logoJson);
}

}  // namespace

RenderedPictureName RenderedPictureName::Logo(std::int64_t teamId, std::string_view logoJson) {
  return {"logos", teamId, MD5Helper::MD5Hash(logoJson)};
}

RenderedPictureName RenderedPictureName::Shirt(std::int64_t teamId, const TShirtDataObject& shirt,
                                               std::string_view logoJson) {
  return {"shirts", teamId, KitHash(&shirt, logoJson)};
}

RenderedPictureName RenderedPictureName::Headshot(std::int64_t playerId, const TShirtDataObject* shirt,
                                                  std::string_view logoJson) {
  return {"headshots", playerId, KitHash(shirt, logoJson)};
}

// Has neither time nor hash, so a new icon of a team takes the path of the former one.
std::string RenderedPictureName::TeamIcon(std::int64_t teamId) { return Format("logo/TeamIcon_{0}.png", teamId); }

std::string RenderedPictureName::ToSave() const { return At(std::to_string(Clock::UnixSeconds())); }

std::string RenderedPictureName::At(std::string_view time) const {
  return Format("{0}/{1}-{2}-{3}.png", folder, time, id, hash);
}

}  // namespace vexa
