/*
 * Builds a StateMachine from an animator element. Conditions and transitions refer to parameters
 * and states by index, so MachineReader first declares the names, then hands out the transitions
 * of the any elements, and fills in the states last. Elements are read through XmlFile::Try, which
 * lets one reading report several faults, and ThrowIfBroken stops before a broken machine is made.
 * Load and Parse differ only in where the text comes from.
 */
#include "engine/motion/StateMachine.h"

#include <algorithm>
#include <map>

#include "engine/assets/XmlFile.h"
#include "engine/motion/ClipReader.h"

namespace engine {
namespace {

using Comparison = StateMachine::Condition::Comparison;
using ParameterKind = StateMachine::Parameter::Kind;

std::map<std::string_view, StateBehaviour>& Behaviours() {
  // Built on first use, so behaviours can be added while other files' globals are still being
  // initialized.
  static std::map<std::string_view, StateBehaviour> behaviours;
  return behaviours;
}

struct ParameterAttributes {
  std::string name;
  std::optional<std::string> value;
};
DESCRIBE(ParameterAttributes, name, value)

struct StateAttributes {
  std::string name, clip, speedBy, offsetBy, behaviours;
  // Left empty when not written, which then means the clip's own setting, unlike a written false.
  std::optional<bool> loop;
  float length = 0;
  float speed = 1;
};
DESCRIBE(StateAttributes, name, clip, speedBy, offsetBy, behaviours, loop, length, speed)

struct TransitionAttributes {
  std::string to, when;
  std::optional<float> exit;
  float fade = 0;
};
DESCRIBE(TransitionAttributes, to, when, exit, fade)

constexpr std::pair<std::string_view, Comparison> kComparisons[] = {
    {"==", Comparison::Equal},       {"!=", Comparison::NotEqual}, {"<", Comparison::Less},
    {"<=", Comparison::LessOrEqual}, {">", Comparison::Greater},   {">=", Comparison::GreaterOrEqual}};

// Good for one reading, as Read moves the collected lists into the machine.
class MachineReader {
 public:
  explicit MachineReader(XmlFile& file) : file_(file) {}

  Ref<StateMachine> Read() {
    const XmlElement& root = file_.Root("animator");
    for (const XmlAttribute& attribute : root.attributes) file_.Report(attribute, "<animator> has no such field");
    // Transitions name what stands further down, so all names come first.
    for (const XmlElement& child : root.children) file_.Try(child, [&] { Declare(child); });
    if (states_.empty()) file_.Report(root, "it needs a state");
    // Below, states are matched to their elements by position. One that failed to be declared
    // would shift the others and let the iterator run past the end.
    file_.ThrowIfBroken();

    // Done before the states are read, so these transitions stand ahead of a state's own in its
    // list.
    for (const XmlElement& child : root.children)
      if (child.name == "any") file_.Try(child, [&] { AddToAllStates(ReadTransition(child)); });
    auto state = states_.begin();
    // The iterator moves on before ReadState begins, so a fault in one state doesn't shift the
    // next.
    for (const XmlElement& child : root.children)
      if (child.name == "state") file_.Try(child, [&] { ReadState(*state++, child); });
    file_.ThrowIfBroken();
    return Make<StateMachine>(std::move(parameters_), std::move(states_));
  }

 private:
  template <class Named>
  static std::optional<int> Find(const std::vector<Named>& all, std::string_view name) {
    const auto found = std::ranges::find(all, name, &Named::name);
    return found == all.end() ? std::nullopt : std::optional<int>(found - all.begin());
  }

  // A parameter's element is named after its kind, in upper or lower case. Parameters of different
  // kinds share one set of names and states have another, so a flag and a state may both be called
  // "run".
  void Declare(const XmlElement& element) {
    if (element.name == "any") return;
    const std::optional<ParameterKind> kind = ParseEnum<ParameterKind>(element.name, Case::Ignored);
    if (!kind && element.name != "state") throw Fault("unknown element");
    if (!element.Find("name")) throw Fault("it needs a name");
    const std::string& name = element.Find("name")->value;
    if (kind ? Find(parameters_, name) : Find(states_, name)) throw Fault("\"{0}\" is there twice", name);
    if (kind)
      parameters_.push_back({name, *kind, InitialValue(*kind, file_.Attributes<ParameterAttributes>(element).value)});
    else
      states_.push_back({name});
  }

