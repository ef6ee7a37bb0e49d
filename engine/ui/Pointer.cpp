#include "engine/ui/Pointer.h"

#include <algorithm>
#include <limits>
#include <map>
#include <optional>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Selectable.h"

namespace engine {
namespace {

/// The components that an event is for. They are chosen before the first is told, since it may change the tree.
using Receivers = std::vector<Ref<Component>>;

template <class Handler>
Receivers HandlersOn(const Object& object) {
  Receivers receivers;
  for (Component* component : object.ComponentPointers())
    if (component->IsActiveAndEnabled() && ComponentAs<Handler>(component)) receivers.emplace_back(component);
  return receivers;
}

/// From the object up to the root.
template <class Handler>
Receivers HandlersFrom(const Ref<Object>& start) {
  Receivers receivers;
  for (const Object* object = start.Get(); object; object = object->ParentPointer())
    std::ranges::move(HandlersOn<Handler>(*object), std::back_inserter(receivers));
  return receivers;
}

template <class... Handlers>
Ref<Object> NearestWith(const Ref<Object>& start) {
  for (Object* object = start.Get(); object; object = object->ParentPointer())
    if ((!HandlersOn<Handlers>(*object).empty() || ...)) return object;
  return {};
}

template <class Handler, class Call>
void Tell(const Ref<Component>& receiver, Call call) {
  if (!receiver || !receiver->IsActiveAndEnabled()) return;
  try {
    call(*ComponentAs<Handler>(receiver.Get()));
  } catch (...) {
    Log::Exception(std::current_exception(), "input to " + receiver->GetObject().Path());
  }
}

template <class Handler>
void Send(const Ref<Object>& target, void (Handler::*method)(const PointerEvent&), const PointerEvent& event) {
  if (!target) return;
  for (const Ref<Component>& receiver : HandlersOn<Handler>(*target))
    Tell<Handler>(receiver, [&](Handler& handler) { (handler.*method)(event); });
}

/// From pixels of a screen 720 high; it grows with the screen.
float InPixels(float length) { return length * std::max(Screen::Height() / 720.f, 1.f); }

/// Where the player tapped last. Who taps there again means what he saw, not what has come up since.
class TappedPlace {
 public:
  TappedPlace(Vec2 position, const std::optional<TappedPlace>& before)
      : position_(position), there_(Control(Pointer::ObjectAt(position))) {
    if (before && before->Reaches(position) && !before->HasRested()) meant_ = before->meant_;
    // A tap on a bare place means nothing else.
    if (there_) meant_ = !meant_ || meant_ == there_ ? there_ : Ref<Object>();
  }

  void Watch() {
    const Ref<Object> hit = Pointer::ObjectAt(position_), now = Control(hit);
    // Until then he sees what was there, and a cover that goes again unseen has changed nothing.
    isFadingIn_ = now != there_ && hit && CanvasGroup::AlphaOf(*hit) < kAlphaToSee;
    if (isFadingIn_ || now == there_) return;
    there_ = now;
    changedAt_ = Clock::RealTime();
  }

  bool TakesPress(Vec2 position) {
    if (!Reaches(position)) return true;
    // An earlier tap in this frame may have changed it.
    Watch();
    if (isFadingIn_) return false;
    const double inSight = Clock::RealTime() - changedAt_;
    const bool hasLooked = std::min(inSight, Clock::RealTime() - tappedAt_) >= kSecondsToSee;
    if (!IsForGood()) return hasLooked || inSight >= kSecondsToStop;
    if (!meant_ || meant_ == there_) return hasLooked || changedAt_ == kNever;
    return hasLooked && (HasRested() || (inSight >= kSecondsToBeSure && HasRested(kSecondsBetweenTaps)));
  }

  void NoteRefusedTap() {
    if (HasRested()) meant_.reset();
    tappedAt_ = Clock::RealTime();
  }

  void NoteRelease() { isDown_ = false; }

  void NoteNewFace(const Object& control) {
    // What his own tap turns up is what he meant, such as a price's "Confirm".
    if (there_ != &control || (isDown_ && meant_ == there_)) return;
    changedAt_ = Clock::RealTime();
    // So is what it brings behind the load screen, such as the next price.
    if (!isFadingIn_) meant_ = Ref<Object>();
  }

