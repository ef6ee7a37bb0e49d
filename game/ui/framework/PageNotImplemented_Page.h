#pragma once

#include "game/ui/framework/GamePage.h"

namespace engine {
class Label;
}

namespace vexa {

/// Stands in for every page that has no template, under that page's own state.
class PageNotImplemented_Page : public GamePage {
  COMPONENT(PageNotImplemented_Page)

  void Enable() override;
  void GoHome();

  Needed<Label> messageLabel;
};

}  // namespace vexa