  // Holds each kind as a number; flags and triggers become 0 or 1, and 0 without text. Conditions
  // are compared with these numbers.
  static double InitialValue(ParameterKind kind, const std::optional<std::string>& text) {
    if (!text) return 0;
    if (kind == ParameterKind::Int || kind == ParameterKind::Float) return ParseNumbers(*text, {1}, "a number")[0];
    bool flag = false;
    ParseInto(ValueOf(flag), *text);
    return flag;
  }

  // Gives the index, and throws if the parameter's kind isn't among those allowed. That refuses
  // "!jump" for a trigger, for example.
  int ParameterNamed(std::string_view name, std::initializer_list<ParameterKind> kinds) const {
    const std::optional<int> index = Find(parameters_, name);
    if (!index) throw Fault("there is no parameter \"{0}\"", name);
    if (std::ranges::count(kinds, parameters_[*index].kind) == 0)
      throw Fault("the {0} \"{1}\" can't be used like this", ToLower(NameOf(parameters_[*index].kind)), name);
    return *index;
  }

  // Reduces each form to a comparison with a number: "run" becomes run != 0 and "!run" becomes run
  // == 0. The parts of "speed >= 2" need blanks between them; "speed>=2" is one word and is looked
  // up as a name.
  StateMachine::Condition ReadCondition(std::string_view text) const {
    using enum ParameterKind;
    const std::vector<std::string_view> words = Words(text);
    if (words.size() == 1 && words[0].starts_with('!'))
      return {ParameterNamed(words[0].substr(1), {Bool}), Comparison::Equal, 0};
    if (words.size() == 1) return {ParameterNamed(words[0], {Trigger, Bool}), Comparison::NotEqual, 0};
    for (const auto& [sign, comparison] : kComparisons)
      if (words.size() == 3 && words[1] == sign)
        return {ParameterNamed(words[0], {Int, Float}), comparison, ParseNumbers(words[2], {1}, "a number")[0]};
    throw Fault("expected \"name\", \"!name\" or \"name == 3\", found \"{0}\"", Trim(text));
  }

  StateMachine::Transition ReadTransition(const XmlElement& element) {
    const auto written = file_.Attributes<TransitionAttributes>(element);
    const std::optional<int> target = Find(states_, written.to);
    if (!target) throw Fault("there is no state \"{0}\" to go to", written.to);
    StateMachine::Transition transition{*target, {}, written.exit, written.fade};
    for (const std::string_view condition : Split(written.when, ','))
      transition.conditions.push_back(ReadCondition(condition));
    // Applies when neither is written. A transition with conditions keeps its exit unset.
    if (transition.conditions.empty() && !transition.exit) transition.exit = 1;
    return transition;
  }

  /// Only a trigger leads from a state into itself: a flag would restart it in every frame.
  void AddToAllStates(const StateMachine::Transition& transition) {
    const bool hasTrigger = std::ranges::any_of(transition.conditions, [&](const StateMachine::Condition& condition) {
      return parameters_[condition.parameter].kind == ParameterKind::Trigger;
    });
    // With the states idle, run and hit, a transition to hit goes to idle and run if it depends on
    // a flag, and to all three if it has a trigger.
    for (StateMachine::State& state : states_)
      if (hasTrigger || &state != &states_[transition.target]) state.transitions.push_back(transition);
  }

