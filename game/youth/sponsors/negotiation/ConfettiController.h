#pragma once

#include "engine/draw/ParticleSystem.h"
#include "game/Engine.h"

namespace vexa {

/// Confetti from three systems, each in one colour of a style.
class ConfettiController : public Component {
  COMPONENT(ConfettiController)

 public:
  MEMBER_ENUM(ColorStyles, asAuthored, style1, style2, style3, style4);

  void StartEmission();
  void ClearEmission();
  /// Gives the systems the colours of the style.
  void SetStats();

  bool isEmitting = false;

 private:
  void Paint(Color first, Color second, Color third);

  Needed<ParticleSystem> system1, system2, system3;
  ColorStyles styleController = ColorStyles::asAuthored;
};

}  // namespace vexa
