#pragma once

#include "engine/platform/Input.h"
#include "game/Engine.h"

namespace vexa {

/// The developers' controls for moving about.
struct InputAxes {
  // -1, 0 or 1, by the arrows or by W, A, S and D.
  static float Horizontal() { return Held("d", "right") - Held("a", "left"); }
  static float Vertical() { return Held("w", "up") - Held("s", "down"); }
  /// One for every ten pixels of this frame.
  static Vec2 Mouse() { return Input::PointerMovement() / 10.f; }

  static bool Held(std::string_view key, std::string_view otherKey) {
    return Input::IsKeyHeld(key) || Input::IsKeyHeld(otherKey);
  }
};

}  // namespace vexa
