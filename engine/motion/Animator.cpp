/*
 * Plays state machines and single clips on objects. In the animators' phase, Animators has each
 * animator first move its time and show the pose (MoveOn), then report the events and state
 * entries gathered on the way (TellNews). Advance cuts the elapsed time at each transition that
 * falls due, alternating between NextTransition, PlayFor and Take. Calls from outside only change
 * state_, playback_ and fade_; the pose follows at the next MoveOn. state_ points into machine_ or
 * at singleClip_, so it must not outlast the machine it came from.
 */
#include "engine/motion/Animator.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/XmlFile.h"
#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/motion/Ornaments.h"
#include "engine/motion/Pose.h"

namespace engine {
namespace {

using ParameterKind = StateMachine::Parameter::Kind;

/// Frame times add up with small errors: a mark that lies this little ahead counts as reached.
constexpr double kTolerance = 1e-5;
/// Ends a circle of transitions that take no time.
constexpr int kMostHopsAtOnce = 16;

bool Compare(double value, const StateMachine::Condition& condition) {
  using enum StateMachine::Condition::Comparison;
  switch (condition.comparison) {
    case Equal: return value == condition.value;
    case NotEqual: return value != condition.value;
    case Less: return value < condition.value;
    case LessOrEqual: return value <= condition.value;
    case Greater: return value > condition.value;
    case GreaterOrEqual: return value >= condition.value;
  }
  return false;
}

void CallWithText(const Method& method, Component& target, std::string_view text) {
  if (!method.parameter) return method.call(target, nullptr);
  const std::shared_ptr<void> argument = method.parameter->make();
  ParseAttribute({argument.get(), method.parameter}, text);
  method.call(target, argument.get());
}

}  // namespace

/// Moves the app's running animators, in the order in which they were enabled.
class Animators {
 public:
  Animators() {
    App::Current().At(Phase::Animators).Add([this] { MoveAll(); });
    App::Current().BeforeShowing().Add([this](const App::Shows& shows) { GiveFirstPoses(shows); });
  }

  void Add(Animator& animator) {
    // The flag keeps an animator from being listed twice when it goes off and on again before
    // MoveAll sweeps the list.
    if (!std::exchange(animator.listed_, true)) running_.emplace_back(&animator);
  }

 private:
  template <class Step>
  void ForEach(Step step) {
    // By index, since an animator's events may enable others.
    for (size_t index = 0; index < running_.size(); ++index)
      if (Animator* animator = running_[index].Get(); animator && animator->IsActiveAndEnabled())
        Guard([&] { return "the animator of " + animator->GetObject().Path(); }, [&] { step(*animator); });
  }

  void MoveAll() {
    ForEach([](Animator& animator) {
      animator.MoveOn();
      animator.TellNews();
    });
    // Done after the walk, since erasing would shift the indexes that ForEach goes by. Clearing
    // listed_ lets a later Enable add the animator again.
    std::erase_if(running_, [](const Ref<Animator>& animator) {
      if (animator) animator->listed_ = animator->IsActiveAndEnabled();
      return !animator || !animator->listed_;
    });
  }

  // Serves animators enabled too late for their phase, so that they are not shown unposed. Their
  // news wait for the next MoveAll.
  void GiveFirstPoses(App::Shows shows) {
    ForEach([&](Animator& animator) {
      if (animator.awaitsFirstPose_ && animator.GetObject().Search(Inactive::Skip, shows)) animator.MoveOn();
    });
  }

