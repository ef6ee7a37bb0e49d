/*
 * Finds ready-made logos by id. The list pairs ids with sprite names taken from the atlas, and a
 * lookup goes from id to name and then back to the atlas for the sprite. An id that isn't listed
 * gives no sprite, so the list has to be filled first.
 */
#include "game/identity/older/ClubLogoConfig.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/draw/SpriteAtlas.h"

namespace vexa {

constexpr const char* kFolder = "TeamLogos";

void ClubLogoConfig::EditorUpdateList() {
  clubLogos.clear();
  for (const std::string& name : SpriteAtlas::Load(kFolder)->Names()) {
    const std::vector<std::string_view> parts = Split(name, '_');
    // The size is tested before `parts[1]` is read, since a name without an underscore has one
    // part only.
    if (const auto id = parts.size() > 1 ? ParseInteger(parts[1]) : std::nullopt)
      clubLogos.push_back({static_cast<int>(*id), name});
  }
}

std::optional<ClubLogoDefinition> ClubLogoConfig::GetClubLogoDefinition(int id) const {
  // Ids may repeat, so the order of the atlas's names decides which sprite wins.
  const auto found = std::ranges::find(clubLogos, id, &ClubLogoDefinition::id);
  return found == clubLogos.end() ? std::nullopt : std::optional(*found);
}

Ref<Sprite> ClubLogoConfig::GetClubLogoSprite(int id) const {
  const std::optional<ClubLogoDefinition> definition = GetClubLogoDefinition(id);
  return definition ? SpriteAtlas::Load(kFolder)->GetSprite(definition->loadPath) : nullptr;
}

}  // namespace vexa
