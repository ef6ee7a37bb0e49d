#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/motion/StateMachine.h"

namespace engine {

class Pose;

/// Moves its object and those below it by a state machine, or by single clips. All of it can be called while the object
/// is off or before it woke; nothing moves before the animators' place in the frame. Disabled, it freezes the pose.
class Animator : public Component {
  COMPONENT(Animator)

 public:
  Animator();
  ~Animator() override;

  const Ref<StateMachine>& Machine() const { return machine_; }
  /// Begins anew, with that machine's first state and values.
  void SetMachine(Ref<StateMachine> machine);
  /// What it plays by itself when it has no machine.
  const Ref<AnimationClip>& DefaultClip() const { return clip_; }
  /// The clip of this name, of the machine or of its own; or none.
  Ref<AnimationClip> FindClip(std::string_view name) const;

  // A name that the machine doesn't have, or has for another kind, gives a warning.
  /// It stays set until a transition uses it.
  void SetTrigger(const std::string& name);
  void ResetTrigger(const std::string& name);
  void SetBool(std::string_view name, bool value);
  void SetInteger(std::string_view name, int value);
  void SetFloat(std::string_view name, float value);
  bool GetBool(std::string_view name);
  int GetInteger(std::string_view name);
  float GetFloat(std::string_view name);

  /// Enters the state, or else plays the clip, of this name from its beginning. An unknown name gives a warning.
  void Play(const std::string& name) { PlayAt(name, 0); }
  /// The same from a share of its length: 1 is its end.
  void PlayAt(std::string_view name, float share);
  /// The same, blending over from the present pose.
  void CrossFade(std::string_view name, float seconds);
  void PlayClip(const Ref<AnimationClip>& clip);
  /// Leaves the pose as it is, and stays in no state until it is told to play.
  void Stop();

  /// During a cross-fade, the state that it leads to. Empty before the first pose, and when stopped.
  std::string_view StateName() const;
  bool IsInState(std::string_view name) const { return StateName() == name; }
  /// The share of the state's clip that has played in this pass, 0 to 1.
  float Progress() const;

  float Speed() const { return speed_; }
  void SetSpeed(float speed) { speed_ = speed; }
  /// Whether state and values outlast the object being turned off. Otherwise it begins anew when it comes back.
  void SetKeepsState(bool keep) { keepState_ = keep; }

  /// For what only decorates: a looping clip ends its round and stands while `Ornaments` may rest.
  void SetRests(bool rests) { rests_ = rests; }

  /// Raised with the state's name at the animators' place in the frame, in order with the clips' events.
  Event<std::string> onStateEnter;

 private:
  friend class Animators;

  using State = StateMachine::State;
  using Transition = StateMachine::Transition;

  /// A state's clip on its way.
  struct Playback {
    Ref<AnimationClip> clip;
    bool loops = false;
    double time = 0;

    double Length() const { return clip ? clip->Length() : 0; }
    float TimeInClip() const;
  };

  struct Fade {
    /// Without a clip, the fade starts from a still pose.
    Playback outgoing;
    double outgoingRate = 0;
    double seconds = 0, elapsed = 0;

    bool IsRunning() const { return elapsed < seconds; }
  };

  struct Due {
    const Transition* transition;
    double after;
  };

  /// A clip's event, or else the entry into a state, which waits until the pose stands.
  struct News {
    std::optional<AnimationEvent> event;
    std::string enteredState;
  };

  void Enable() override;
  void Disable() override;

  void Reset();
  std::vector<double>& Values();
  double* FindValue(std::string_view name, StateMachine::Parameter::Kind kind);
  void SetValue(std::string_view name, StateMachine::Parameter::Kind kind, double value);
  double GetValue(std::string_view name, StateMachine::Parameter::Kind kind);

  bool Begin(std::string_view name, float fadeSeconds);
  void BreakInto(const State& state, float fadeSeconds);
  void DropNews();
  void EnterFirstState();
  void Enter(const State& state, float fadeSeconds);
  void Seek(float share);
  double Rate();
  bool Holds(const Transition& transition);
  double SecondsUntilExit(float exit);
  double SecondsUntilRest();
  Due NextTransition(double seconds, bool immediate);
  void Take(const Transition& transition);

  void MoveOn();
  void Advance(double seconds);
  void PlayFor(double seconds);
  void ShowPose();
  void TellNews();
  void Call(const AnimationEvent& event);

  Optional<StateMachine> machine_;
  Optional<AnimationClip> clip_;
  std::vector<Optional<AnimationClip>> clips_;
  float speed_ = 1;
  bool keepState_ = false;
  bool rests_ = false;

  std::vector<double> values_;
  const State* state_ = nullptr;
  State singleClip_;
  Playback playback_;
  size_t nextEvent_ = 0;
  Fade fade_;
  std::unique_ptr<Pose> pose_;
  std::vector<News> news_;
  double movedAt_ = 0;
  /// Counts the times that code broke off what was playing.
  int interruptions_ = 0;
  bool hasBegun_ = false;
  bool hasPose_ = false;
  bool awaitsFirstPose_ = true;
  bool poseIsStale_ = true;
  bool listed_ = false;
};

}  // namespace engine
