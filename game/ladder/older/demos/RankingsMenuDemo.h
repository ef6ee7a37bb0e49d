#pragma once

#include "engine/ui/ScrollBar.h"
#include "engine/ui/ScrollView.h"
#include "game/Engine.h"

namespace vexa {

/// A list on a sheet that scrolls too: the sheet is held half-way up, and hands its glide to the list at its end.
class RankingsMenuDemo : public Component {
  COMPONENT(RankingsMenuDemo)

  void Update() override;

  Needed<ScrollBar> uiOverlayScrollBar, listScrollBar;
  Needed<ScrollView> mainScrollRect, listScrollRect;
};

}  // namespace vexa
