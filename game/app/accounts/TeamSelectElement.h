#pragma once

#include "game/app/User.h"
#include "game/identity/LogoShootRequester.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

/// One of the teams found for an account. It keeps the team's record; whoever makes the row fills its parts.
class TeamSelectElement : public Component {
  COMPONENT(TeamSelectElement)

 public:
  void Init(User user) { userData = std::move(user); }

  User userData;
  Needed<LogoShootRequester> logoRequester;
  Needed<MainButton> keepBtn;
  Needed<Label> createdLabel, createdDateTxt, cashAmountTxt, youthTokenAmountTxt, ladderTokenAmountTxt;
  Needed<Object> selectedParent, deselectedParent, keepBtnRadioOn, keepBtnRadioOff;
};

}  // namespace vexa
