#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// The places of the prototypes' test scene.
class SkinDemoScene : public Component {
  COMPONENT(SkinDemoScene)

 public:
  Optional<Object> photoShoot, modalHolder, subMenuHolder;
};

}  // namespace vexa
