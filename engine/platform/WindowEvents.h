#pragma once

#include <cstdint>
#include <functional>
#include <map>

#include "engine/platform/Input.h"

union SDL_Event;
struct SDL_WindowEvent;

namespace engine {

/// Turns what the window system reports into input and app events.
class WindowEvents {
 public:
  WindowEvents() : WindowEvents([] {}) {}
  /// `catchUp` brings the clocks to the present. It is called before the app returns from the background.
  explicit WindowEvents(std::function<void()> catchUp) : catchUp_(std::move(catchUp)) {}

  /// On a phone this waits for as long as the app is in the background.
  void Pump();

 private:
  void Handle(const SDL_Event& event);
  void HandleWindow(const SDL_WindowEvent& event);
  void HandleTouch(const SDL_Event& event, InputEvent::Kind kind);
  int FreeFinger() const;

  std::function<void()> catchUp_;
  /// Whether the app returns once all events that came with its return are handled: the GL context may have been lost.
  bool isReturning_ = false;
  std::map<std::int64_t, int> fingersByTouch_;
};

}  // namespace engine
