#pragma once

#include "game/ui/framework/GamePage.h"

namespace vexa {

/// Holds the `Sponsor_Slide`.
class Sponsor_Page : public GamePage {
  COMPONENT(Sponsor_Page)
};

}  // namespace vexa
