#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Lies stretched over the scene's main canvas, and tells when that changes its size.
class WindowChange : public Component {
  COMPONENT(WindowChange)

 public:
  using OnWindowResize = Event<>;

  /// The last one that woke, or else the first in the scene; none without any.
  static Ref<WindowChange> Instance();

  OnWindowResize windowResizeEvent;

 private:
  void Wake() override;
  void SizeChanged() override { windowResizeEvent.Raise(); }
};

}  // namespace vexa
