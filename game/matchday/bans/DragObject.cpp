#include "game/matchday/bans/DragObject.h"

#include <algorithm>

#include "engine/core/Scene.h"
#include "game/matchday/bans/BanMaps_Page.h"
#include "game/matchday/bans/PlaneRayCast.h"

namespace vexa {

DESCRIBE_COMPONENT(DragObject, Component, mapName, normalObj, crossoverlineObj)

void DragObject::Start() {
  startPos = GetObject().Position();
  index = GetObject().SiblingIndex();
  dragManager = Scene::FindFirst<PlaneRayCast>();
}

void DragObject::PickUp() {
  index = GetObject().SiblingIndex();
  if (dragManager) dragManager->UpdateOrderList(index);
}

void DragObject::Drop() {
  if (touchingObjects.empty()) return GetObject().SetPosition(startPos);
  const auto distance = [&](const Ref<Object>& tile) {
    return glm::distance(tile->Position(), GetObject().Position());
  };
  ReorderList(std::ranges::min(touchingObjects, {}, distance)->SiblingIndex());
}

void DragObject::ReorderList(int hitIndex) {
  GetObject().SetSiblingIndex(hitIndex);
  BanMaps_Page::reorderedList()(false);
}

void DragObject::ShowCrossedOut(bool crossedOut) {
  normalObj->SetActive(!crossedOut);
  crossoverlineObj->SetActive(crossedOut);
}

void DragObject::OnTriggerEnter(Collider& other) {
  OnTriggerExit(other);
  if (other.GetObject().Tag() == kTag) touchingObjects.emplace_back(&other.GetObject());
}

void DragObject::OnTriggerExit(Collider& other) {
  std::erase_if(touchingObjects, [&](const Ref<Object>& tile) { return !tile || tile.Get() == &other.GetObject(); });
}

}  // namespace vexa
