/*
 * Switches a body between animation and physics: the animator runs just while the rigid bodies are
 * kinematic. Start gathers the bodies and their resting places once, and SetRagdollEnabled goes by
 * that list, so it has nothing to switch before Start has run.
 */
#include "game/viewer/clips/actors/RagdollController.h"

#include "engine/motion/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"

namespace vexa {

DESCRIBE_COMPONENT(RagdollController, Component)

void RagdollController::Start() {
  for (const Ref<RigidBody>& body : GetObject().GetAllBelow<RigidBody>())
    ragdollElements.push_back({body, body->GetObject().LocalPosition()});
  animator = GetObject().GetBelow<Animator>();
  // Comes last because it works on the list and the animator found above.
  SetRagdollEnabled(false);
}

void RagdollController::SetRagdollEnabled(bool enabled) {
  if (animator) animator->SetEnabled(!enabled);
  for (const auto& [body, restPosition] : ragdollElements) {
    body->SetKinematic(!enabled);
    if (!enabled) body->GetObject().SetLocalPosition(restPosition);
  }
}

// Looks the colliders up anew at each call and leaves the animator and the rigid bodies as they
// are.
void RagdollController::SetCollidersEnabled(bool enabled) {
  for (const Ref<Collider>& collider : GetObject().GetAllBelow<Collider>()) collider->SetEnabled(enabled);
}

}  // namespace vexa
