#pragma once

#include <cstdint>
#include <vector>

#include "game/app/accounts/TeamSelectElement.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

/// The choice among the teams found for an account. No sign-in of the game finds any, so it shows its template as it
/// is.
class RecoveredTeamSelect_Page : public GamePage {
  COMPONENT(RecoveredTeamSelect_Page)

 public:
  std::int64_t selectedTeamID = 0;
  std::vector<Ref<TeamSelectElement>> teamSelectElements;
  Needed<MainButton> confirmBtn;
  Needed<Label> selectConsequensesLabel;

 private:
  void Enable() override;
};

}  // namespace vexa
