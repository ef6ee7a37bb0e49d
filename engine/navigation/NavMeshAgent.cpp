/*
 * Moves an object along a way of corners over the current surface, a step in each update.
 * `SetDestination` only stores the goal and drops the old way; the next `Update` that finds ground
 * searches a new one, and `Advance` uses it up corner by corner. The way and the feet are in the
 * surface object's coordinates, while destination, velocity and object position are in the world.
 */
#include "engine/navigation/NavMeshAgent.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/navigation/NavMeshSurface.h"

namespace engine {

DESCRIBE_COMPONENT(NavMeshAgent, Component, speed_, acceleration_, angularSpeed_, baseOffset_, updateRotation_)

void NavMeshAgent::SetDestination(Vec3 destination) {
  destination_ = destination;
  way_.clear();
}

void NavMeshAgent::ResetPath() {
  destination_.reset();
  way_.clear();
}

void NavMeshAgent::Update() {
  velocity_ = {};
  const Ref<NavMeshSurface> surface = NavMeshSurface::Current();
  const float seconds = Clock::DeltaTime();
  if (!surface || seconds <= 0) return;
  Object& object = GetObject();
  const Object& place = surface->GetObject();
  const Vec3 lift(0, baseOffset_, 0);
  const std::optional<Vec3> feet = surface->Ground().Nearest(place.PointToLocal(object.Position() - lift));
  if (!feet) return;

  // The old way starts from where the agent left its object, so it is searched anew once the
  // object has been moved.
  if (destination_ && (way_.empty() || object.Position() != lastPosition_)) {
    way_ = surface->Ground().FindWay(*feet, place.PointToLocal(*destination_));
    std::ranges::reverse(way_);
  }
  pace_ = way_.empty() ? 0 : MoveTowards(pace_, speed_, acceleration_ * seconds);
  const Vec3 reached = place.PointToWorld(Advance(surface->Ground(), *feet, pace_ * seconds));
  // The way is empty after its last corner is reached, but also when none was found; both give up
  // the destination.
  if (way_.empty()) destination_.reset();

  velocity_ = (reached - place.PointToWorld(*feet)) / seconds;
  object.SetPosition(reached + lift);
  lastPosition_ = object.Position();
  if (updateRotation_) FaceForward();
}

void NavMeshAgent::Disable() {
  // The destination stays, and the empty way makes the next update search again.
  way_.clear();
  pace_ = 0;
  velocity_ = {};
}

Vec3 NavMeshAgent::Advance(const NavMesh& ground, Vec3 feet, float distance) {
  while (!way_.empty()) {
    // Height is left out, so slopes don't slow the agent's progress across the ground.
    const Vec3 ahead = (way_.back() - feet) * Vec3(1, 0, 1);
    const float toCorner = glm::length(ahead);
    if (toCorner > distance) return ground.Walk(feet, feet + ahead * (distance / toCorner));
    // With 0.5 to go and the corner 0.3 away, the feet land on it and 0.2 is left for the next.
    feet = ground.Nearest(way_.back()).value_or(way_.back());
    distance -= toCorner;
    way_.pop_back();
  }
  return feet;
}

void NavMeshAgent::FaceForward() {
  if (glm::length(Vec2(velocity_.x, velocity_.z)) < 0.01f) return;
  const float heading = ToEuler(GetObject().Rotation()).y;
  const float turn = DeltaAngle(heading, glm::degrees(std::atan2(velocity_.x, velocity_.z)));
  GetObject().SetRotation(FromEuler({0, heading + MoveTowards(0, turn, angularSpeed_ * Clock::DeltaTime()), 0}));
}

}  // namespace engine
