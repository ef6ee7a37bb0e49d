#pragma once

#include <memory>
#include <vector>

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace vexa {

/// Shakes one of its targets, less and less, and leaves it where it stood: also when shakes overlap or are cut short.
class ShakeTrigger : public Component {
  COMPONENT(ShakeTrigger)

 public:
  /// An index outside `targets` shakes the last target again.
  void Shake(int index);

 private:
  /// One shake, until its target is back at rest.
  struct Series {
    Ref<Object> target;
    Vec3 posOffset;
    TaskHandle steps;
    std::vector<TweenId> moves;
  };

  void Disable() override;
  Vec3 RestPositionOf(const Ref<Object>& object) const;
  Task RunSteps(std::shared_ptr<Series> series);
  Vec3 GetRandomOffset();

  float time = 1;
  float radius = 10;
  std::vector<Optional<Object>> targets;
  /// The seconds of one step.
  float frequency = 0.1f;

  Ref<Object> target;
  /// In radians.
  float angle = 0;
  std::vector<std::shared_ptr<Series>> shakes;
};

}  // namespace vexa
