/*
 * Moves some content along with a scroller, up to a fixed height. The league, division and group
 * are only stored here and play no part in the movement.
 */
#include "game/ladder/older/demos/RankingTable_Slide.h"

#include <algorithm>

namespace vexa {

DESCRIBE_COMPONENT(RankingTable_Slide, Slide, scroller, scrollMagicContent, scrollMagicContentOffset,
                   scrollMagicContentLockPositionY)

void RankingTable_Slide::UpdateActiveValues(std::string type, int division, int group) {
  activeValueLeagueType = std::move(type);
  activeValueDivision = division;
  activeValueGroup = group;
}

void RankingTable_Slide::LateUpdate() {
  const float position = scroller->ScrollPosition();
  // Stores the new position and compares the old one, so frames without scrolling do nothing.
  if (std::exchange(followedPosition, position) == position) return;
  // With an offset of 50 and a lock at 200, position 100 gives 150, while 300 is held at 200.
  const float height = std::min<float>(position + scrollMagicContentOffset, scrollMagicContentLockPositionY);
  scrollMagicContent->SetLocalPosition({0, height, 0});
}

}  // namespace vexa
