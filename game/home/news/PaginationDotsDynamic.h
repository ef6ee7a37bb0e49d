#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Template;
}

namespace vexa {

/// A dot for each card of the news feed, and a marker that springs to the current one.
class PaginationDotsDynamic : public Component {
  COMPONENT(PaginationDotsDynamic)

 public:
  /// The marker stands on the dot of `index` at once. A single card gets no dot.
  void Init(int slideAmount, int index);
  void ActiveDotGoToNext(int index);

 private:
  float XOfDot(int index) const { return dotMargin + dotSpace * index; }
  Task LerpDot(float goal);

  static constexpr float dotMargin = 32.20832f, dotSpace = 64.23334f, holderSizeDeltaXPerDot = 64.27f;

  Needed<Object> holder, activeDot;
  Needed<Template> dotTemplate;
  std::vector<Ref<Object>> spawnedDots;
  /// The dot that the marker is heading for.
  int slideIndex = 0;
};

}  // namespace vexa
