#include "engine/platform/Input.h"

#include <SDL.h>

#include <algorithm>
#include <set>
#include <vector>

#include "engine/core/App.h"
#include "engine/platform/Window.h"

namespace engine {
namespace {

using enum InputEvent::Kind;

struct InputState : Entity {
  InputState() { App::Current().At(Phase::Platform).Add(this, &InputState::BeginFrame); }

  void BeginFrame() {
    events.clear();
    pointerMovement = {};
    // Nobody looks at a paused frame, and a release that was missed would leave a button pressed.
    if (App::Current().IsPaused()) return;
    events.swap(queued);
    for (const InputEvent& event : events) Take(event);
    AdvanceFingers();
  }

  void Take(const InputEvent& event) {
    if (event.kind == KeyDown) heldKeys.insert(event.key);
    if (event.kind == KeyUp) heldKeys.erase(event.key);
    if (event.kind != FingerDown && event.kind != FingerMove && event.kind != FingerUp) return;

    fingerBacklog.push_back(event);
    if (event.finger != 0) return;
    if (event.kind != FingerDown) pointerMovement += event.position - pointerPosition;
    pointerPosition = event.position;
  }

  void AdvanceFingers() {
    std::erase_if(fingers, [](const Finger& finger) { return finger.phase == Finger::Phase::Ended; });
    for (Finger& finger : fingers) finger = {finger.id, Finger::Phase::Stationary, finger.position};

    auto next = fingerBacklog.begin();
    while (next != fingerBacklog.end() && Apply(*next)) ++next;
    fingerBacklog.erase(fingerBacklog.begin(), next);
  }

  /// False when the event would hide a beginning or an end of this frame, and so must wait for the next.
  bool Apply(const InputEvent& event) {
    const auto finger = std::ranges::find(fingers, event.finger, &Finger::id);
    if (finger == fingers.end()) {
      if (event.kind == FingerDown) fingers.push_back({event.finger, Finger::Phase::Began, event.position});
      return true;
    }
    if (finger->phase == Finger::Phase::Began || finger->phase == Finger::Phase::Ended) return false;

    finger->movement += event.position - finger->position;
    finger->position = event.position;
    finger->phase = event.kind == FingerUp ? Finger::Phase::Ended : Finger::Phase::Moved;
    return true;
  }

  std::vector<InputEvent> queued;
  std::vector<InputEvent> events;
  std::vector<InputEvent> fingerBacklog;
  std::vector<Finger> fingers;
  std::set<std::string, std::less<>> heldKeys;
  Vec2 pointerPosition;
  Vec2 pointerMovement;
  std::string clipboard;
};

InputState& State() { return PerApp<InputState>(); }

bool HasKeyEvent(InputEvent::Kind kind, std::string_view key) {
  return std::ranges::any_of(
      State().events, [&](const InputEvent& event) { return event.kind == kind && event.key == key && !event.repeat; });
}

}  // namespace

void Input::Push(InputEvent event) { State().queued.push_back(std::move(event)); }

std::span<const InputEvent> Input::Events() { return State().events; }

std::span<const Finger> Input::Fingers() { return State().fingers; }

Vec2 Input::PointerMovement() { return State().pointerMovement; }

Vec2 Input::Wheel() {
  Vec2 notches;
  for (const InputEvent& event : State().events) notches += event.wheel;
  return notches;
}

bool Input::KeyDown(std::string_view key) { return HasKeyEvent(InputEvent::Kind::KeyDown, key); }

bool Input::KeyUp(std::string_view key) { return HasKeyEvent(InputEvent::Kind::KeyUp, key); }

bool Input::IsKeyHeld(std::string_view key) { return State().heldKeys.contains(key); }

std::string Input::Clipboard() {
  if (!Window::IsOpen()) return State().clipboard;
  const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}

void Input::SetClipboard(const std::string& text) {
  if (Window::IsOpen())
    SDL_SetClipboardText(text.c_str());
  else
    State().clipboard = text;
}

}  // namespace engine
