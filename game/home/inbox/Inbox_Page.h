#pragma once

#include "game/ui/framework/GamePage.h"

namespace vexa {

/// Its one slide, `Inbox_Slide`, does the work.
class Inbox_Page : public GamePage {
  COMPONENT(Inbox_Page)
};

}  // namespace vexa
