#pragma once

#include <memory>
#include <vector>

#include "engine/physics/Solid.h"

namespace engine {

class Joint;

/// The app's enabled colliders and joints, and the library's world in which they move. For this folder's own use.
class PhysicsWorld : public Entity {
 public:
  static PhysicsWorld& Current();

  PhysicsWorld();
  ~PhysicsWorld() override;

  void Add(Collider& collider);
  void Remove(Collider& collider);
  void Add(Joint& joint);
  void Remove(Joint& joint);

  /// Null while it is off.
  Solid* SolidOf(const Collider& collider) const;
  /// That of the object's first collider.
  Solid* SolidOn(const Object& object) const;
  /// As they stand now.
  std::vector<Solid*> SolidsOn(LayerMask layers) const;
  void UpdateTouches() { TellTouches(SolidsOn(LayerMask::All())); }

 private:
  struct Link {
    Joint* joint;
    /// Only while its body is free.
    std::unique_ptr<btTypedConstraint> constraint;
  };
  /// Plain pointers are safe: a collider leaves before its memory goes, and that never happens within a step.
  using Touch = std::pair<Collider*, Collider*>;

  void Step();
  void Tie(Link& link);
  void Untie(Link& link);
  void Simulate(std::vector<Solid*> free);
  void TellTouches(const std::vector<Solid*>& solids);
  std::vector<Touch> FindTouches(const std::vector<Solid*>& solids);
  void Begin(const Touch& touch);
  void End(const Touch& touch);

  btDefaultCollisionConfiguration configuration_;
  btCollisionDispatcher dispatcher_{&configuration_};
  btDbvtBroadphase broadphase_;
  btSequentialImpulseConstraintSolver solver_;
  btDiscreteDynamicsWorld world_{&dispatcher_, &broadphase_, &solver_, &configuration_};

  std::vector<std::unique_ptr<Solid>> solids_;
  std::vector<Link> links_;
  std::vector<Touch> touches_;
};

}  // namespace engine
