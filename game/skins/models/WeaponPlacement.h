#pragma once

#include "game/Engine.h"

namespace vexa {

/// How a weapon's model is stood on tiles and in the viewer.
struct WeaponPlacement {
  MEMBER_ENUM(Shadow, Big, Small, Blob);

  /// By the name that players see; an unknown one stands at scale 1 over the big shadow.
  static WeaponPlacement Of(std::string_view weaponSubtype);

  float scale = 1;
  float x = 0;
  Shadow shadow = Shadow::Big;
};

}  // namespace vexa
