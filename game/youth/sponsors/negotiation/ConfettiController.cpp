/*
 * Runs a burst of confetti from three particle systems. A start first stops and clears them, then
 * colours them and only then plays them, so that no particles of an earlier burst are left among
 * the new ones.
 */
#include "game/youth/sponsors/negotiation/ConfettiController.h"

namespace vexa {

DESCRIBE_COMPONENT(ConfettiController, Component, system1, system2, system3, styleController)

void ConfettiController::StartEmission() {
  ClearEmission();
  SetStats();
  for (const Ref<ParticleSystem>& system : {system1, system2, system3}) system->Play();
  isEmitting = true;
}

void ConfettiController::ClearEmission() {
  // Nothing in this class resets the flag when the particles run out, so it tells that a burst was
  // started, not that it can still be seen.
  isEmitting = false;
  for (const Ref<ParticleSystem>& system : {system1, system2, system3}) {
    system->Stop();
    system->Clear();
  }
}

void ConfettiController::SetStats() {
  constexpr Color kRed{1, 0, 0, 1}, kGreen{0, 1, 0, 1}, kBlue{0, 0, 1, 1}, kYellow{1, 0.9215686f, 0.0156863f, 1};
  switch (styleController) {
    // Leaves without calling Paint, so the systems keep the start colours they already have.
    case ColorStyles::asAuthored: return;
    case ColorStyles::style1: return Paint(kRed, Color::White(), kBlue);
    case ColorStyles::style2: return Paint(kYellow, kBlue, kYellow);
    case ColorStyles::style3: return Paint(Color::White(), kGreen, kBlue);
    case ColorStyles::style4: return Paint(Color::Black(), kYellow, kRed);
  }
}

void ConfettiController::Paint(Color first, Color second, Color third) {
  system1->SetStartColor(first);
  system2->SetStartColor(second);
  system3->SetStartColor(third);
}

}  // namespace vexa
