#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class CanvasGroup;
}  // namespace engine

namespace vexa {

/// A piece of the presentation. It keeps the tasks and tweens that it starts, so that all can be stopped at any moment.
class PrematchPart : public Component {
  COMPONENT(PrematchPart)

 public:
  /// The map's name in the player's language; empty for an unknown one.
  static std::string GetTextFromMapIdentifier(std::string_view identifier);
  /// The colour of whatever is better than the other team's.
  static Color Highlight();

  /// Stops its tasks, and calls back at once.
  virtual void StopLoading(Callback<> loadingStoppedCallback);
  /// The same with one task a frame.
  Task StopLoadingRoutine();
  void StopRunningTweens() { Tween::Cancel(tweenIDs); }

  bool stoppingLoad = false;

 protected:
  /// How long most fades and moves take.
  static constexpr float kBeat = 0.5f;

  /// The presentation tells of the first map only. Empty without one.
  static std::string FirstOf(const std::vector<std::string>& maps) { return maps.empty() ? "" : maps.front(); }
  static void SetX(Object& object, float x) { object.SetAnchoredPosition({x, object.AnchoredPosition().y}); }
  /// Stops each part from the callback of the one before.
  static void StopInTurn(std::vector<Ref<PrematchPart>> parts, Callback<> done);

  void Disable() override { StopRunningTweens(); }
  void Run(Task task) { tasks.push_back(StartTask(std::move(task))); }
  Tween Record(Tween tween);
  void Later(float delay, std::function<void()> action) { Record(Tween::Call(this, delay, {this, std::move(action)})); }
  Tween Fade(const Ref<CanvasGroup>& group, float alpha, float seconds = kBeat);
  Tween SlideTo(const Ref<Object>& object, float x);

 private:
  std::vector<TaskHandle> tasks;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
