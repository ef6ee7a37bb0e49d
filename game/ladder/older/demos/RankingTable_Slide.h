#pragma once

#include <string>

#include "engine/ui/RecyclingList.h"
#include "game/ui/framework/Slide.h"

namespace vexa {

/// A league table whose header moves up with its list, as far as a stop.
class RankingTable_Slide : public Slide {
  COMPONENT(RankingTable_Slide)

 public:
  void UpdateActiveValues(std::string type, int division, int group);

  std::string activeValueLeagueType;
  int activeValueDivision = 0, activeValueGroup = 0;

 private:
  void LateUpdate() override;

  Needed<RecyclingList> scroller;
  Needed<Object> scrollMagicContent;
  int scrollMagicContentOffset = 0, scrollMagicContentLockPositionY = 0;
  float followedPosition = 0;
};

}  // namespace vexa
