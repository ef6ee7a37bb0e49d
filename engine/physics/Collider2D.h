#pragma once

#include <array>
#include <optional>

#include "engine/core/Component.h"

namespace engine {

class Collider2D;

/// A component that derives from it hears of the overlaps of the collider on its object. Within a fixed step all ends
/// come before all beginnings. An overlap also ends, at once, when either collider is turned off or goes.
class OverlapHandler {
 public:
  virtual void OnOverlapBegin(Collider2D&) {}
  virtual void OnOverlapEnd(Collider2D&) {}

 protected:
  ~OverlapHandler() = default;
};

/// A box on its object's plane that notices other boxes and takes pointer events; it pushes nothing. Boxes are compared
/// in the world's x and y, and only with those that the same camera's canvases hold, or that no canvas holds.
class Collider2D : public Component {
  COMPONENT(Collider2D)

 public:
  /// In the object's own coordinates: its rectangle, or `size` around that rectangle's centre; moved by `offset`.
  Rect Box() const;
  /// Boxes that only touch don't overlap.
  bool Overlaps(const Collider2D& other) const;

 private:
  friend class Colliders;

  void Enable() override;
  void Disable() override;
  std::array<Vec2, 4> WorldCorners() const;

  std::optional<Vec2> size_;
  Vec2 offset_;
  /// It then covers all graphics of the camera that shows it. Of two boxes the nearer is hit, then the later in the
  /// tree.
  bool takesInput_ = true;
};

}  // namespace engine
