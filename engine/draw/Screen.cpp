#include "engine/draw/Screen.h"

#include "engine/core/App.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CameraPass.h"
#include "engine/draw/FrameSum.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/text/GlyphAtlas.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Input.h"
#include "engine/platform/Window.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace engine {
namespace {

/// Seconds after which all is drawn again, whatever may have been overlooked.
constexpr double kLongestStill = 10;

/// None without a window, or while it has no area.
std::optional<PixelSize> WindowSize() {
  const auto [width, height] = Window::PixelSize();
  return width > 0 && height > 0 ? std::optional(PixelSize{width, height}) : std::nullopt;
}

/// Whether the next camera of the same target goes on with the depth that `camera` leaves.
bool LeavesDepth(const Camera* camera, const std::vector<Camera*>& cameras) {
  const auto drawsNext = [&](const Camera* later) {
    // One whose texture was destroyed has no target either, but doesn't draw to the screen.
    return later->DrawsToScreen() == camera->DrawsToScreen() && later->Target() == camera->Target();
  };
  const auto next = std::find_if(std::ranges::find(cameras, camera) + 1, cameras.end(), drawsNext);
  return next != cameras.end() && (*next)->GetClear() == Camera::Clear::Nothing;
}

}  // namespace

struct Screen::State : Entity {
  State() {
    App& app = App::Current();
    app.At(Phase::Platform).Add(this, [] {
      if (const std::optional<PixelSize> windowSize = WindowSize()) SetSize(*windowSize);
    });
    app.At(Phase::Draw).Add(this, &State::DrawFrame);
    AppEvents::OnPause().Add(this, [this](bool) { mustDraw = true; });
  }

  void DrawFrame() {
    const FrameSum sum = FrameSum::OfScreen();
    const bool mayBeLeftOut = !mustDraw && Input::Events().empty() && Clock::RealTime() < drawnAt + kLongestStill;
    isStill = mayBeLeftOut && sum.IsSameAs(drawn);
    if (isStill) return;
    DrawCameras();
    drawn = sum;
    drawnFrame = Clock::Frame();
    drawnAt = Clock::RealTime();
    mustDraw = false;
  }

  PixelSize size = WindowSize().value_or(PixelSize{1280, 720});
  Ref<RenderTexture> surface;
  Event<> resized;

  FrameSum drawn;
  std::int64_t drawnFrame = 0;
  double drawnAt = 0;
  bool mustDraw = true;
  bool isStill = false;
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

void Screen::DrawAnew() { PerApp<State>().mustDraw = true; }

std::int64_t Screen::ShownFrame() {
  const State& state = PerApp<State>();
  return state.isStill ? state.drawnFrame : Clock::Frame();
}

Event<>& Screen::OnResized() { return PerApp<State>().resized; }

void Screen::Draw() {
  App::Current().BringUpToDate();
  DrawCameras();
}

Bitmap Screen::Picture() {
  PerApp<GlyphAtlas>().MakeAllThisFrame();
  Draw();
  return Shown();
}

Bitmap Screen::Shown() { return Surface()->ReadPixels(); }

void Screen::Start() { PerApp<State>(); }

Ref<RenderTexture> Screen::Surface() {
  State& state = PerApp<State>();
  if (!state.surface) state.surface = Make<RenderTexture>(state.size.width, state.size.height);
  return state.surface;
}

void Screen::DrawCameras() {
  // Textures first, so that the screen shows this frame's.
  std::vector<Camera*> cameras = Camera::Enabled();
  std::erase_if(cameras, [](const Camera* camera) { return CanvasGroup::IsBehindCover(camera->GetObject()); });
  for (Camera* camera : cameras)
    if (!camera->DrawsToScreen()) camera->Draw(LeavesDepth(camera, cameras));

  const Ref<RenderTexture> surface = Surface();
  surface->Clear(Color::Black());
  for (Camera* camera : cameras)
    if (camera->DrawsToScreen()) camera->Draw(LeavesDepth(camera, cameras));
  surface->ForgetDepth();
  DrawCameraPass(nullptr, *surface, false);

  if (const std::optional<PixelSize> windowSize = WindowSize()) {
    surface->CopyToWindow(*windowSize);
    Window::Present();
  }
}

}  // namespace engine
