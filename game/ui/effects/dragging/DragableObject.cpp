#include "game/ui/effects/dragging/DragableObject.h"

#include "engine/platform/Input.h"
#include "engine/ui/Canvas.h"
#include "game/matchday/bans/BanMaps_Page.h"
#include "game/ui/effects/dragging/DragPointLight.h"

namespace vexa {
namespace {

constexpr std::string_view kSlotMark = "DragPoint";
constexpr Color kHoverColor{0, 1, 0, 1};
constexpr float kPlaceTolerance = 0.2f;
constexpr float kSettleSeconds = 0.1f;
constexpr float kHoldSeconds = 0.2f;

}  // namespace

DESCRIBE_COMPONENT(DragableObject, Component, isAllowedToDrag, originalColor, BMPage, objectID, image)

void DragableObject::Swap(Object& t1, Object& t2) {
  const Vec3 first = t1.Position();
  t1.SetPosition(t2.Position());
  t2.SetPosition(first);
}

void DragableObject::Start() {
  mainCamera = Canvas::Of(GetObject())->GetCamera();
  CheckPlace();
  StartTask(SettleIn());
}

void DragableObject::Update() {
  if (!isClicked) return;
  if (isAllowedToDrag) FollowFinger();
  SwapIfOccupied();
}

// A hidden object hears of no finger that lifts or leaves.
void DragableObject::Disable() {
  if (isClicked && !IsDestroyed()) Drop();
  image->SetColor(originalColor);
}

void DragableObject::OnPointerEnter(const PointerEvent&) { image->SetColor(kHoverColor); }

void DragableObject::OnPointerExit(const PointerEvent&) { image->SetColor(originalColor); }

void DragableObject::OnPointerDown(const PointerEvent& event) {
  // From where the camera's ray begins: an orthographic camera has no single point that all rays share.
  const View view = mainCamera->GetView();
  const Vec3 position = GetObject().Position();
  distance = glm::distance(view.ScreenToRay(view.WorldToScreen(position)).origin, position);
  finger = event.finger;
  StartTask(PickUp());
}

void DragableObject::OnPointerUp(const PointerEvent&) {
  StopAllTasks();
  // The finger may lift in the very frame in which the item reaches another.
  if (isClicked) SwapIfOccupied();
  Drop();
}

void DragableObject::OnOverlapBegin(Collider2D& other) {
  Object& object = other.GetObject();
  if (object.Tag() == kSlotMark) {
    currentHolder = &object;
    object.GetOrAdd<DragPointLight>()->Enter(this);
  } else if (const Ref<DragableObject> item = object.Get<DragableObject>()) {
    otherDragable = item;
  }
}

void DragableObject::OnOverlapEnd(Collider2D& other) {
  const Ref<DragPointLight> light = other.Get<DragPointLight>();
  if (light && other.GetObject().Name().find(kSlotMark) != std::string::npos) light->Leave(this);
  otherDragable = nullptr;
}

Task DragableObject::SettleIn() {
  co_await Seconds(kSettleSeconds);
  if (originalHolder) GetObject().SetPosition(originalHolder->Position());
}

Task DragableObject::PickUp() {
  co_await Seconds(kHoldSeconds);
  isClicked = true;
  // Or it would pass under the items that follow it in the tree.
  GetObject().MoveToLast();
}

void DragableObject::FollowFinger() {
  for (const Finger& held : Input::Fingers())
    if (held.id == finger) GetObject().SetPosition(mainCamera->GetView().ScreenToRay(held.position).PointAt(distance));
}

void DragableObject::SwapIfOccupied() {
  const Ref<DragableObject> other = std::exchange(otherDragable, {});
  if (!other) return;
  if (originalHolder) {
    Swap(*originalHolder, other->GetObject());
    // The other item takes its mark along, or two marks would share a place and the next exchange go astray.
    if (other->originalHolder && other->originalHolder != originalHolder)
      other->originalHolder->SetPosition(other->GetObject().Position());
  }
  CheckPlace();
}

void DragableObject::Drop() {
  isClicked = false;
  if (!currentHolder || otherDragable) return;
  GetObject().SetPosition(currentHolder->Position());
  CheckPlace();
}

void DragableObject::CheckPlace() {
  for (const Ref<Object>& entry : BMPage->SwapList)
    if (entry && glm::distance(entry->Position(), GetObject().Position()) <= kPlaceTolerance) originalHolder = entry;
}

}  // namespace vexa
