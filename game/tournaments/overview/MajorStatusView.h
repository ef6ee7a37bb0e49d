#pragma once

#include "engine/ui/Label.h"
#include "game/ui/toolkit/Countdown.h"

namespace vexa {

/// The team's status in the major, its stage, and for one that is out the time to the next major.
class MajorStatusView : public Component {
  COMPONENT(MajorStatusView)

 public:
  void Show(std::string_view status, std::string_view teamStage, std::int64_t nextMajorStartsIn);

 private:
  void SetupStatus(std::string_view status);

  Needed<Object> logoGroup, activeGroup, eliminatedGroup, notQualifiedGroup;
  Needed<Label> activeLabel, eliminatedLabel, currentStageLabel;
  Needed<Countdown> nextMajorCountdown;
};

}  // namespace vexa
