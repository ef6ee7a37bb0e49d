#pragma once

#include <vector>

#include "game/ui/framework/PageOptions.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

class GamePage;
class Slide;

/// The page on screen, as the page manager knows it.
struct PageInfo {
  /// None until the page has announced itself.
  Ref<GamePage> page;
  PageState pageState = PageState::EMPTY;
  PageOptions pageOptions;
  bool hasParallaxScrolling = false;
  /// Entries may be none.
  std::vector<Ref<Slide>> slideScripts;
};

}  // namespace vexa
