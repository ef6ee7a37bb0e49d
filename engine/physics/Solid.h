#pragma once

#include <memory>

#include "engine/draw/LayerMask.h"
#include "engine/physics/Bullet.h"
#include "engine/physics/Collider.h"

namespace engine {

class RigidBody;

/// An enabled collider as the library knows it. It either follows its object or, while it is free, moves it.
class Solid {
 public:
  Solid(Collider& collider, btDynamicsWorld& world);
  Solid(const Solid&) = delete;
  ~Solid();

  static Solid& Of(const btCollisionObject& body) { return *static_cast<Solid*>(body.getUserPointer()); }

  Collider& GetCollider() const { return collider_; }
  Object& GetObject() const { return collider_.GetObject(); }
  btRigidBody& Body() { return body_; }
  bool IsFree() const { return free_; }
  /// Whether it would come to rest on the other.
  bool IsStoppedBy(const Solid& other) const;

  /// Takes over what has been done to its object and its `RigidBody` since the last call.
  void Follow();
  /// Puts its object where the body has come to.
  void Lead();

 private:
  /// The one that lets it go, if any.
  const RigidBody* FreeingBody() const;
  void Rebuild(const RigidBody* freeing);

  Collider& collider_;
  btDynamicsWorld& world_;
  std::shared_ptr<btCollisionShape> shape_;
  btRigidBody body_{0, nullptr, nullptr};
  bool free_ = false;
  LayerMask obstacles_;
  // Its object, as last seen.
  Mat4 placement_;
  Vec3 scale_;
};

}  // namespace engine
