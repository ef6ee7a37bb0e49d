#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Brings the left hand to the fore end of whichever gun is held, so that one clip serves guns of every length.
class SupportHand : public Component {
  COMPONENT(SupportHand)

  void LateUpdate() override;

  void Reach(Vec3 wrist);

  /// A gun anywhere below it has a `leftHand`.
  Optional<Object> holder;
  /// Where the clip expects that place; a child of the hand.
  Optional<Object> mark;
  /// A hand that hangs on a forearm and an upper arm bends them. Any other is simply moved.
  bool bendsArm = true;
};

}  // namespace vexa
