#pragma once

#include <string_view>

#include "engine/draw/Sprite.h"
#include "game/squad/RoleSkill.h"

namespace vexa {

/// The roles' icons, in white.
struct IconsConfig {
  static Ref<Sprite> GetRoleSprite(RoleSkillTypes role);
  /// By the server's key, such as "sni". An unknown one gives the rifler's.
  static Ref<Sprite> GetRoleSprite(std::string_view role);
};

}  // namespace vexa
