#pragma once

#include "game/ui/toolkit/glides/Glide_Base.h"

namespace engine {
class ScrollView;
}

namespace vexa {

/// Glides a scroll view to a vertical position.
class Glide_ScrollRect : public Glide_Base {
  COMPONENT(Glide_ScrollRect)

 public:
  /// From 0 at the bottom to 1 at the top.
  float toValue = 1;

  /// To the other end: for a button between two halves that don't fit the screen.
  void Toggle();

 private:
  Tween Begin(float seconds) override;

  Needed<ScrollView> scrollView;
};

}  // namespace vexa
