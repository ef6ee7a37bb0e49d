#pragma once

#include "engine/core/Component.h"
#include "game/viewer/clips/MatchClipInfo.h"

namespace vexa {

/// A part of a map on which clips are staged.
class Encounter : public Component {
  COMPONENT(Encounter)

 public:
  /// What it can play.
  MatchClipInfo support;

 protected:
  Encounter() = default;
};

}  // namespace vexa
