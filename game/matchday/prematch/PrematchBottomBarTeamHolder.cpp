/*
 * Fills one team's place in the bottom bar with its flag, logo, name and ladder standing, and
 * later brings the logo down to its resting size and place.
 */
#include "game/matchday/prematch/PrematchBottomBarTeamHolder.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/identity/LogoShootRequester.h"
#include "game/ladder/LadderRating.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchBottomBarTeamHolder, PrematchPart, logoRequester, endSize, endPosition, flagIcon, logoRect,
                   teamNameTxt, ladderTierTxt, ladderRatingTxt)

void PrematchBottomBarTeamHolder::Init(const Team& teamData) {
  flagIcon->SetSprite(PageManager::Instance()->flagConfig.GetFlagSprite(teamData.country()));
  logoRequester->Init(teamData.logo(), teamData, false);
  teamNameTxt->SetPlainText(teamData.teamName());
  ladderRatingTxt->SetText(std::to_string(teamData.ladderRating.rating()));
  ladderTierTxt->SetText(LadderRating::GetTierName(teamData.ladderRating.tier()));
}

void PrematchBottomBarTeamHolder::LogosFlyIntoPositionSequence() {
  // Both tweens share a delay of 2 seconds, a length of kBeat and an easing, so that the logo
  // shrinks while it travels and arrives after 2.5 seconds. Change them together, or the two
  // movements come apart.
  Record(Tween::MoveAnchored(logoRect, endPosition, kBeat).With(Ease::OutCubic).After(2));
  Record(Tween::Resize(logoRect, endSize, kBeat).With(Ease::OutCubic).After(2));
}

}  // namespace vexa
