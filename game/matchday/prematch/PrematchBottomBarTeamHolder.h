#pragma once

#include "game/matchday/prematch/PrematchPart.h"
#include "game/squad/Team.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

class LogoShootRequester;

/// One team in the bottom bar. Its logo begins large, on the banner.
class PrematchBottomBarTeamHolder : public PrematchPart {
  COMPONENT(PrematchBottomBarTeamHolder)

 public:
  void Init(const Team& teamData);
  void LogosFlyIntoPositionSequence();

  Needed<LogoShootRequester> logoRequester;

 private:
  Vec2 endSize{100}, endPosition{0};
  Needed<Image> flagIcon;
  Needed<Object> logoRect;
  Needed<Label> teamNameTxt, ladderTierTxt, ladderRatingTxt;
};

}  // namespace vexa
