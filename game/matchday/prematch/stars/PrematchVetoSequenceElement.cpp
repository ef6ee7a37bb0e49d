#include "game/matchday/prematch/stars/PrematchVetoSequenceElement.h"

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchVetoSequenceElement, PrematchPart, identifier, termKey, index, rightSideChoiceXPosition,
                   leftSideChoiceXPosition, mapNameLabel, animationObject, pickHolder, banHolder)

void PrematchVetoSequenceElement::Init(const Veto* vetoData, int side) {
  mapNameLabel->SetText(LocalizeHelper::Get("Game/" + termKey));
  sequenceBehaviour = vetoData && vetoData->choice() == Veto::VetoChoice::Pick ? Behaviour::Pick : Behaviour::Ban;
  goToSide = side;
  pickHolder->SetActive(false);
  banHolder->SetActive(false);
  SetX(*animationObject, 0);
}

void PrematchVetoSequenceElement::DoVetoElementSequence() {
  Later((sequenceBehaviour == Behaviour::Ban ? 0.f : 2.f) + 0.2f * index, [this] {
    if (sequenceBehaviour == Behaviour::Pick) return Reveal(pickHolder, Highlight());
    Reveal(banHolder, ColorUtility::Instance().GetColor("MajorSwissStandingHighlightedEliminated", 1.f));
    SlideTo(animationObject, goToSide == 1 ? rightSideChoiceXPosition : leftSideChoiceXPosition);
  });
}

void PrematchVetoSequenceElement::Reveal(const Ref<CanvasGroup>& badge, Color color) {
  badge->SetAlpha(0);
  badge->SetActive(true);
  Fade(badge, 1);
  Record(Tween::Tint<Label>(mapNameLabel, color, kBeat));
}

}  // namespace vexa
