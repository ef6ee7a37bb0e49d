/*
 * Moves an object between two heights by the speed of the list below it. Two flags tell at which
 * end it rests, and leaving one end clears that end's flag, so that the matching half of Update
 * runs again.
 */
#include "game/ladder/older/demos/RankingsMenuDemo2.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace vexa {

DESCRIBE_COMPONENT(RankingsMenuDemo2, Component, overObjectReference, overObjectMaxPosition, overObjectMinPosition,
                   listScrollRect, listScrollBar, scrollingItemReference)

void RankingsMenuDemo2::Update() {
  constexpr float kLeastSpeed = 50, kNearTheTop = 0.9f;
  const Vec2 velocity = listScrollRect->Velocity();
  Log::Info(Format("List velocity = ({0}, {1})", velocity.x, velocity.y));
  const auto height = [this] { return overObjectReference->LocalPosition().y; };

  if (!maxPositionReached) {
    if (height() >= overObjectMaxPosition) {
      PlaceAt(overObjectMaxPosition);
      maxPositionReached = true;
    } else if (velocity.y > kLeastSpeed) {
      MoveTowards(overObjectMaxPosition, velocity.y);
      minPositionReached = false;
    }
  }
  if (minPositionReached) return;
  if (height() <= overObjectMinPosition) {
    PlaceAt(overObjectMinPosition);
    minPositionReached = true;
  } else if (listScrollBar->Value() >= kNearTheTop && velocity.y < -kLeastSpeed) {
    MoveTowards(overObjectMinPosition, -velocity.y);
    maxPositionReached = false;
  }
}

void RankingsMenuDemo2::MoveTowards(float height, float speed) {
  const Vec3 from = overObjectReference->LocalPosition();
  // The share is this frame's travel over the distance left, capped at 1 so that a long frame
  // can't overshoot. Update compares the heights before it calls this, so the distance is never 0.
  const float share = Clamp01(Clock::DeltaTime() * speed / glm::distance(Vec2(from), Vec2(0, height)));
  overObjectReference->SetLocalPosition(glm::mix(from, Vec3(from.x, height, 0), share));
}

void RankingsMenuDemo2::PlaceAt(float height) {
  overObjectReference->SetLocalPosition({overObjectReference->LocalPosition().x, height, 0});
}

}  // namespace vexa
