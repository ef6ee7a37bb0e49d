#pragma once

#include "game/tournaments/older/GroupStandingData.h"
#include "game/tournaments/widgets/TournamentTableRow.h"

namespace vexa {

/// A row of a group of four: three marks and a word, no figures.
class MajorGroupStandingElement : public TournamentTableRow {
  COMPONENT(MajorGroupStandingElement)

 public:
  void SetData(bool isThisYou, const GroupStandingData& standing);

 private:
  Needed<Object> backgroundYou, backgroundNotYou, contenderLabelParent, advancedLabelParent, eliminatedLabelParent;
  std::vector<Needed<Object>> winInners, loseInners;
};

}  // namespace vexa
