#include "engine/platform/Window.h"

#include <SDL.h>

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

SDL_Window* surface = nullptr;
bool onDisplay = false;

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

void StartVideo(const char* drivers) {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, drivers);
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("no display");
}

void CreateSurface(const std::string& title, Window::Size size, Uint32 flags) {
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  for (SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) SDL_GL_SetAttribute(channel, 8);
  // The window is only handed finished pictures.
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);

  SDL_Window* made = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.width,
                                      size.height, SDL_WINDOW_OPENGL | flags);
  if (!made) Fail("no window");
  if (!SDL_GL_CreateContext(made)) {
    SDL_DestroyWindow(made);
    Fail("no OpenGL ES 3 context");
  }
  surface = made;
}

}  // namespace

void Window::Open(const std::string& title, Size size) {
  if (surface) throw std::logic_error("the window must be opened once, before anything is drawn");
  // The click that brings the window to the front counts, as a tap on a phone would.
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
  // Else a phone's back key would leave the game, and its picture turn upright.
  SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
  SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
  StartVideo("x11,wayland,android");
  CreateSurface(title, size, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  SDL_SetWindowMinimumSize(surface, 480, 270);
  onDisplay = true;
  // SDL begins with it where there is a real keyboard.
  StopTextInput();
}

bool Window::IsOpen() { return onDisplay; }

void Window::NeedContext() {
  if (surface) return;
  // Nobody reads events without a window, so an interrupt must end the process rather than become one.
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  StartVideo("offscreen");
  CreateSurface("", {16, 16}, SDL_WINDOW_HIDDEN);
}

Window::Size Window::PixelSize() {
  Size size;
  if (onDisplay) SDL_GL_GetDrawableSize(surface, &size.width, &size.height);
  return size;
}

void Window::Present() {
  if (onDisplay) SDL_GL_SwapWindow(surface);
}

void Window::StartTextInput(const Rect& box) {
  if (!onDisplay) return;
  // SDL counts in the window system's points, from the top left corner.
  glm::ivec2 points;
  SDL_GetWindowSize(surface, &points.x, &points.y);
  const auto [width, height] = PixelSize();
  const Vec2 scale = Vec2(points) / Vec2(std::max(width, 1), std::max(height, 1));
  const Vec2 corner = Vec2(box.min.x, height - box.max.y) * scale, size = box.Size() * scale;
  const SDL_Rect area{int(corner.x), int(corner.y), int(size.x), int(size.y)};
  SDL_SetTextInputRect(&area);
  SDL_StartTextInput();
}

void Window::StopTextInput() {
  if (onDisplay) SDL_StopTextInput();
}

}  // namespace engine
