/*
 * Each frame shows exactly one of two headers: the static one up to and including maxValue,
 * otherwise the scrolling one.
 */
#include "game/ladder/older/demos/RankingsMenuDemo3.h"

namespace vexa {

DESCRIBE_COMPONENT(RankingsMenuDemo3, Component, maxValue, listScrollBar, staticHeader, scrollHeader)

void RankingsMenuDemo3::Update() {
  const bool isPinned = listScrollBar->Value() <= maxValue;
  staticHeader->SetActive(isPinned);
  scrollHeader->SetActive(!isPinned);
}

}  // namespace vexa
