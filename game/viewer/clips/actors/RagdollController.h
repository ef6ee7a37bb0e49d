#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Animator;
class RigidBody;
}  // namespace engine

namespace vexa {

/// Hands a soldier's body from his animator to the physics, and back.
class RagdollController : public Component {
  COMPONENT(RagdollController)

 public:
  void SetRagdollEnabled(bool enabled);
  void SetCollidersEnabled(bool enabled);

 private:
  struct Element {
    Ref<RigidBody> body;
    /// A fall stretches the joints a little, and clips only turn them.
    Vec3 restPosition;
  };

  void Start() override;

  std::vector<Element> ragdollElements;
  Ref<Animator> animator;
};

}  // namespace vexa
