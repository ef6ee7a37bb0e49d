#include "game/viewer/clips/actors/SupportHand.h"

#include <algorithm>

namespace vexa {

DESCRIBE_COMPONENT(SupportHand, Component, holder, mark, bendsArm)

namespace {

/// An arm that is quite straight has lost the side to which it bends.
constexpr float kLongestReach = 0.995f;

/// Turns a bone so that `end`, which hangs on it, lies towards `goal`.
void Point(Object& bone, const Object& end, Vec3 goal) {
  const Vec3 from = bone.Position();
  bone.SetRotation(Quat(glm::normalize(end.Position() - from), glm::normalize(goal - from)) * bone.Rotation());
}

}  // namespace

void SupportHand::LateUpdate() {
  const Ref<Object> foreEnd = holder && mark ? holder->FindBelow("leftHand") : nullptr;
  if (!foreEnd) return;
  Object& hand = *mark->Parent();
  const Vec3 wrist = hand.Position() + foreEnd->Position() - mark->Position();
  if (bendsArm) return Reach(wrist);
  hand.SetPosition(wrist);
}

void SupportHand::Reach(Vec3 wrist) {
  Object& hand = *mark->Parent();
  Object& foreArm = *hand.Parent();
  Object& arm = *foreArm.Parent();
  const Vec3 shoulder = arm.Position(), elbow = foreArm.Position();
  const float upper = glm::distance(shoulder, elbow), lower = glm::distance(elbow, hand.Position());
  const float distance = std::min(glm::distance(shoulder, wrist), (upper + lower) * kLongestReach);
  // A soldier who is scaled to nothing has no directions.
  if (distance <= std::abs(upper - lower)) return;

  const Vec3 ahead = glm::normalize(wrist - shoulder);
  const Vec3 aside = glm::normalize(elbow - shoulder - ahead * glm::dot(elbow - shoulder, ahead));
  const float along = (upper * upper - lower * lower + distance * distance) / (2 * distance);
  const Quat palm = hand.Rotation();
  Point(arm, foreArm, shoulder + ahead * along + aside * std::sqrt(std::max(upper * upper - along * along, 0.f)));
  Point(foreArm, hand, wrist);
  hand.SetRotation(palm);
}

}  // namespace vexa
