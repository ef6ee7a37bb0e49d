/*
 * Fills a row of elements and marks them dead in index order; Init must come first, since no
 * element counts as alive before it.
 */
#include "game/viewer/clips/panel/MatchviewerHighlightKillHolder.h"

#include <algorithm>

namespace vexa {

DESCRIBE_COMPONENT(MatchviewerHighlightKillHolder, Component, killElements)

void MatchviewerHighlightKillHolder::Init(bool isTerrorist, int amount) {
  amountAlive = std::min(amount, static_cast<int>(killElements.size()));
  nextToDieIndex = 0;
  for (int index = 0; index < std::ssize(killElements); ++index) {
    killElements[index]->InitVisuals(isTerrorist);
    killElements[index]->SetActive(index < amountAlive);
  }
}

// Calls beyond the number of faces shown do nothing.
void MatchviewerHighlightKillHolder::SetDead() {
  if (nextToDieIndex < amountAlive) killElements[nextToDieIndex++]->SetDead();
}

}  // namespace vexa
