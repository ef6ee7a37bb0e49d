#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/AnimationClip.h"

namespace engine {

class Animator;

/// What a state does to its animator each time it is entered.
using StateBehaviour = void (*)(Animator& animator);

/// The states of an animator and the ways between them, as its XML file has them (docs/animation.md). Animators share
/// it; each has its own state and values.
class StateMachine : public Resource {
 public:
  struct Parameter {
    MEMBER_ENUM(Kind, Trigger, Bool, Int, Float);

    std::string name;
    Kind kind;
    double initial = 0;
  };

  struct Condition {
    enum class Comparison { Equal, NotEqual, Less, LessOrEqual, Greater, GreaterOrEqual };

    int parameter;
    Comparison comparison;
    double value;
  };

  struct Transition {
    int target;
    std::vector<Condition> conditions;
    /// The share of the clip that must have played; without one it is taken as soon as its conditions hold.
    std::optional<float> exit;
    float fadeSeconds = 0;
  };

  struct State {
    std::string name;
    /// None for a state that moves nothing.
    Ref<AnimationClip> clip;
    bool loops = false;
    float speed = 1;
    /// Float parameters: one multiplies the speed, the other is the share of the clip at which the state begins.
    std::optional<int> speedBy, offsetBy;
    /// In the order in which they are tried: those from any state come first.
    std::vector<Transition> transitions;
    /// The clip's and the state's own, in the order of their times.
    std::vector<AnimationEvent> events;
    std::vector<StateBehaviour> behaviours;

    /// A state without ways out that plays this clip as it is.
    static State Playing(const Ref<AnimationClip>& clip);
  };

  /// None when it is missing; a broken one is none too, and logged.
  static Ref<StateMachine> Load(std::string_view path);
  /// From text, uncached. A broken one throws.
  static Ref<StateMachine> Parse(std::string_view xml);

  /// Lets files name a behaviour; see STATE_BEHAVIOUR. Answers true.
  static bool AddBehaviour(std::string_view name, StateBehaviour behaviour);

  /// The first state is the one in which an animator begins.
  StateMachine(std::vector<Parameter> parameters, std::vector<State> states)
      : parameters_(std::move(parameters)), states_(std::move(states)) {}

  const std::vector<Parameter>& Parameters() const { return parameters_; }
  const std::vector<State>& States() const { return states_; }
  /// Those of the states, in the file's order, each once.
  std::vector<Ref<AnimationClip>> Clips() const;

 private:
  std::vector<Parameter> parameters_;
  std::vector<State> states_;
};

}  // namespace engine

/// Stands in the .cpp file of a class with `static void OnStateEnter(Animator&)`, which a state can then name:
/// `<state name="idle" behaviours="RandomIdle"/>`.
#define STATE_BEHAVIOUR(Class)                           \
  [[maybe_unused]] static const bool registered##Class = \
      ::engine::StateMachine::AddBehaviour(#Class, &Class::OnStateEnter)
