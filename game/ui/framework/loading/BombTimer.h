#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class CanvasGroup;
}

namespace vexa {

/// The load screen's bomb: at each pulse it twitches, its lamp flashes, and one more digit scrolls into its display.
class BombTimer : public Component {
  COMPONENT(BombTimer)

 public:
  /// Begins with an empty display and the digits in a new order.
  void Restart();
  /// The digits stay where they are.
  void Stop();

  /// Raised at the end of each pulse.
  Event<> OnPulse;

 private:
  Task Pulse();
  void Twitch();
  void ShowDigits(int bumpCount);

  /// The digits.
  std::vector<Needed<Object>> LCDS;
  /// The display's slots, in the order in which they fill.
  std::vector<Vec2> LCDCoords;
  Needed<CanvasGroup> lamp;

  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
