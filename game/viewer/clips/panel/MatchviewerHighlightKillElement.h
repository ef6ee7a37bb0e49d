#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// One enemy of a clip: his side's face, and then a skull.
class MatchviewerHighlightKillElement : public Component {
  COMPONENT(MatchviewerHighlightKillElement)

 public:
  void InitVisuals(bool isTerrorist);
  void SetDead();

 private:
  Needed<Object> ctFaceIcon, tFaceIcon, skullIcon;
};

}  // namespace vexa