  void ReadState(StateMachine::State& state, const XmlElement& element) {
    const auto written = file_.Attributes<StateAttributes>(element);
    // Collects the tracks and events written inside the state, which become a clip of their own or
    // add to the named one.
    AnimationClip::Contents own{.name = state.name, .length = written.length, .loops = written.loop.value_or(false)};
    for (const XmlElement& child : element.children) {
      if (child.name == "transition")
        file_.Try(child, [&] { state.transitions.push_back(ReadTransition(child)); });
      else
        ReadClipElement(child, file_, own);
    }
    // Must come before the loop setting, which asks the clip.
    SetClip(state, written.clip, std::move(own));

    // What the state says wins over the clip, and a state without a clip doesn't loop.
    state.loops = state.clip && written.loop.value_or(state.clip->Loops());
    state.speed = written.speed;
    if (!written.speedBy.empty()) state.speedBy = ParameterNamed(written.speedBy, {ParameterKind::Float});
    if (!written.offsetBy.empty()) state.offsetBy = ParameterNamed(written.offsetBy, {ParameterKind::Float});
    for (const std::string_view name : Words(written.behaviours)) {
      // Checked first so that the fault can name the behaviour, where at() would throw a plain
      // out_of_range.
      if (!Behaviours().contains(name)) throw Fault("there is no behaviour {0}", name);
      state.behaviours.push_back(Behaviours().at(name));
    }
  }

  /// A state names a clip, to which it may add events, or else is one itself.
  static void SetClip(StateMachine::State& state, const std::string& path, AnimationClip::Contents own) {
    // Copied while the contents are intact, as they may be moved into a new clip below.
    state.events = own.events;
    if (!path.empty()) {
      // The contents always carry the state's name and loop setting, so just tracks and length
      // show that the state tries to be a clip as well.
      if (!own.tracks.empty() || own.length > 0) throw Fault("tracks and length belong to the clip that it names");
      state.clip = AnimationClip::Load(path);
      if (!state.clip) throw Fault("the clip \"{0}\" is missing or broken", path);
      std::ranges::copy(state.clip->Events(), std::back_inserter(state.events));
    } else if (!own.tracks.empty() || !own.events.empty() || own.length > 0) {
      state.clip = Make<AnimationClip>(std::move(own));
    }
    // At equal times the state's own events stay ahead of the clip's. Events imply a clip here, so
    // the loop below doesn't meet an empty one. It turns 2.5 in a clip of 2.4 into 2.4, which
    // keeps the order.
    std::ranges::stable_sort(state.events, {}, &AnimationEvent::time);
    // The length of a model's clip is seldom a round number, so a later time means its end.
    for (AnimationEvent& event : state.events) event.time = std::min(event.time, state.clip->Length());
  }

  XmlFile& file_;
  std::vector<StateMachine::Parameter> parameters_;
  std::vector<StateMachine::State> states_;
};

}  // namespace

// Wraps a clip as a state without any XML. Members not named here keep their defaults, so there
// are no transitions.
StateMachine::State StateMachine::State::Playing(const Ref<AnimationClip>& clip) {
  return {.name = clip->Name(), .clip = clip, .loops = clip->Loops(), .events = clip->Events()};
}

Ref<StateMachine> StateMachine::Load(std::string_view path) {
  return XmlFile::Load<StateMachine>(path, [](XmlFile& file) { return MachineReader(file).Read(); });
}

Ref<StateMachine> StateMachine::Parse(std::string_view xml) {
  XmlFile file("Text.xml", std::string(xml));
  return MachineReader(file).Read();
}

// The map stores a view of the name, so its text must live as long as the program; a literal does.
// A second behaviour of the same name replaces the first. The constant result lets a call
// initialize a global.
bool StateMachine::AddBehaviour(std::string_view name, StateBehaviour behaviour) {
  Behaviours()[name] = behaviour;
  return true;
}

// Lists a clip once even if several states play it, in the order of the first state that does.
std::vector<Ref<AnimationClip>> StateMachine::Clips() const {
  std::vector<Ref<AnimationClip>> clips;
  for (const State& state : states_)
    if (state.clip && std::ranges::find(clips, state.clip) == clips.end()) clips.push_back(state.clip);
  return clips;
}

}  // namespace engine