 private:
  static constexpr double kSecondsToSee = 0.5;
  /// A thumb that taps on and on gets through after this, but not to what can't be taken back.
  static constexpr double kSecondsToStop = 1;
  /// Taps that follow each other more quickly are one run, and what was there may have changed under them.
  static constexpr double kSecondsToRest = 1.5;
  /// By then he taps on because he means it. A button that asks "Confirm" does so for a little longer.
  static constexpr double kSecondsToBeSure = 2;
  /// From press to press: meanwhile his thumb covers it for up to a third of the time.
  static constexpr double kSecondsBetweenTaps = 0.75;
  static constexpr double kNever = -kSecondsToBeSure;
  static constexpr float kAlphaToSee = 0.5f;
  static constexpr float kReach = 60;

  static Ref<Object> Control(const Ref<Object>& hit) { return NearestWith<PressHandler, ClickHandler>(hit); }
  bool Reaches(Vec2 position) const { return glm::distance(position, position_) <= InPixels(kReach); }
  bool HasRested(double seconds = kSecondsToRest) const { return Clock::RealTime() - tappedAt_ >= seconds; }

  bool IsForGood() const {
    return there_ && std::ranges::any_of(HandlersOn<PressHandler>(*there_), [](const Ref<Component>& handler) {
             return ComponentAs<PressHandler>(handler.Get())->IsForGood();
           });
  }

  Vec2 position_;
  Ref<Object> there_;
  /// What all taps of this run went to; none if that has gone or they went to several things.
  std::optional<Ref<Object>> meant_;
  bool isDown_ = true, isFadingIn_ = false;
  double changedAt_ = kNever;
  double tappedAt_ = Clock::RealTime();
};

constexpr double kSecondsUntilLost = 2;

/// One finger, from its first event until it is nowhere. Nothing is ever in the grip of two: a thing between the two of
/// a pinch would jump to and fro, and a button under both would do its deed twice. So what a finger drags stays with
/// it, and what it only holds, such as a thumb that rests on the screen, goes to the next.
class TrackedFinger {
 public:
  using All = std::map<int, TrackedFinger>;

  TrackedFinger(const InputEvent& first, All& all, std::optional<TappedPlace>& tappedPlace)
      : all_(all), tappedPlace_(tappedPlace), event_{.finger = first.finger, .position = first.position} {}

  void MoveTo(Vec2 position) {
    // A thumb that rests also twitches.
    if (glm::distance(position, stirredTo_) >= InPixels(Pointer::kDragThreshold)) {
      stirredTo_ = position;
      lastStirred_ = Clock::RealTime();
    }
    StandAt(position);
  }

  /// What lies under a finger also changes while it rests.
  void Rest() { StandAt(event_.position); }

  void Press(bool touch) {
    stage_ = Stage::Pressed;
    event_.touch = touch;
    event_.delta = {};
    event_.pressPosition = event_.position;
    event_.pressed = event_.hovered;
    TakeFocusFromOthers();
    dragHandlers_ = HandlersFrom<DragHandler>(event_.pressed);
    for (const Ref<Component>& handler : dragHandlers_) EndLostDrag(&handler->GetObject());
    if (IsIntercepted()) return;
    if (tappedPlace_ && !tappedPlace_->TakesPress(event_.position)) return tappedPlace_->NoteRefusedTap();
    tappedPlace_ = TappedPlace(event_.position, tappedPlace_);
    held_ = Grab(NearestWith<PressHandler>(event_.pressed));
    clickable_ = Grab(NearestWith<ClickHandler>(event_.pressed));
    Send(held_, &PressHandler::OnPointerDown, event_);
  }

  void Release() {
    stage_ = Stage::Hovering;
    const Ref<Object> clickable = std::exchange(clickable_, {});
    const bool clicked = clickable == NearestWith<ClickHandler>(event_.hovered);
    Send(std::exchange(held_, {}), &PressHandler::OnPointerUp, event_);
    if (clicked) Send(clickable, &ClickHandler::OnPointerClick, event_);
    Send(std::exchange(dragged_, {}), &DragHandler::OnEndDrag, event_);
    event_.pressed = {};
    if (tappedPlace_) tappedPlace_->NoteRelease();
  }

  /// Ends a press whose release never came.
  void Cancel() {
    clickable_ = {};
    Release();
  }

  /// The click was for what the control did before, and it wasn't the click that has changed it.
  void NoteNewFace(const Object& control) {
    if (clickable_ != &control) return;
    clickable_ = {};
    if (tappedPlace_) tappedPlace_->NoteRelease();
  }

  void Leave() { Hover({}); }

