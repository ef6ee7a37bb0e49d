#pragma once

#include "engine/ui/ScrollView.h"
#include "game/Engine.h"

namespace vexa {

/// A scroll view that scrolls vertically again after each drag, whoever turned that off for the drag.
class Nym29ScrollRect : public ScrollView {
  COMPONENT(Nym29ScrollRect)

 public:
  void OnEndDrag(const PointerEvent& event) override;

  /// Leaves vertical scrolling as it is.
  bool disableVerticalScrolling = false;
};

}  // namespace vexa
