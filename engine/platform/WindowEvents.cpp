/*
 * Translates SDL's events into input events and app-wide ones such as pause, focus and quit.
 * Pump() empties SDL's queue through Handle(), which picks a handler by type. Mouse and touch
 * positions both pass through shares of the window to become pixels from the lower left corner. A
 * return from the background is only noted while events are read, and carried out once the queue
 * is empty.
 */
#include "engine/platform/WindowEvents.h"

#include <SDL.h>

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Text.h"
#include "engine/draw/Device.h"
#include "engine/draw/Screen.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Memory.h"
#include "engine/platform/Window.h"

namespace engine {
namespace {

using enum InputEvent::Kind;

/// From shares of the window, counted from its top left corner.
Vec2 ScreenPoint(Vec2 shares) {
  const auto [width, height] = Window::PixelSize();
  // In a window of 800 x 600 pixels, the shares (0.25, 0.25) give (200, 450).
  return {shares.x * width, (1 - shares.y) * height};
}

/// The window system's points may be larger than pixels.
Vec2 MousePoint(Uint32 windowId, int x, int y) {
  glm::ivec2 size(1);
  SDL_GetWindowSize(SDL_GetWindowFromID(windowId), &size.x, &size.y);
  // The half aims at the middle of a point: at 400 points and 800 pixels across, x = 100 becomes
  // 201. The floor of 1 avoids a division by zero.
  return ScreenPoint((Vec2(x, y) + 0.5f) / Vec2(glm::max(size, 1)));
}

std::string KeyName(SDL_Keycode key) {
  // A phone's back key and the keypad's enter share the names of their usual counterparts, so
  // handlers need to know only one.
  if (key == SDLK_AC_BACK) return "escape";
  if (key == SDLK_KP_ENTER) return "return";
  return ToLower(SDL_GetKeyName(key));
}

void HandleKey(const SDL_KeyboardEvent& event) {
  Input::Push({.kind = event.state == SDL_PRESSED ? KeyDown : KeyUp,
               .key = KeyName(event.keysym.sym),
               .repeat = event.repeat != 0,
               .shift = (event.keysym.mod & KMOD_SHIFT) != 0,
               .control = (event.keysym.mod & KMOD_CTRL) != 0});
}

void HandleButton(const SDL_MouseButtonEvent& event) {
  const bool down = event.state == SDL_PRESSED;
  if (event.button == SDL_BUTTON_LEFT)
    return Input::Push(
        {.kind = down ? FingerDown : FingerUp, .position = MousePoint(event.windowID, event.x, event.y)});
  // SDL numbers the middle button 2 and the right one 3; here right is 1 and middle 2. Later
  // buttons move down by one, so SDL's 4 is "mouse 3".
  const int number = event.button == SDL_BUTTON_RIGHT ? 1 : event.button == SDL_BUTTON_MIDDLE ? 2 : event.button - 1;
  Input::Push({.kind = down ? KeyDown : KeyUp, .key = Format("mouse {0}", number)});
}

void HandleMotion(const SDL_MouseMotionEvent& event) {
  // Sent whether or not a button is down.
  Input::Push({.kind = FingerMove, .position = MousePoint(event.windowID, event.x, event.y)});
}

void HandleWheel(const SDL_MouseWheelEvent& event) {
  Input::Push({.kind = Wheel,
               .position = MousePoint(event.windowID, event.mouseX, event.mouseY),
               .wheel = {event.preciseX, event.preciseY}});
}

}  // namespace

void WindowEvents::Pump() {
  for (SDL_Event event; SDL_PollEvent(&event);) Handle(event);
  // The flag is cleared even when the app isn't paused, so a window that is merely shown or
  // maximized leaves nothing behind for a later pause. `catchUp_` runs while the app still counts
  // as paused.
  if (!std::exchange(isReturning_, false) || !App::Current().IsPaused()) return;
  catchUp_();
  AppEvents::SetPaused(false);
}

void WindowEvents::Handle(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT: return AppEvents::Quit();
    case SDL_APP_LOWMEMORY: return Memory::ReleaseAll();
    case SDL_RENDER_DEVICE_RESET: return Device::ContextWasReplaced();
    case SDL_WINDOWEVENT: return HandleWindow(event.window);
    case SDL_KEYDOWN:
    case SDL_KEYUP: return HandleKey(event.key);
    case SDL_TEXTINPUT: return Input::Push({.kind = Text, .text = event.text.text});
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: return HandleButton(event.button);
    case SDL_MOUSEMOTION: return HandleMotion(event.motion);
    case SDL_MOUSEWHEEL: return HandleWheel(event.wheel);
    case SDL_FINGERDOWN: return HandleTouch(event, FingerDown);
    case SDL_FINGERMOTION: return HandleTouch(event, FingerMove);
    case SDL_FINGERUP: return HandleTouch(event, FingerUp);
  }
}

void WindowEvents::HandleWindow(const SDL_WindowEvent& event) {
  // It may have been covered, moved or given another size.
  Screen::DrawAnew();
  switch (event.event) {
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      // The return brings the focus along.
      if (!App::Current().IsPaused()) AppEvents::SetFocus(true);
      return;
    case SDL_WINDOWEVENT_FOCUS_LOST: return AppEvents::SetFocus(false);
    // Cancels a return noted earlier in the same batch, so the app stays paused if it was
    // minimized last.
    case SDL_WINDOWEVENT_MINIMIZED: isReturning_ = false; return AppEvents::SetPaused(true);
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_MAXIMIZED:
    case SDL_WINDOWEVENT_RESTORED: isReturning_ = true;
  }
}

void WindowEvents::HandleTouch(const SDL_Event& event, InputEvent::Kind kind) {
  const SDL_TouchFingerEvent& touch = event.tfinger;
  // SDL's touch ids can be any number, so each touch gets a small finger number that it keeps
  // until it is lifted.
  if (kind == FingerDown) fingersByTouch_.emplace(touch.fingerId, FreeFinger());
  const auto finger = fingersByTouch_.find(touch.fingerId);
  // A move or lift whose beginning wasn't seen is dropped.
  if (finger == fingersByTouch_.end()) return;
  Input::Push({.kind = kind, .finger = finger->second, .position = ScreenPoint({touch.x, touch.y}), .touch = true});
  // Erased only after the push, which still reads the number; from now on a new touch may take it.
  if (kind == FingerUp) fingersByTouch_.erase(finger);
}

int WindowEvents::FreeFinger() const {
  int finger = 0;
  while (std::ranges::any_of(fingersByTouch_, [&](const auto& taken) { return taken.second == finger; })) ++finger;
  return finger;
}

}  // namespace engine
