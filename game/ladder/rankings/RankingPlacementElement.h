#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "game/ladder/LadderRanking.h"

namespace vexa {

class MainButton;

/// One team in a ranking; a tap opens its gamer room.
class RankingPlacementElement : public Component {
  COMPONENT(RankingPlacementElement)

 public:
  /// An entry without a team shows no logo and no flag, and takes no tap.
  void SetData(const LadderRanking& ladderRanking, int placementNumber);
  void Hide() { visualsParent->SetActive(false); }
  void EnterTeamPage();

 private:
  void SetPlacementTextAndGlowColor(int placementNumber);
  void ShowTeam(const Team& team);

  LadderRanking ladderRankingData;
  Needed<Object> visualsParent, backgroundYou, backgroundNotYou;
  Needed<RawImage> teamLogo;
  Needed<Image> teamFlag, placementGlow, tierEmblem;
  Needed<Label> placementTxt, teamNameTxt, ptsTxt, tierTxt;
  Needed<MainButton> clickTrigger;
};

}  // namespace vexa
