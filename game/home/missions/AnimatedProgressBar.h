#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
}

namespace vexa {

/// A mission's bar. It fills by what was gained since the player last saw it, once, when its card is in focus.
class AnimatedProgressBar : public Component {
  COMPONENT(AnimatedProgressBar)

 public:
  /// The callback runs at the end of a fill, and without one whenever the mission is found complete. The key names the
  /// team's preference that holds how far the bar has been seen.
  void Init(int progress, int progressMax, std::string lastSeenProgressKey, bool inFocus,
            Callback<> animationDoneCallback);
  void SetInFocus(bool inFocus);

  /// Nothing waits to be shown, and no fill runs.
  bool IsAtRest() const { return !isFilling && (hasAnimated || lastSeenProgress >= progress); }

 private:
  bool IsComplete() const { return progress >= progressMax; }
  float WidthFor(int value) const;
  void ShowAmount(int value);
  void Remember(int value) const;
  Task Fill();

  float progressBarMaxWidth = 0;
  Needed<Object> barParent, barFill, questCompleteParticle;
  Needed<Label> barAmountTxt;

  int progress = 0, progressMax = 0, lastSeenProgress = 0;
  std::string lastSeenProgressKey;
  bool hasAnimated = false, isFilling = false;
  Callback<> animationDoneCallback;
};

}  // namespace vexa
