#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// For a dialog that is opaque over the whole screen: once it has faded in, the page below isn't drawn.
class CoversThePage : public Component {
  COMPONENT(CoversThePage)

 private:
  void LateUpdate() override;
  void Disable() override;
};

}  // namespace vexa
