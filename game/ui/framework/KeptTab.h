#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Beside the toggle group of a page's tabs: keeps in the page's options which one was open, as `KeptPlace` does with
/// the lists below them.
class KeptTab : public Component {
  COMPONENT(KeptTab)

 private:
  void Start() override;
};

}  // namespace vexa
