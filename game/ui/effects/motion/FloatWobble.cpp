/*
 * Start records the resting pose and a random offset; Update then computes the height afresh from
 * them in each frame, so the hover can't drift, but other changes to the local position are
 * overwritten.
 */
#include "game/ui/effects/motion/FloatWobble.h"

#include <cmath>
#include <numbers>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"

namespace vexa {

DESCRIBE_COMPONENT(FloatWobble, Component, verticalAmplitude, verticalFrequency, sineRotation, rotationAmplitude,
                   rotationFrequency)

void FloatWobble::Start() {
  posOffset = GetObject().LocalPosition();
  rotOffset = GetObject().LocalEuler();
  randomOffset = Random::Shared().Range(0, 100);
}

void FloatWobble::Update() {
  GetObject().SetRotation(FromEuler(NextAngles()));
  // At frequency 1 a full rise and fall takes two seconds. The sway below has no pi in it, so its
  // frequency of 1 takes about 6.3 seconds.
  const double lift = std::sin(verticalFrequency * (Clock::FixedTime() + randomOffset) * std::numbers::pi);
  GetObject().SetLocalPosition(posOffset + Vec3(0, lift * verticalAmplitude, 0));
}

Vec3 FloatWobble::NextAngles() const {
  if (sineRotation)
    return rotOffset + Vec3(0, std::sin(Clock::FixedTime() * rotationFrequency + randomOffset) * rotationAmplitude, 0);
  // The present angles hold the tilt already: adding it in every frame would make the object tumble.
  return ToEuler(GetObject().Rotation()) + Vec3(0, rotationFrequency * Clock::DeltaTime(), 0);
}

}  // namespace vexa
