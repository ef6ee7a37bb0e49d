#pragma once

#include "game/ui/framework/GamePage.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

/// Where the game ends when the server no longer serves this version.
class BetaUpdate_Page : public GamePage {
  COMPONENT(BetaUpdate_Page)

 private:
  void Enable() override;

  Needed<MainButton> goToRedditBtn;
  Needed<Label> versionText, thankYouLabel;
};

}  // namespace vexa
