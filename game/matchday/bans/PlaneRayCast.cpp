#include "game/matchday/bans/PlaneRayCast.h"

#include <algorithm>

#include "engine/core/Scene.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Input.h"
#include "engine/ui/Pointer.h"
#include "game/matchday/bans/DragObject.h"

namespace vexa {

DESCRIBE_COMPONENT(PlaneRayCast, Component, distZ, mainCam, layer, DragHolder, shouldDisplayClickEffect, particle)

const Finger* PlaneRayCast::PointerFinger() {
  const std::span<const Finger> fingers = Input::Fingers();
  if (!isDragging && !fingers.empty()) fingerId = fingers.back().id;
  const auto finger = std::ranges::find(fingers, fingerId, &Finger::id);
  return finger == fingers.end() ? nullptr : &*finger;
}

bool PlaneRayCast::HasInput() {
  const Finger* finger = PointerFinger();
  return finger && finger->phase != Finger::Phase::Ended;
}

void PlaneRayCast::Update() {
  // A held tile also follows the last stretch to where the finger was lifted.
  if (HasInput() || isDragging) PickUp();
  if (isDragging && !HasInput()) DropItem();
}

void PlaneRayCast::PickUp() {
  const Finger* finger = PointerFinger();
  if (!finger) return;
  distFromCam = mainCam->GetObject().Position() + Vec3(0, 0, distZ);
  const Ray ray = mainCam->GetView().ScreenToRay(finger->position);
  const std::optional<Vec3> point = ray.HitPlane(distFromCam, mainCam->GetObject().Forward());
  if (!point) return;
  if (isDragging)
    return dragObject->GetObject().SetPosition({point->x, dragObject->GetObject().Position().y, point->z});

  const Ref<Object> topmost = Pointer::ObjectAt(finger->position);
  if (!topmost || !topmost->IsWithin(*DragHolder)) return;
  const std::optional<RayHit> hit = Physics::Raycast(ray, layer, distZ);
  if (hit && hit->collider->GetObject().Tag() == DragObject::kTag) {
    dragObject = hit->collider->GetObject().Get<DragObject>();
    dragObject->startPos = dragObject->GetObject().Position();
    isDragging = true;
    dragObject->PickUp();
  }
  if (!shouldDisplayClickEffect) return;
  const Ref<Object> clone = particle->Clone(&GetObject(), *point, GetObject().Rotation());
  clone->SetActive(true);
  cleanupParticles(clone);
}

void PlaneRayCast::DropItem() {
  isDragging = false;
  Physics::UpdateTouches();
  std::exchange(dragObject, {})->Drop();
}

void PlaneRayCast::UpdateOrderList(int) {
  ReorderList.clear();
  for (const Ref<Object>& tile : Scene::FindAllTagged(DragObject::kTag)) ReorderList.push_back(tile->SiblingIndex());
}

void PlaneRayCast::cleanupParticles(const Ref<Object>& clone) {
  clone->DestroyAfter(clone->Get<ParticleSystem>()->Duration() / 2);
}

}  // namespace vexa
