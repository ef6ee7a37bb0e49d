#pragma once

#include "engine/draw/Camera.h"
#include "engine/physics/Collider2D.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pointer.h"
#include "game/Engine.h"

namespace vexa {

class BanMaps_Page;

/// An item of a list that the player reorders: a short hold picks it up, it changes places with the items it touches,
/// and it drops on the last slot it met. docs/effects.md tells how to lay such a list out.
class DragableObject : public Component, public HoverHandler, public PressHandler, public OverlapHandler {
  COMPONENT(DragableObject)

 public:
  /// Exchanges their world positions.
  static void Swap(Object& t1, Object& t2);

 private:
  void Start() override;
  void Update() override;
  void Disable() override;
  void OnPointerEnter(const PointerEvent&) override;
  void OnPointerExit(const PointerEvent&) override;
  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent&) override;
  void OnOverlapBegin(Collider2D& other) override;
  void OnOverlapEnd(Collider2D& other) override;

  Task SettleIn();
  Task PickUp();
  void FollowFinger();
  void SwapIfOccupied();
  void Drop();
  void CheckPlace();

  bool isAllowedToDrag = false;
  Color originalColor;
  Needed<BanMaps_Page> BMPage;
  /// For the page; the item doesn't read it.
  int objectID = 0;
  Needed<Image> image;

  Ref<Camera> mainCamera;
  float distance = 0;
  int finger = 0;
  bool isClicked = false;
  /// The entry of the swap list that marks its place.
  Ref<Object> originalHolder;
  /// The last slot it met.
  Ref<Object> currentHolder;
  /// The item it has come to overlap.
  Ref<DragableObject> otherDragable;
};

}  // namespace vexa
