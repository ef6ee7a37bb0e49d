#include "game/tournaments/older/MajorGroupStandingElement.h"

namespace vexa {

DESCRIBE_COMPONENT(MajorGroupStandingElement, TournamentTableRow, backgroundYou, backgroundNotYou, contenderLabelParent,
                   advancedLabelParent, eliminatedLabelParent, winInners, loseInners)

void MajorGroupStandingElement::SetData(bool isThisYou, const GroupStandingData& standing) {
  using enum GroupStandingData::StandingStatus;
  using enum GroupStandingData::StandingProgress;
  backgroundYou->SetActive(isThisYou);
  backgroundNotYou->SetActive(!isThisYou);
  for (std::size_t slot = 0; slot < standing.standingStatus.size(); ++slot) {
    winInners.at(slot)->SetActive(standing.standingStatus[slot] == Won);
    loseInners.at(slot)->SetActive(standing.standingStatus[slot] == Lost);
  }
  contenderLabelParent->SetActive(standing.standingProgress == Contender);
  advancedLabelParent->SetActive(standing.standingProgress == Advanced);
  eliminatedLabelParent->SetActive(standing.standingProgress == Eliminated);
  ShowTeam(isThisYou, standing);
}

}  // namespace vexa