  std::vector<Ref<Animator>> running_;
};

DESCRIBE_COMPONENT(Animator, Component, machine_, clip_, clips_, speed_, keepState_, rests_, onStateEnter, SetTrigger,
                   ResetTrigger, Play, Stop)

Animator::Animator() = default;
Animator::~Animator() = default;

void Animator::Enable() {
  awaitsFirstPose_ = poseIsStale_ = true;
  PerApp<Animators>().Add(*this);
}

/// The reset comes here and not with the return, so that what is set while the object is off holds.
void Animator::Disable() {
  // A component disabled on its own, with its object still on, keeps its state and goes on from
  // it.
  if (!IsActiveInTree() && !keepState_) Reset();
}

void Animator::SetMachine(Ref<StateMachine> machine) {
  // Comes before the machine is replaced, since state_ may point into its states and values_ match
  // its parameters by index.
  Reset();
  machine_ = std::move(machine);
}

/// The news stay until it begins anew: a clip that turns its own object off still calls the events of that frame.
void Animator::Reset() {
  state_ = nullptr;
  playback_ = {};
  fade_ = {};
  values_.clear();
  hasBegun_ = hasPose_ = false;
  // Makes a TellNews that is under way stop, should one of its handlers have caused the reset.
  ++interruptions_;
}

Ref<AnimationClip> Animator::FindClip(std::string_view name) const {
  std::vector<Ref<AnimationClip>> clips = machine_ ? machine_->Clips() : std::vector<Ref<AnimationClip>>();
  clips.push_back(clip_);
  clips.insert(clips.end(), clips_.begin(), clips_.end());
  for (const Ref<AnimationClip>& clip : clips)
    if (clip && clip->Name() == name) return clip;
  return {};
}

void Animator::SetTrigger(const std::string& name) { SetValue(name, ParameterKind::Trigger, 1); }
void Animator::ResetTrigger(const std::string& name) { SetValue(name, ParameterKind::Trigger, 0); }
void Animator::SetBool(std::string_view name, bool value) { SetValue(name, ParameterKind::Bool, value); }
void Animator::SetInteger(std::string_view name, int value) { SetValue(name, ParameterKind::Int, value); }
void Animator::SetFloat(std::string_view name, float value) { SetValue(name, ParameterKind::Float, value); }
bool Animator::GetBool(std::string_view name) { return GetValue(name, ParameterKind::Bool) != 0; }
int Animator::GetInteger(std::string_view name) { return static_cast<int>(GetValue(name, ParameterKind::Int)); }
float Animator::GetFloat(std::string_view name) { return static_cast<float>(GetValue(name, ParameterKind::Float)); }

void Animator::SetValue(std::string_view name, ParameterKind kind, double value) {
  if (double* stored = FindValue(name, kind)) *stored = value;
}

double Animator::GetValue(std::string_view name, ParameterKind kind) {
  const double* stored = FindValue(name, kind);
  return stored ? *stored : 0;
}

// Filled on first use, so that parameters can be set before the animator has ever moved. Reset
// empties it, which brings the initial values back. Conditions, speedBy and offsetBy hold indexes
// into it.
std::vector<double>& Animator::Values() {
  if (values_.empty() && machine_)
    for (const StateMachine::Parameter& parameter : machine_->Parameters()) values_.push_back(parameter.initial);
  return values_;
}

double* Animator::FindValue(std::string_view name, ParameterKind kind) {
  for (size_t index = 0; index < Values().size(); ++index) {
    const StateMachine::Parameter& parameter = machine_->Parameters()[index];
    if (parameter.name == name && parameter.kind == kind) return &values_[index];
  }
  Log::Warning(Format("The animator of {0} has no {1} \"{2}\"", GetObject().Path(), ToLower(NameOf(kind)), name));
  return nullptr;
}

void Animator::PlayAt(std::string_view name, float share) {
  // Seek comes after the entry and so overrides the offset that a state takes from a parameter.
  // CrossFade leaves that offset in force.
  if (Begin(name, 0)) Seek(share);
}

void Animator::CrossFade(std::string_view name, float seconds) { Begin(name, seconds); }

void Animator::PlayClip(const Ref<AnimationClip>& clip) {
  if (!clip) return Stop();
  singleClip_ = State::Playing(clip);
  BreakInto(singleClip_, 0);
}

void Animator::Stop() {
  DropNews();
  state_ = nullptr;
  playback_ = {};
  fade_ = {};
  // Counts as begun, or the next MoveOn would enter the first state.
  hasBegun_ = true;
}

std::string_view Animator::StateName() const { return state_ ? state_->name : std::string_view(); }

float Animator::Progress() const {
  return playback_.Length() > 0 ? Clamp01(static_cast<float>(playback_.time / playback_.Length())) : 1;
}

bool Animator::Begin(std::string_view name, float fadeSeconds) {
  if (machine_) {
    const auto state = std::ranges::find(machine_->States(), name, &State::name);
    if (state != machine_->States().end()) {
      BreakInto(*state, fadeSeconds);
      return true;
    }
  }
  const Ref<AnimationClip> clip = FindClip(name);
  if (!clip) {
    Log::Warning(Format("The animator of {0} has no state or clip \"{1}\"", GetObject().Path(), name));
    return false;
  }
  singleClip_ = State::Playing(clip);
  BreakInto(singleClip_, fadeSeconds);
  return true;
}

void Animator::BreakInto(const State& state, float fadeSeconds) {
  DropNews();
  Enter(state, fadeSeconds);
  // The time since the last move belongs to what was broken off, so the new state counts from
  // here.
  movedAt_ = Clock::GameTime();
  poseIsStale_ = true;
}

void Animator::DropNews() {
  news_.clear();
  ++interruptions_;
}

void Animator::EnterFirstState() {
  news_.clear();
  hasBegun_ = true;
  if (machine_ && !machine_->States().empty())
    Enter(machine_->States().front(), 0);
  else if (clip_)
    PlayClip(clip_);
}

void Animator::Enter(const State& state, float fadeSeconds) {
  // There is nothing to fade from before the first pose, and a fade that is broken off goes on from where it stands.
  if (fadeSeconds > 0 && hasPose_) {
    // Rate() has to be read while state_ is still the outgoing one. hasPose_ also vouches for
    // pose_, which ShowPose makes.
    fade_ = {fade_.IsRunning() ? Playback() : playback_, state_ ? Rate() : 0, fadeSeconds};
    pose_->BeginFade();
  } else {
    fade_ = {};
  }
  state_ = &state;
  // A clip of no length must not loop, or PlayFor would wrap round without end.
  playback_ = {state.clip, state.loops && state.clip->Length() > 0};
  nextEvent_ = 0;
  hasBegun_ = poseIsStale_ = true;

  news_.push_back({.enteredState = state.name});
  const auto name = [&] { return "the state " + state.name + " of " + GetObject().Path(); };
  for (const StateBehaviour behaviour : state.behaviours) Guard(name, [&] { behaviour(*this); });
  // A behaviour may have entered another state, which this one's offset must not move. As the
  // behaviours ran first, a value they set already counts.
  if (state_ == &state && state.offsetBy) Seek(static_cast<float>(Values()[*state.offsetBy]));
}

void Animator::Seek(float share) {
  if (!state_) return;
  playback_.time = Clamp01(share) * playback_.Length();
  // Needs the events in order of time. At share 0.5 of a 2 second clip, an event at 0.8 is passed
  // over, while one at 1.0 is still called.
  const auto next = std::ranges::lower_bound(state_->events, playback_.time - kTolerance, {}, &AnimationEvent::time);
  nextEvent_ = next - state_->events.begin();
}

double Animator::Rate() {
  // A negative product stands still instead of running backwards. Speed 2, a state's speed 0.5 and
  // a parameter at 3 give 3.
  return std::max(0.0, speed_ * state_->speed * (state_->speedBy ? Values()[*state_->speedBy] : 1));
}

bool Animator::Holds(const Transition& transition) {
  return std::ranges::all_of(transition.conditions, [&](const StateMachine::Condition& condition) {
    return Compare(Values()[condition.parameter], condition);
  });
}

double Animator::SecondsUntilExit(float exit) {
  double ahead = exit * playback_.Length() - playback_.time;
  // A loop that has passed the mark waits for it in the next pass: length 2, exit 0.75 and time
  // 1.6 give -0.1, then 1.9. A clip that doesn't loop has passed it for good and may leave at
  // once.
  if (playback_.loops && ahead < -kTolerance) ahead += playback_.Length();
  if (ahead <= kTolerance) return 0;
  return Rate() > 0 ? ahead / Rate() : INFINITY;
}

double Animator::SecondsUntilRest() {
  if (!state_ || !playback_.loops || !Ornaments::MayRest(GetObject())) return INFINITY;
  return Rate() > 0 ? std::max(playback_.Length() - playback_.time, 0.0) / Rate() : 0;
}

/// The transition that comes first within these seconds. Values were set at their end, so a transition that waits for
/// nothing else is `immediate` only there, or in a state that was entered on the way.
Animator::Due Animator::NextTransition(double seconds, bool immediate) {
  Due next{nullptr, seconds};
  for (const Transition& transition : state_->transitions) {
    if (!Holds(transition)) continue;
    double after = transition.exit ? SecondsUntilExit(*transition.exit) : 0;
    if (after == 0 && !immediate && !transition.conditions.empty()) after = seconds;
    // Of two that are due at the same time, the one listed first is taken. Cutting to `seconds`
    // keeps the tolerance from making the time left in Advance negative.
    if (next.transition ? after < next.after : after <= seconds + kTolerance)
      next = {&transition, std::min(after, seconds)};
  }
  return next;
}

void Animator::Take(const Transition& transition) {
  // Only the triggers that this transition asked for are used up. It happens before Enter, so that
  // one set by a behaviour on entry stays set.
  for (const StateMachine::Condition& condition : transition.conditions)
    if (machine_->Parameters()[condition.parameter].kind == ParameterKind::Trigger) values_[condition.parameter] = 0;
  Enter(machine_->States()[transition.target], transition.fadeSeconds);
}

void Animator::MoveOn() {
  // The first move after being enabled takes no time, so the span spent off isn't played.
  double seconds = std::exchange(awaitsFirstPose_, false) ? 0 : Clock::GameTime() - movedAt_;
  if (rests_) seconds = std::min(seconds, SecondsUntilRest());
  // Set to now even when resting cut the seconds short, so that the rest isn't caught up
  // afterwards.
  movedAt_ = Clock::GameTime();
  if (!hasBegun_) EnterFirstState();
  Advance(seconds);
  if (state_ && poseIsStale_) ShowPose();
}

void Animator::Advance(double seconds) {
  bool immediate = false;
  // With 0.1 seconds and a transition due after 0.04, the old state plays 0.04 and leaves 0.06 to
  // the new one. After 16 hops in a row without time, the remainder plays with no further
  // transition. state_ is tested each round because a behaviour may have stopped the animator.
  for (int hops = 0; state_;) {
    const Due next = hops < kMostHopsAtOnce ? NextTransition(seconds, immediate) : Due{nullptr, seconds};
    PlayFor(next.after);
    if (!next.transition) return;
    Take(*next.transition);
    seconds -= next.after;
    hops = next.after > 0 ? 0 : hops + 1;
    immediate = true;
  }
}

void Animator::PlayFor(double seconds) {
  const double length = playback_.Length();
  // Tested before the time is added, so that the move which completes a fade or reaches the clip's
  // end is still shown.
  if (seconds > 0 && (fade_.IsRunning() || playback_.loops || playback_.time < length)) poseIsStale_ = true;
  fade_.elapsed += seconds;
  fade_.outgoing.time += seconds * fade_.outgoingRate;
  playback_.time += seconds * Rate();

  const std::vector<AnimationEvent>& events = state_->events;
  for (;;) {
    while (nextEvent_ < events.size() && events[nextEvent_].time <= playback_.time + kTolerance)
      news_.push_back({events[nextEvent_++]});
    // With length 1, a move from 0.9 to 1.15 first collects events up to the end, then wraps to
    // 0.15 and collects from the first event on. A time right at the end doesn't wrap yet, so the
    // last pose can show.
    if (!playback_.loops || playback_.time <= length + kTolerance) return;
    playback_.time -= length;
    nextEvent_ = 0;
  }
}

void Animator::ShowPose() {
  if (!pose_) pose_ = std::make_unique<Pose>(GetObject());
  // Both flags are set before showing: the clip may turn this object off and so reset the
  // animator, and hasPose_ must then stay cleared.
  poseIsStale_ = false;
  hasPose_ = true;
  if (!fade_.IsRunning()) return pose_->Show(playback_.clip.Get(), playback_.TimeInClip());
  if (fade_.outgoing.clip) pose_->FadeFrom(*fade_.outgoing.clip, fade_.outgoing.TimeInClip());
  pose_->Show(playback_.clip.Get(), playback_.TimeInClip(), static_cast<float>(fade_.elapsed / fade_.seconds));
}

float Animator::Playback::TimeInClip() const {
  if (time + kTolerance < Length()) return static_cast<float>(time);
  // PlayFor wraps only playback_, so an outgoing loop can lie beyond its length: 4.5 in a clip of
  // 2 gives 0.5. A loop standing right at its end gives the end, not the start.
  return static_cast<float>(loops && time > Length() + kTolerance ? std::fmod(time, Length()) : Length());
}

/// A handler that breaks off what plays hears no more of it, however much of it the frame held.
void Animator::TellNews() {
  const int interruptions = interruptions_;
  // The list is taken out first, so what handlers add lands in a fresh one and waits for a later
  // call.
  for (const News& news : std::exchange(news_, {})) {
    if (interruptions != interruptions_ || IsDestroyed() || !IsEnabled()) return;
    Guard([&] { return "an animator's event of " + GetObject().Path(); },
          [&] { news.event ? Call(*news.event) : onStateEnter.Raise(news.enteredState); });
  }
}

void Animator::Call(const AnimationEvent& event) {
  bool isHeard = false;
  // Walks a copy, as a called method may add or remove components.
  for (Component* component : std::vector(GetObject().ComponentPointers())) {
    const Method* method = component->GetType().CanBeMade() ? component->GetType().FindMethod(event.method) : nullptr;
    if (!method || component->IsDestroyed()) continue;
    isHeard = true;
    CallWithText(*method, *component, event.argument);
  }
  if (!isHeard)
    Log::Warning(Format("No component of {0} describes {1}, which a clip calls", GetObject().Path(), event.method));
}

}  // namespace engine
