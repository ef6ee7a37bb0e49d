#pragma once

#include "engine/draw/Renderer.h"
#include "game/identity/LogoShootRequester.h"

namespace vexa {

/// Puts the logo of the player's team on a 3D object, which stays off until then. The shader of the object's material
/// takes it as "_TextureAlpha".
class LogoReciever3D : public LogoShootRequester {
  COMPONENT(LogoReciever3D)

  void Start() override;
  void Update() override;

  Needed<Renderer> renderer;

  Ref<Material> logoMaterial;
  bool logoSeaching = false;
};

}  // namespace vexa
