#pragma once

#include "engine/ui/ScrollBar.h"
#include "game/Engine.h"

namespace vexa {

/// A list's header that scrolls along until it reaches the top, where a fixed one takes its place.
class RankingsMenuDemo3 : public Component {
  COMPONENT(RankingsMenuDemo3)

  void Update() override;

  /// The scroll bar's value from which downwards the fixed header shows.
  float maxValue = 0.8f;
  Needed<ScrollBar> listScrollBar;
  Needed<Object> staticHeader, scrollHeader;
};

}  // namespace vexa
