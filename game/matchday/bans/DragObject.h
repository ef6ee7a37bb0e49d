#pragma once

#include <string>
#include <vector>

#include "engine/physics/Collider.h"
#include "game/Engine.h"

namespace vexa {

class PlaneRayCast;

/// A map's tile on the ban board. Its object is named after the map, and its place among its siblings is its priority.
class DragObject : public Component, public TriggerHandler {
  COMPONENT(DragObject)

 public:
  static constexpr std::string_view kTag = "DragObject";

  void PickUp();
  /// Onto the nearest tile that it touches, or else back.
  void Drop();
  /// Takes that place, and has the page save the order.
  void ReorderList(int hitIndex);
  void ShowCrossedOut(bool crossedOut);

  void OnTriggerEnter(Collider& other) override;
  void OnTriggerExit(Collider& other) override;

  Vec3 startPos{0};
  std::string mapName;
  int index = 0;

 private:
  void Start() override;

  /// In the order in which they were met.
  std::vector<Ref<Object>> touchingObjects;
  Ref<PlaneRayCast> dragManager;
  Needed<Object> normalObj, crossoverlineObj;
};

}  // namespace vexa
