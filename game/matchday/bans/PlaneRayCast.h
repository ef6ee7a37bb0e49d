#pragma once

#include <vector>

#include "engine/draw/Camera.h"
#include "game/Engine.h"

namespace engine {
struct Finger;
}

namespace vexa {

class DragObject;

/// Lets a held pointer pick up a tile of the ban board and slide it along a plane before the camera.
class PlaneRayCast : public Component {
  COMPONENT(PlaneRayCast)

 public:
  bool HasInput();

  /// Or moves the tile that it holds.
  void PickUp();
  void DropItem();
  void UpdateOrderList(int index);
  void cleanupParticles(const Ref<Object>& clone);

  Ref<DragObject> dragObject;
  bool isDragging = false;
  /// The place of every tile, as of the last pick-up.
  std::vector<int> ReorderList;

 private:
  void Start() override { UpdateOrderList(0); }
  void Update() override;
  /// That which holds the tile, also in the frame in which it is lifted, or else the last to come: the other thumb may
  /// rest on the screen.
  const Finger* PointerFinger();

  int fingerId = 0;

  /// How far ahead of the camera the plane lies, and how far the ray reaches.
  float distZ = 0;
  Needed<Camera> mainCam;
  LayerMask layer;
  /// The board on the canvas. Where anything else is topmost, such as a dialog, no tile is picked up.
  Needed<Object> DragHolder;
  bool shouldDisplayClickEffect = false;
  Optional<Object> particle;
  Vec3 distFromCam{0};
};

}  // namespace vexa
