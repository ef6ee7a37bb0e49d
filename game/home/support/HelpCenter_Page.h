#pragma once

#include "game/ui/framework/GamePage.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

/// Help is given in the players' forum: every button leads there.
class HelpCenter_Page : public GamePage {
  COMPONENT(HelpCenter_Page)

 private:
  void Enable() override;
  void OpenForum();

  Needed<Label> betaHeaderLabel;
  Needed<MainButton> goToRedditBtn;
};

}  // namespace vexa
