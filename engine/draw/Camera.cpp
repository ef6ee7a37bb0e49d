#include "engine/draw/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/Log.h"
#include "engine/draw/CameraPass.h"
#include "engine/draw/FrameSum.h"
#include "engine/draw/ImageEffect.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Roster.h"
#include "engine/draw/Screen.h"
#include "engine/draw/text/GlyphAtlas.h"
#include "engine/platform/Memory.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Stage3D.h"

namespace engine {

DESCRIBE_COMPONENT(Camera, Component, depth_, clear_, clearColor_, layers_, smoothing_, orthographic_,
                   orthographicSize_, fieldOfView_, nearPlane_, farPlane_, lensShift_, target_)

std::vector<Camera*> Camera::Enabled() {
  std::vector<Camera*> cameras = Roster<Camera>::Members();
  std::erase_if(cameras, [](const Camera* camera) { return !camera->IsActiveAndEnabled() || camera->ServedStage(); });
  std::ranges::stable_sort(cameras, {}, &Camera::Depth);
  return cameras;
}

Lens Camera::GetLens() const {
  return {orthographic_, fieldOfView_, orthographicSize_, nearPlane_, farPlane_, lensShift_};
}

Mat4 Camera::Placement() const {
  return glm::translate(Mat4(1), GetObject().Position()) * glm::mat4_cast(GetObject().Rotation());
}

void Camera::SetTarget(Ref<RenderTexture> target) {
  target_ = std::move(target);
  Canvas::FitAll();
}

PixelSize Camera::TargetSize() const { return target_ ? target_->Size() : Screen::Size(); }

View Camera::GetView() const {
  if (const Canvas* canvas = Canvas::FirstOf(this)) return canvas->GetView();
  if (const Stage3D* stage = ServedStage()) return stage->ViewThrough(*this);
  return {Placement(), GetLens(), TargetSize()};
}

void Camera::Render() {
  Memory::NotePicture();
  PerApp<GlyphAtlas>().MakeAllThisFrame();
  App::Current().BringUpToDate([this](Object& object) {
    if (object.GetPointer<Renderer>()) return layers_.Has(object.Layer());
    const Ref<Canvas> canvas = object.GetPointer<Graphic>() ? Canvas::Of(object) : nullptr;
    return canvas && canvas->BelongsTo(this);
  });
  Draw(true);
}

void Camera::RenderInto(const Ref<RenderTexture>& texture) {
  if (!texture) throw std::invalid_argument("a camera can't draw into a texture that isn't there");
  const Ref<RenderTexture> usual = target_;
  const std::int64_t drawnFrame = drawnFrame_;
  SetTarget(texture);
  Render();
  SetTarget(usual);
  drawnFrame_ = drawnFrame;
}

Bitmap Camera::Capture(int width, int height) {
  const Ref<RenderTexture> texture = RenderTexture::Borrow(width, height);
  RenderInto(texture);
  Bitmap picture = texture->ReadPixels();
  RenderTexture::GiveBack(texture);
  return picture;
}

void Camera::CatchUp(const RenderTexture& texture) {
  if (!App::IsRunning() || !App::Current().IsStepped()) return;
  for (Camera* camera : Enabled())
    if (camera->target_ == &texture && camera->drawnFrame_ != Clock::Frame()) camera->Render();
}

void Camera::SumUp(FrameSum& sum) {
  sum.Add(this, depth_, clear_, clearColor_, layers_, smoothing_, orthographic_, orthographicSize_, fieldOfView_,
          nearPlane_, farPlane_, lensShift_, target_.Get(), Placement());
}

void Camera::Enable() {
  Screen::Start();
  Roster<Camera>::Add(*this);
}

void Camera::Disable() { Roster<Camera>::Remove(*this); }

const Stage3D* Camera::ServedStage() const {
  const Stage3D* stage = DrawsToScreen() ? Stage3D::Of(GetObject()) : nullptr;
  return stage && stage->IsOnCanvas() ? stage : nullptr;
}

void Camera::Draw(bool leavesDepth) {
  const Ref<RenderTexture> target = DrawsToScreen() ? Screen::Surface() : target_;
  if (!target) return;
  drawnFrame_ = Clock::Frame();
  if (clear_ == Clear::Color) target->Clear(DrawsToScreen() ? clearColor_.WithAlpha(1) : clearColor_);
  if (clear_ == Clear::Depth) target->ForgetDepth();
  Guard(GetObject().Name(), [&] {
    DrawCameraPass(this, *target, leavesDepth);
    ApplyEffects(*target);
  });
}

void Camera::ApplyEffects(RenderTexture& target) {
  for (Component* component : std::vector(GetObject().ComponentPointers())) {
    ImageEffect* effect = ComponentAs<ImageEffect>(component);
    if (!effect || !effect->IsEnabled() || !effect->IsSupported()) continue;
    const Ref<RenderTexture> source = RenderTexture::Borrow(target.Width(), target.Height());
    source->CopyFrom(target);
    effect->Apply(*source, target);
    RenderTexture::GiveBack(source);
  }
}

}  // namespace engine
