#pragma once

#include <cstdint>
#include <map>

#include "engine/platform/Input.h"

union SDL_Event;

namespace engine {

/// Turns what the window system reports into input and app events.
class WindowEvents {
 public:
  void Pump();

 private:
  void Handle(const SDL_Event& event);
  void HandleTouch(const SDL_Event& event, InputEvent::Kind kind);
  int FreeFinger() const;

  std::map<std::int64_t, int> fingersByTouch_;
};

}  // namespace engine
