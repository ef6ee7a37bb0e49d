#pragma once

#include "game/tutorial/help/OnPageHelp_Slide.h"

namespace vexa {

class PlayerProficiencySkills;

/// Six of the twelve skills, in two blocks, with the roles that need them.
class OnPageHelp_Slide_Special : public OnPageHelp_Slide {
  COMPONENT(OnPageHelp_Slide_Special)

 public:
  void SetSlideUp(bool specialSlideOne);

 private:
  Needed<Label> topHeader, bottomHeader;
  std::vector<Needed<PlayerProficiencySkills>> rowsOfSkills;
};

}  // namespace vexa
