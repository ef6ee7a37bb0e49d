#pragma once

#include <SDL.h>

#include "engine/platform/WindowEvents.h"

namespace engine {

/// What a phone may do while the app is in the background: the GL context goes with all that was in it, and SDL makes
/// another.
inline void LoseContext() {
  SDL_Window* window = SDL_GL_GetCurrentWindow();
  SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
  SDL_GL_MakeCurrent(window, SDL_GL_CreateContext(window));
  SDL_Event reset{.type = SDL_RENDER_DEVICE_RESET};
  SDL_PushEvent(&reset);
  WindowEvents().Pump();
}

}  // namespace engine
