/*
 * Moves the app's solids with Bullet, one fixed step at a time, and tells handlers which triggers
 * began or stopped overlapping. In a step the solids first follow their objects; then joints
 * become constraints, free bodies are simulated and write their poses back, and last the overlaps
 * found are compared with `touches_`. The order matters: Tie() reads the poses and the freedom
 * that Follow() has just brought up to date, and overlaps are tested after the simulation.
 */
#include "engine/physics/PhysicsWorld.h"

#include <algorithm>

#include "engine/core/App.h"
#include "engine/physics/Joint.h"
#include "engine/physics/TellHandlers.h"

namespace engine {
namespace {

constexpr float kGravity = 9.81f;
/// Chains of limbs stretch and jitter when they are solved only once in a fixed step.
constexpr int kFewestSubSteps = 2, kMostSubSteps = 16;
/// Metres in a sub-step. A flat thing that moves further at once jumps over a floor, which has no thickness.
constexpr float kLongestMove = 0.02f;
constexpr int kSolverRounds = 20;

/// Lets the library work only on the pairs that can push each other.
class PairFilter : public btOverlapFilterCallback {
  bool needBroadphaseCollision(btBroadphaseProxy* first, btBroadphaseProxy* second) const override {
    const Solid& one = Solid::Of(*static_cast<btCollisionObject*>(first->m_clientObject));
    const Solid& other = Solid::Of(*static_cast<btCollisionObject*>(second->m_clientObject));
    // Both must agree: a free body whose obstacles leave out the floor's layer falls through,
    // although the floor itself would accept it. A trigger stops nothing, so its pairs are left to
    // FindTouches().
    return (one.IsFree() || other.IsFree()) && one.IsStoppedBy(other) && other.IsStoppedBy(one);
  }
};

struct Penetration : btCollisionWorld::ContactResultCallback {
  btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper*, int, int,
                           const btCollisionObjectWrapper*, int, int) override {
    found = found || point.getDistance() < 0;
    return 0;
  }

  bool found = false;
};

/// The library's pools are sized for thousands of bodies, and would take 5 MB. What doesn't fit comes from the heap.
btDefaultCollisionConstructionInfo SmallPools() {
  btDefaultCollisionConstructionInfo pools;
  pools.m_defaultMaxPersistentManifoldPoolSize = pools.m_defaultMaxCollisionAlgorithmPoolSize = 256;
  return pools;
}

int DepthInTree(const Solid* solid) {
  int depth = 0;
  for (const Object* object = &solid->GetObject(); object; object = object->ParentPointer()) ++depth;
  return depth;
}

}  // namespace

PhysicsWorld& PhysicsWorld::Current() { return PerApp<PhysicsWorld>(); }

PhysicsWorld::PhysicsWorld() : configuration_(SmallPools()) {
  static PairFilter filter;
  world_.getPairCache()->setOverlapFilterCallback(&filter);
  world_.setGravity({0, -kGravity, 0});
  world_.getSolverInfo().m_numIterations = kSolverRounds;
  App::Current().At(Phase::Physics).Add(this, &PhysicsWorld::Step);
}

// `links_` goes before `world_`, which would be left with pointers to freed constraints.
PhysicsWorld::~PhysicsWorld() {
  for (Link& link : links_) Untie(link);
}

void PhysicsWorld::Add(Collider& collider) { solids_.push_back(std::make_unique<Solid>(collider, world_)); }

void PhysicsWorld::Remove(Collider& collider) {
  // Constraints refer to the body, so they go before the solid that owns it.
  if (Solid* solid = SolidOf(collider))
    for (Link& link : links_)
      if (link.constraint &&
          (&link.constraint->getRigidBodyA() == &solid->Body() || &link.constraint->getRigidBodyB() == &solid->Body()))
        Untie(link);
  std::erase_if(solids_, [&](const auto& solid) { return &solid->GetCollider() == &collider; });
  // Walks a copy, since End() erases from the list.
  for (const Touch& touch : std::vector(touches_))
    if (touch.first == &collider || touch.second == &collider) End(touch);
}

void PhysicsWorld::Add(Joint& joint) { links_.push_back({&joint}); }

void PhysicsWorld::Remove(Joint& joint) {
  const auto link = std::ranges::find(links_, &joint, &Link::joint);
  if (link == links_.end()) return;
  Untie(*link);
  links_.erase(link);
}

Solid* PhysicsWorld::SolidOf(const Collider& collider) const {
  const auto found = std::ranges::find(solids_, &collider, [](const auto& solid) { return &solid->GetCollider(); });
  return found == solids_.end() ? nullptr : found->get();
}

Solid* PhysicsWorld::SolidOn(const Object& object) const {
  const Collider* collider = object.GetPointer<Collider>();
  return collider ? SolidOf(*collider) : nullptr;
}

std::vector<Solid*> PhysicsWorld::SolidsOn(LayerMask layers) const {
  std::vector<Solid*> found;
  for (const auto& solid : solids_) {
    if (!solid->GetCollider().IsActiveAndEnabled() || !layers.Has(solid->GetObject().Layer())) continue;
    solid->Follow();
    found.push_back(solid.get());
  }
  return found;
}

