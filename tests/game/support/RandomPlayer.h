#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>

#include "engine/core/Random.h"
#include "engine/driving/Driver.h"
#include "game/Engine.h"

namespace vexa {

/// Taps, drags, swipes, types and presses keys by his seed. He is curious: what he has used least he tries first, which
/// takes him to the far pages too.
class RandomPlayer {
 public:
  RandomPlayer(Driver& driver, int seed) : driver(driver), dice(seed) {}

  void MakeAMove();
  /// Uses one of the controls that a finger can reach: on or below `root`, or with none anywhere. Answers its path.
  std::string UseAControl(Ref<Object> root = {});
  /// Often too briefly for what is moving to come to rest.
  void Hesitate();
  /// Gets out of whatever is on screen and taps the home button. False when he is shut in.
  bool FindTheWayHome();

  /// Whether he would use a control, by its path.
  std::function<bool(const std::string& path)> caresFor = [](const std::string&) { return true; };
  /// How often, from 0 to 1, he does again one of the things that he did last.
  float habit = 0;

 private:
  Vec2 AnyPoint();
  void Use(Component& control, Vec2 point);
  void Type();
  bool FollowsHabit();
  void NoteUse(const std::string& path);

  Driver& driver;
  Random dice;
  /// By the control's path, which the rows of a list share.
  std::map<std::string, float> uses;
  std::deque<std::string> lastUsed;
};

}  // namespace vexa
