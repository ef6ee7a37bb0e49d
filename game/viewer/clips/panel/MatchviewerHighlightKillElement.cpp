/*
 * Switches three icons so that one shows at a time: InitVisuals picks a side's face, and SetDead
 * puts the skull in its place.
 */
#include "game/viewer/clips/panel/MatchviewerHighlightKillElement.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchviewerHighlightKillElement, Component, ctFaceIcon, tFaceIcon, skullIcon)

void MatchviewerHighlightKillElement::InitVisuals(bool isTerrorist) {
  skullIcon->SetActive(false);
  tFaceIcon->SetActive(isTerrorist);
  ctFaceIcon->SetActive(!isTerrorist);
}

void MatchviewerHighlightKillElement::SetDead() {
  tFaceIcon->SetActive(false);
  ctFaceIcon->SetActive(false);
  skullIcon->SetActive(true);
}

}  // namespace vexa
