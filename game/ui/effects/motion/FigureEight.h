#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Moves its object round the place where it started, then the other way round a loop above that one.
class FigureEight : public Component {
  COMPONENT(FigureEight)

 private:
  void Start() override { m_Pivot = GetObject().Position(); }
  void Update() override;

  /// Radians a second. Backwards, it stays in its loop.
  float m_Speed = 1;
  float m_XScale = 1, m_YScale = 1;

  Vec3 m_Pivot;
  float m_Phase = 0;
  /// Whether it is in the upper loop.
  bool m_Invert = false;
};

}  // namespace vexa
