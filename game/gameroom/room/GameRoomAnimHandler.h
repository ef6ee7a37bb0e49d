#pragma once

#include "engine/motion/Animator.h"
#include "game/Engine.h"

namespace vexa {

/// Lets a prop act every few seconds. Its animator has the triggers "Idle2" and "Action1", and the first clips of its
/// machine are theirs.
class GameRoomAnimHandler : public Component {
  COMPONENT(GameRoomAnimHandler)

 public:
  void GetRandomIndexAnimAndPlay();

 private:
  void LateUpdate() override;
  void Disable() override;
  Task PlayAfterPause(int index);

  float minInterval = 0, maxInterval = 0;
  Needed<Animator> animator;

  bool isPlaying = false;
  /// The index that was drawn last.
  int id = 0;
  TaskHandle sequence;
};

}  // namespace vexa
