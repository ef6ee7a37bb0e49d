#pragma once

#include "game/viewer/clips/panel/MatchviewerHighlightKillElement.h"

namespace vexa {

/// The row of a clip's enemies. Its faces fall from the left, whoever has died.
class MatchviewerHighlightKillHolder : public Component {
  COMPONENT(MatchviewerHighlightKillHolder)

 public:
  /// Shows no more faces than it has.
  void Init(bool isTerrorist, int amount);
  void SetDead();

 private:
  std::vector<Needed<MatchviewerHighlightKillElement>> killElements;
  int amountAlive = 0, nextToDieIndex = 0;
};

}  // namespace vexa
