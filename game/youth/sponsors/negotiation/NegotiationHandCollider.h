#pragma once

#include "engine/physics/Collider2D.h"
#include "game/Engine.h"

namespace vexa {

/// Tells its owner when the hand on its object meets the other.
class NegotiationHandCollider : public Component, public OverlapHandler {
  COMPONENT(NegotiationHandCollider)

 public:
  Callback<> handCollisionAction;

 private:
  void OnOverlapBegin(Collider2D&) override { handCollisionAction(); }
};

}  // namespace vexa
