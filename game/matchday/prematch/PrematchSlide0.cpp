/*
 * Sets up the opening banner by handing its logos and the fixture type to CompetitionLook, and
 * makes it opaque until FadeOutSequence fades it after a wait of 2 seconds.
 */
#include "game/matchday/prematch/PrematchSlide0.h"

#include "engine/ui/CanvasGroup.h"
#include "game/ladder/fixtures/CompetitionLook.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchSlide0, PrematchPart, slide0CanvasGroup, ladderLogo, majorLogo, vuverOzivarLogo, DOZLogo,
                   ZAVEZLogo, vureduruvLogo)

void PrematchSlide0::Init(Fixture::FixtureType fixtureType) {
  const Needed<Object> logos[] = {ladderLogo, majorLogo, vuverOzivarLogo, DOZLogo, ZAVEZLogo, vureduruvLogo};
  CompetitionLook::ShowLogo(logos, fixtureType);
  slide0CanvasGroup->SetAlpha(1);
}

}  // namespace vexa
