/*
 * Plays randomly drawn animations one after another. Whenever nothing is playing and the animator
 * has its machine, the late update draws an index and starts a task that pauses, sets a trigger,
 * waits for the clip's length and then clears the flag for the next draw.
 */
#include "game/gameroom/room/GameRoomAnimHandler.h"

#include "engine/core/Random.h"

namespace vexa {

DESCRIBE_COMPONENT(GameRoomAnimHandler, Component, minInterval, maxInterval, animator, GetRandomIndexAnimAndPlay)

void GameRoomAnimHandler::LateUpdate() {
  if (!isPlaying && animator->Machine()) GetRandomIndexAnimAndPlay();
}

void GameRoomAnimHandler::Disable() {
  sequence.Stop();
  isPlaying = false;
}

void GameRoomAnimHandler::GetRandomIndexAnimAndPlay() {
  id = Random::Shared().Range(0, static_cast<int>(animator->Machine()->Parameters().size()));
  // Set before the task starts, so that no later update draws again while the task is still in its
  // pause.
  isPlaying = true;
  sequence.Stop();
  sequence = StartTask(PlayAfterPause(id));
}

Task GameRoomAnimHandler::PlayAfterPause(int index) {
  co_await Seconds(Random::Shared().Range(minInterval, maxInterval));
  if (index == 0) animator->SetTrigger("Idle2");
  if (index == 1) animator->SetTrigger("Action1");

  const std::vector<Ref<AnimationClip>> clips = animator->Machine()->Clips();
  if (index < std::ssize(clips)) co_await Seconds(clips[index]->Length());
  isPlaying = false;
}

}  // namespace vexa
