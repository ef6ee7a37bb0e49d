#pragma once

#include "game/ladder/fixtures/Fixture.h"
#include "game/matchday/prematch/PrematchPart.h"

namespace engine {
class CanvasGroup;
}  // namespace engine

namespace vexa {

/// The banner with the competition's logo, which shows until the slides begin.
class PrematchSlide0 : public PrematchPart {
  COMPONENT(PrematchSlide0)

 public:
  void Init(Fixture::FixtureType fixtureType);
  void FadeOutSequence() { Fade(slide0CanvasGroup, 0).After(2); }

 private:
  Needed<CanvasGroup> slide0CanvasGroup;
  Needed<Object> ladderLogo, majorLogo, vuverOzivarLogo, DOZLogo, ZAVEZLogo, vureduruvLogo;
};

}  // namespace vexa
