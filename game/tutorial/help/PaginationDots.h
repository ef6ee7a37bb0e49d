#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// A dot for each slide, and a highlight that follows the finger and settles on the current one.
class PaginationDots : public Component {
  COMPONENT(PaginationDots)

 public:
  /// Fewer than two slides have no dots.
  void Init(int slideAmount);
  /// For a finger that moved so many pixels.
  void SetActiveDotPosition(float touchDeltaX, float slideWidth);
  /// Lets the highlight settle on this slide's dot.
  void ActiveDotGoToNext(int index);

 private:
  Task LerpDot();
  float CurrentDotX() const { return dots.at(slideIndex)->AnchoredPosition().x; }

  Needed<Object> holder, activeDot;
  std::vector<Needed<Object>> dots;

  int slideIndex = 0;
  TaskHandle settling;
};

}  // namespace vexa