  void Turn(Vec2 notches) const {
    const Ref<Object> target = NearestWith<WheelHandler>(event_.hovered);
    if (!target) return;
    tappedPlace_.reset();
    PointerEvent turned = event_;
    turned.wheel = notches;
    Send(target, &WheelHandler::OnWheel, turned);
  }

 private:
  enum class Stage { Hovering, Pressed, Dragging };

  void StandAt(Vec2 position) {
    event_.delta = position - event_.position;
    event_.position = position;
    Hover(Pointer::ObjectAt(position));
    if (stage_ == Stage::Pressed && IsPastThreshold()) BeginDrag();
    if (stage_ == Stage::Dragging && event_.delta != Vec2(0)) Send(dragged_, &DragHandler::OnDrag, event_);
  }

  void Hover(Ref<Object> hovered) {
    event_.hovered = std::move(hovered);
    const Receivers before = std::exchange(entered_, HandlersFrom<HoverHandler>(event_.hovered));
    TellThoseNotIn(entered_, before, &HoverHandler::OnPointerExit);
    TellThoseNotIn(before, entered_, &HoverHandler::OnPointerEnter);
  }

  void TellThoseNotIn(const Receivers& spared, const Receivers& all,
                      void (HoverHandler::*method)(const PointerEvent&)) {
    for (const Ref<Component>& receiver : all)
      if (std::ranges::find(spared, receiver) == spared.end())
        Tell<HoverHandler>(receiver, [&](HoverHandler& handler) { (handler.*method)(event_); });
  }

  void TakeFocusFromOthers() const {
    if (!event_.pressed || event_.pressed->GetInParents<Selectable>() != Selectable::Focused())
      Selectable::ClearFocus();
  }

  bool IsIntercepted() const {
    bool intercepted = false;
    for (const Ref<Component>& receiver : dragHandlers_)
      Tell<DragHandler>(receiver, [&](DragHandler& handler) { intercepted |= handler.InterceptsPress(event_); });
    return intercepted;
  }

  bool IsPastThreshold(float times = 1) const {
    return glm::distance(event_.position, event_.pressPosition) >= times * InPixels(Pointer::kDragThreshold);
  }

  /// None for what another finger drags. One that only holds it lets go.
  Ref<Object> Grab(const Ref<Object>& object) {
    if (!object) return {};
    EndLostDrag(object);
    for (auto& [id, other] : all_) {
      if (&other == this) continue;
      if (other.dragged_ == object) return {};
      if (other.held_ == object || other.clickable_ == object) other.LetGo();
    }
    return object;
  }

  /// The system may have lost the release of a finger that hasn't stirred for long.
  void EndLostDrag(const Ref<Object>& object) {
    for (auto& [id, other] : all_)
      if (&other != this && other.dragged_ == object && Clock::RealTime() - other.lastStirred_ >= kSecondsUntilLost)
        other.Cancel();
  }

  /// Gives up the click, but not a drag that may yet begin.
  void LetGo() {
    clickable_ = {};
    Send(std::exchange(held_, {}), &PressHandler::OnPointerUp, event_);
  }

  void BeginDrag() {
    const Ref<Object> chosen = ChooseDragged();
    if (!chosen) return;
    clickable_ = {};
    dragged_ = Grab(chosen);
    if (held_ != dragged_) Send(std::exchange(held_, {}), &PressHandler::OnPointerUp, event_);
    if (!dragged_) {
      // Once the finger that drags it has gone, this one takes over from where it is by then.
      event_.pressPosition = event_.position;
      return;
    }
    stage_ = Stage::Dragging;
    tappedPlace_.reset();
    Send(dragged_, &DragHandler::OnBeginDrag, event_);
  }

  /// The nearest that wants the drag, or else the nearest that could take it.
  Ref<Object> ChooseDragged() const {
    for (const Ref<Component>& receiver : dragHandlers_) {
      bool wanted = false;
      Tell<DragHandler>(receiver, [&](DragHandler& handler) { wanted = handler.WantsDrag(event_); });
      if (wanted) return &receiver->GetObject();
    }
    // A thumb that taps also rolls. What scrolls another way takes it only later.
    if (!IsPastThreshold(2)) return {};
    const auto nearest =
        std::ranges::find_if(dragHandlers_, [](const Ref<Component>& handler) { return bool(handler); });
    return nearest == dragHandlers_.end() ? nullptr : &(*nearest)->GetObject();
  }

