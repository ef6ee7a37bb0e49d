#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/draw/Sprite.h"
#include "game/Engine.h"

namespace vexa {

struct ClubLogoDefinition {
  int id = 0;
  /// A sprite's name in "TeamLogos".
  std::string loadPath;
};
DESCRIBE(ClubLogoDefinition, id, loadPath)

/// Ready-made logos by id, from before teams designed their own.
struct ClubLogoConfig {
  /// Lists the folder anew: "club_17" and "club_17_big" both have the id 17. A name without a number is left out.
  void EditorUpdateList();

  /// The first with this id.
  std::optional<ClubLogoDefinition> GetClubLogoDefinition(int id) const;
  Ref<Sprite> GetClubLogoSprite(int id) const;
  /// By the low 32 bits.
  Ref<Sprite> GetClubLogoSprite(std::int64_t id) const { return GetClubLogoSprite(static_cast<int>(id)); }

  std::vector<ClubLogoDefinition> clubLogos;
};
DESCRIBE(ClubLogoConfig, clubLogos)

}  // namespace vexa
