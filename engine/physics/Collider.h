#pragma once

#include <memory>

#include "engine/core/Component.h"

class btCollisionShape;

namespace engine {

class Collider;

/// A component that derives from it hears what the collider on its object touches, where either of the two is a
/// trigger. Within a fixed step all ends come before all beginnings. A touch also ends, at once, when either collider
/// is turned off or goes.
class TriggerHandler {
 public:
  virtual void OnTriggerEnter(Collider&) {}
  virtual void OnTriggerExit(Collider&) {}

 protected:
  ~TriggerHandler() = default;
};

/// A solid in space that follows its object, on that object's layer. Rays hit it and bodies rest on it.
class Collider : public Component {
  COMPONENT(Collider)

 public:
  /// A trigger only notices others: nothing rests on it, but rays hit it.
  bool IsTrigger() const { return isTrigger_; }

 protected:
  /// Around the origin, in world units.
  virtual std::shared_ptr<btCollisionShape> MakeShape(Vec3 scale) const = 0;

 private:
  friend class Solid;

  void Enable() override;
  void Disable() override;

  /// In the object's own coordinates.
  Vec3 center_;
  bool isTrigger_ = false;
};

}  // namespace engine