  All& all_;
  std::optional<TappedPlace>& tappedPlace_;
  Vec2 stirredTo_{0};
  double lastStirred_ = Clock::RealTime();
  PointerEvent event_;
  Stage stage_ = Stage::Hovering;
  Receivers entered_;
  /// Noted at the press, so that a list can still be dragged after the pressed row has gone.
  Receivers dragHandlers_;
  Ref<Object> held_, clickable_, dragged_;
};

struct Dispatcher : Entity {
  Dispatcher() {
    App::Current().At(Phase::Input).Add(this, &Dispatcher::DispatchFrame);
    // The system takes the fingers away, and tells it as if they had been lifted.
    AppEvents::OnFocus().Add(this, [this](bool focused) {
      if (!focused)
        for (auto& [id, finger] : fingers) finger.Cancel();
    });
  }

  void DispatchFrame() {
    if (tappedPlace) tappedPlace->Watch();
    if (Input::Events().empty())
      for (auto& [id, finger] : fingers) finger.Rest();
    for (const InputEvent& event : Input::Events()) Dispatch(event);
  }

  void Dispatch(const InputEvent& event) {
    using enum InputEvent::Kind;
    // What a key brings up he has asked for. One that is only held asks for nothing more.
    if (event.kind == KeyDown && !event.repeat) tappedPlace.reset();
    if (event.kind == KeyDown || event.kind == KeyUp || event.kind == Text)
      return Tell<Selectable>(Selectable::Focused(), [&](Selectable& focused) { focused.OnKey(event); });

    TrackedFinger& finger = fingers.try_emplace(event.finger, event, fingers, tappedPlace).first->second;
    if (event.kind == FingerDown) finger.Cancel();
    finger.MoveTo(event.position);
    if (event.kind == FingerDown) finger.Press(event.touch);
    if (event.kind == Wheel) finger.Turn(event.wheel);
    if (event.kind != FingerUp) return;
    finger.Release();
    if (!event.touch) return;
    finger.Leave();
    fingers.erase(event.finger);
  }

  std::optional<TappedPlace> tappedPlace;
  TrackedFinger::All fingers;
  std::vector<Callback<Pointer::Hit(Vec2)>> hitTests;
};

Vec2 ScreenToLocal(Vec2 point, const Object& object) {
  const Ref<Canvas> canvas = Canvas::Of(object);
  return canvas ? canvas->ScreenToLocal(point, object).value_or(Vec2()) : Vec2(object.PointToLocal({point, 0}));
}

float CameraDepthOf(const Object& drawn) {
  const Ref<Camera> camera = Canvas::Of(drawn)->GetCamera();
  return camera ? camera->Depth() : std::numeric_limits<float>::infinity();
}

}  // namespace

Vec2 PointerEvent::PositionIn(const Object& object) const { return ScreenToLocal(position, object); }

Vec2 PointerEvent::PressPositionIn(const Object& object) const { return ScreenToLocal(pressPosition, object); }

void Pointer::Listen() { PerApp<Dispatcher>(); }

void Pointer::AddHitTest(Callback<Hit(Vec2)> hitTest) {
  auto& hitTests = PerApp<Dispatcher>().hitTests;
  std::erase_if(hitTests, [](const auto& test) { return test.IsOrphaned(); });
  hitTests.push_back(std::move(hitTest));
}

bool Pointer::TakesPressAt(Vec2 screenPoint) {
  auto& tappedPlace = PerApp<Dispatcher>().tappedPlace;
  return !tappedPlace || tappedPlace->TakesPress(screenPoint);
}

void Pointer::NoteNewFace(const Object& control) {
  auto& dispatcher = PerApp<Dispatcher>();
  for (auto& [id, finger] : dispatcher.fingers) finger.NoteNewFace(control);
  if (dispatcher.tappedPlace) dispatcher.tappedPlace->NoteNewFace(control);
}

Ref<Object> Pointer::ObjectAt(Vec2 screenPoint) {
  Hit top;
  if (const Ref<Graphic> graphic = Graphic::HitAt(screenPoint))
    top = {&graphic->GetObject(), CameraDepthOf(graphic->GetObject())};
  for (const auto& hitTest : PerApp<Dispatcher>().hitTests) {
    Hit hit;
    Guard("a hit test", [&] { hit = hitTest(screenPoint); });
    if (hit.object && (!top.object || hit.cameraDepth >= top.cameraDepth)) top = hit;
  }
  return top.object;
}

}  // namespace engine
