#pragma once

#include "game/ui/framework/GamePage.h"

namespace vexa {

/// The first page, which stands behind the load screen while the app starts.
class Loading_Page : public GamePage {
  COMPONENT(Loading_Page)
};

}  // namespace vexa
