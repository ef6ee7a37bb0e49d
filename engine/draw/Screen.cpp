#include "engine/draw/Screen.h"

#include "engine/core/App.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CameraPass.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/text/GlyphAtlas.h"
#include "engine/platform/Window.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

/// None without a window, or while it has no area.
std::optional<PixelSize> WindowSize() {
  const auto [width, height] = Window::PixelSize();
  return width > 0 && height > 0 ? std::optional(PixelSize{width, height}) : std::nullopt;
}

}  // namespace

struct Screen::State : Entity {
  State() {
    App& app = App::Current();
    app.At(Phase::Platform).Add(this, [] {
      if (const std::optional<PixelSize> windowSize = WindowSize()) SetSize(*windowSize);
    });
    if (!app.IsStepped()) app.At(Phase::Draw).Add(this, [] { DrawCameras(); });
  }

  PixelSize size = WindowSize().value_or(PixelSize{1280, 720});
  Ref<RenderTexture> surface;
  Event<> resized;
};

PixelSize Screen::Size() { return PerApp<State>().size; }

void Screen::SetSize(PixelSize size) {
  if (size.width < 1 || size.height < 1) throw std::invalid_argument("the screen needs at least one pixel");
  State& state = PerApp<State>();
  if (std::exchange(state.size, size) == size) return;
  state.surface = nullptr;
  Canvas::FitAll();
  state.resized.Raise();
}

Event<>& Screen::OnResized() { return PerApp<State>().resized; }

void Screen::Draw() {
  App::Current().BringUpToDate();
  DrawCameras();
}

Bitmap Screen::Picture() {
  PerApp<GlyphAtlas>().MakeAllThisFrame();
  Draw();
  return Surface()->ReadPixels();
}

void Screen::Start() { PerApp<State>(); }

Ref<RenderTexture> Screen::Surface() {
  State& state = PerApp<State>();
  if (!state.surface) state.surface = Make<RenderTexture>(state.size.width, state.size.height);
  return state.surface;
}

void Screen::DrawCameras() {
  // Textures first, so that the screen shows this frame's.
  const std::vector<Camera*> cameras = Camera::Enabled();
  for (Camera* camera : cameras)
    if (!camera->DrawsToScreen()) camera->Draw();

  const Ref<RenderTexture> surface = Surface();
  surface->Clear(Color::Black());
  for (Camera* camera : cameras)
    if (camera->DrawsToScreen()) camera->Draw();
  surface->ForgetDepth();
  DrawCameraPass(nullptr, *surface);

  if (const std::optional<PixelSize> windowSize = WindowSize()) {
    surface->CopyToWindow(*windowSize);
    Window::Present();
  }
}

}  // namespace engine
