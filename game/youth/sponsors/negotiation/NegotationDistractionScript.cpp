#include "game/youth/sponsors/negotiation/NegotationDistractionScript.h"

namespace vexa {

DESCRIBE_COMPONENT(NegotationDistractionScript, Component, animator, glow, distractingActiveColor,
                   distractingInActiveColor, DeactivateDistraction)

void NegotationDistractionScript::ActivateDistraction() {
  isDistracting = true;
  animator->SetEnabled(true);
  animator->SetBool("Active", true);
  if (!blinking.IsRunning()) blinking = StartTask(Blink());
}

void NegotationDistractionScript::StopDistraction() {
  isDistracting = false;
  animator->PlayAt("bounce_reset", 1);
  animator->SetBool("Active", false);
  blinking.Stop();
  glow->SetColor(distractingInActiveColor);
}

void NegotationDistractionScript::DeactivateDistraction() {
  if (!isDistracting) return;
  StopDistraction();
  DistractionDisabled();
}

Task NegotationDistractionScript::Blink() {
  while (colorChangesLeft > 0) {
    glow->SetColor(colorChangesLeft-- % 2 == 0 ? distractingActiveColor : distractingInActiveColor);
    co_await Seconds(0.25f);
  }
}

}  // namespace vexa
