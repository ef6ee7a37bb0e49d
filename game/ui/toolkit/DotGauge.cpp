/*
 * Compares each dot's place with the current one, so that exactly one of its three looks is on.
 */
#include "game/ui/toolkit/DotGauge.h"

namespace vexa {

DESCRIBE_COMPONENT(DotGauge, Component, dotTransforms)

void DotGauge::MarkDot(int current) {
  if (current < 0 || current >= std::ssize(dotTransforms)) return;
  for (int place = 0; const Ref<Object>& dot : dotTransforms) {
    dot->Child(0)->SetActive(place < current);
    dot->Child(1)->SetActive(place == current);
    // The place moves on only here, after the other two comparisons have used it.
    dot->Child(2)->SetActive(place++ > current);
  }
}

}  // namespace vexa
