/*
 * Turns a growing phase into an offset from the starting point, and changes loops after each full
 * turn forwards.
 */
#include "game/ui/effects/motion/FigureEight.h"

#include <cmath>

#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(FigureEight, Component, m_Speed, m_XScale, m_YScale)

void FigureEight::Update() {
  constexpr float kM2Pi = 6.2831855f;
  m_Phase += m_Speed * Clock::DeltaTime();
  if (m_Phase > kM2Pi) {
    m_Phase -= kM2Pi;
    m_Invert = !m_Invert;
  }
  if (m_Phase < 0) m_Phase += kM2Pi;

  // Both loops meet at phase 0, where cos is 1 and 2 - 1 is also 1, so the change makes no jump.
  const float height = m_Invert ? 2 - std::cos(m_Phase) : std::cos(m_Phase);
  GetObject().SetPosition(m_Pivot + Vec3(std::sin(m_Phase) * m_XScale, height * m_YScale, 0));
}

}  // namespace vexa
