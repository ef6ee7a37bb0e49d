#pragma once

#include "engine/core/Component.h"
#include "game/tutorial/TalkingCharacter.h"

namespace vexa {

/// Shows one member of the staff, or nobody.
class StaffPortrait : public Component {
  COMPONENT(StaffPortrait)

 public:
  /// Their job, translated; empty for nobody.
  static std::string TitleOf(TalkingCharacter character);

  void Show(TalkingCharacter character);

 private:
  Needed<Object> coachImage, financeImage, sportsImage;
};

}  // namespace vexa