void PhysicsWorld::Step() {
  const std::vector<Solid*> solids = SolidsOn(LayerMask::All());
  for (Link& link : links_) Tie(link);

  std::vector<Solid*> free;
  std::ranges::copy_if(solids, std::back_inserter(free), &Solid::IsFree);
  if (!free.empty()) Simulate(std::move(free));
  TellTouches(solids);
}

// Works out the new pairs before it calls a handler. If A-B and A-C were touching and A-C and A-D
// are now, A-B ends, A-C is passed over by Begin() and A-D begins.
void PhysicsWorld::TellTouches(const std::vector<Solid*>& solids) {
  const std::vector<Touch> now = FindTouches(solids);
  for (const Touch& touch : std::vector(touches_))
    if (!std::ranges::count(now, touch)) End(touch);
  for (const Touch& touch : now) Begin(touch);
}

// Asked in every step, but makes the constraint once and keeps it until the joint is off, a solid
// is missing or the limb is no longer free. The trunk may be one that follows its object.
void PhysicsWorld::Tie(Link& link) {
  const Joint& joint = *link.joint;
  Solid* limb = SolidOn(joint.GetObject());
  Solid* trunk = joint.connectedBody_ ? SolidOn(joint.connectedBody_->GetObject()) : nullptr;
  if (!joint.IsActiveAndEnabled() || !limb || !trunk || !limb->IsFree()) return Untie(link);
  if (link.constraint) return;

  const Vec3 pivot = joint.GetObject().Position();
  const auto frameIn = [&](Solid& solid, Quat rotation) {
    // The pivot in the body's own coordinates, counted from its centre of mass: an unturned body
    // at (0, 1, 0) sees a pivot at (0, 1.5, 0) as (0, 0.5, 0).
    return solid.Body().getCenterOfMassTransform().inverseTimes(ToBullet(pivot, rotation));
  };
  // The trunk's frame is turned by the rest rotation, so the angles count from there and not from
  // the pose at the time of tying.
  auto constraint = std::make_unique<btGeneric6DofSpring2Constraint>(
      trunk->Body(), limb->Body(), frameIn(*trunk, trunk->GetObject().Rotation() * joint.restRotation_),
      frameIn(*limb, limb->GetObject().Rotation()));
  // The library counts these angles the other way round.
  constraint->setAngularLowerLimit(ToBullet(-glm::radians(joint.highLimits_)));
  // Negating swaps the ends: -20 to 70 degrees becomes -70 to 20.
  constraint->setAngularUpperLimit(ToBullet(-glm::radians(joint.lowLimits_)));
  world_.addConstraint(constraint.get(), true);
  link.constraint = std::move(constraint);
}

void PhysicsWorld::Untie(Link& link) {
  if (link.constraint) world_.removeConstraint(link.constraint.get());
  link.constraint.reset();
}

void PhysicsWorld::Simulate(std::vector<Solid*> free) {
  float fastest = 0;
  for (Solid* solid : free) fastest = std::max(fastest, solid->Body().getLinearVelocity().length());
  // A body that would cover 0.07 m in the fixed step gives ceil(3.5) = 4 sub-steps. Slow ones
  // still get 2, and beyond 0.3 m the cap of 16 bounds the cost.
  const int steps =
      std::clamp<double>(std::ceil(fastest * Clock::kFixedStep / kLongestMove), kFewestSubSteps, kMostSubSteps);
  // With 0 the library advances by exactly this time instead of saving it up for steps of its own.
  for (int step = 0; step < steps; ++step) world_.stepSimulation(Clock::kFixedStep / steps, 0);

  // A parent carries its children along, so it is placed before them.
  std::ranges::stable_sort(free, {}, DepthInTree);
  for (Solid* solid : free) solid->Lead();
}

// Tests each pair once, so the cost grows with the square of the count. `solids_` keeps its order,
// so a lasting touch comes out as the same pair, which the comparison in TellTouches() needs.
std::vector<PhysicsWorld::Touch> PhysicsWorld::FindTouches(const std::vector<Solid*>& solids) {
  std::vector<Touch> touches;
  for (size_t second = 1; second < solids.size(); ++second)
    for (size_t first = 0; first < second; ++first) {
      Solid &one = *solids[first], &other = *solids[second];
      if (!one.GetCollider().IsTrigger() && !other.GetCollider().IsTrigger()) continue;
      Penetration penetration;
      world_.contactPairTest(&one.Body(), &other.Body(), penetration);
      if (penetration.found) touches.emplace_back(&one.GetCollider(), &other.GetCollider());
    }
  return touches;
}

void PhysicsWorld::Begin(const Touch& touch) {
  const auto [one, other] = touch;
  // An earlier handler of this step may have turned either off.
  if (std::ranges::count(touches_, touch) || !one->IsActiveAndEnabled() || !other->IsActiveAndEnabled()) return;
  // Noted before the handlers hear of it, so that one that calls UpdateTouches() doesn't begin the
  // same touch again.
  touches_.push_back(touch);
  TellHandlers(touch, &TriggerHandler::OnTriggerEnter);
}

void PhysicsWorld::End(const Touch& touch) {
  // Whoever erases the pair tells of it, so an end is told once even if a handler has already
  // caused it.
  if (std::erase(touches_, touch)) TellHandlers(touch, &TriggerHandler::OnTriggerExit);
}

}  // namespace engine
