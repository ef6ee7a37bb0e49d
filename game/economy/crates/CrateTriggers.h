#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Opens and closes all crates below it together.
class CrateTriggers : public Component {
  COMPONENT(CrateTriggers)

 public:
  void Open();
  void Close();
};

}  // namespace vexa
