#include "engine/draw/RenderTexture.h"

#include <GLES3/gl3.h>

#include "engine/core/App.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DepthSurface.h"
#include "engine/draw/Material.h"
#include "engine/draw/Program.h"
#include "engine/draw/Shader.h"

namespace engine {
namespace {

struct Pool {
  static constexpr std::size_t kMostSpares = 8;

  std::vector<Ref<RenderTexture>> spares;  ///< The one given back last stands last.
};

void FillWithinClip(Color color) {
  glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
  glClear(GL_COLOR_BUFFER_BIT);
}

void FillBoundFramebuffer(Color color) {
  glDisable(GL_SCISSOR_TEST);
  FillWithinClip(color);
}

/// Added light can be brighter than its alpha allows; it then counts as covering that much.
Pixel WithStraightAlpha(Pixel pixel) {
  const unsigned alpha = std::max({pixel.r, pixel.g, pixel.b, pixel.a});
  if (alpha == 0) return {};
  const auto divided = [&](unsigned channel) { return static_cast<std::uint8_t>((channel * 255 + alpha / 2) / alpha); };
  return {divided(pixel.r), divided(pixel.g), divided(pixel.b), static_cast<std::uint8_t>(alpha)};
}

}  // namespace

RenderTexture::RenderTexture(int width, int height) : Texture(PixelSize{width, height}) {}

RenderTexture::~RenderTexture() { ForgetDepth(); }

Ref<RenderTexture> RenderTexture::Borrow(int width, int height) {
  auto& spares = PerApp<Pool>().spares;
  const auto fitting = std::ranges::find_if(
      spares, [&](const Ref<RenderTexture>& spare) { return spare && spare->Size() == PixelSize{width, height}; });
  if (fitting == spares.end()) return Make<RenderTexture>(width, height);
  Ref<RenderTexture> texture = *fitting;
  spares.erase(fitting);
  texture->Clear();
  return texture;
}

void RenderTexture::GiveBack(Ref<RenderTexture> texture) {
  auto& spares = PerApp<Pool>().spares;
  if (!texture || std::ranges::find(spares, texture) != spares.end()) return;
  texture->ForgetDepth();
  if (spares.size() == Pool::kMostSpares) spares.erase(spares.begin());
  spares.push_back(std::move(texture));
}

void RenderTexture::ReleaseSpares() { PerApp<Pool>().spares.clear(); }

void RenderTexture::Clear(Color color) {
  ForgetDepth();
  ContentChanged();
  if (!IsOnDevice() && color.a == 0) return;
  BeginDrawing();
  FillBoundFramebuffer(color);
  plainColor_ = color;
}

void RenderTexture::Fill(PixelBox box, Color color) {
  BeginDrawing();
  Device::Get().ClipTo(box);
  FillWithinClip(color);
}

void RenderTexture::CopyFrom(Texture& source, Material* material) {
  if (&source == this) throw std::invalid_argument("a texture can't be copied into itself");
  DrawOver(source, material);
}

Bitmap RenderTexture::ReadPixels() {
  Camera::CatchUp(*this);
  if (!IsOnDevice() && !Packed().IsEmpty()) return Texture::ReadPixels();
  Bitmap bitmap(Width(), Height());
  if (!IsOnDevice()) return bitmap;
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
  glReadPixels(0, 0, Width(), Height(), GL_RGBA, GL_UNSIGNED_BYTE, bitmap.Pixels().data());
  for (Pixel& pixel : bitmap.Pixels())
    if (pixel.a != 255) pixel = WithStraightAlpha(pixel);
  return bitmap;
}

void RenderTexture::BeginDrawing() {
  const unsigned handle = Handle();
  ContentChanged();
  plainColor_.reset();
  glViewport(0, 0, Width(), Height());
  glDisable(GL_SCISSOR_TEST);
  depthInUse_ ? depthInUse_->Bind(handle) : glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
}

void RenderTexture::BeginDepth(bool multisampled) {
  Handle();
  const std::optional<Color> plainColor = plainColor_;
  const bool startsAnew = !HoldsDepth();
  depth_ = depthInUse_ = startsAnew ? DepthSurface::Borrow(this, Size(), multisampled) : HeldDepth();
  BeginDrawing();
  if (startsAnew) {
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT);
  }
  // The samples begin as what the texture shows.
  if (depthInUse_->IsMultisampled()) plainColor ? FillBoundFramebuffer(*plainColor) : DrawOver(*this, nullptr);
}

void RenderTexture::EndDepth() { std::exchange(depthInUse_, nullptr)->Finish(framebuffer_); }

void RenderTexture::ForgetDepth() {
  if (const std::shared_ptr<DepthSurface> depth = HeldDepth()) depth->GiveBack();
  depth_.reset();
}

void RenderTexture::Rework(PixelBox box, FunctionRef<Bitmap(const Bitmap&)> change) {
  box = box.Within({0, 0, Width(), Height()});
  if (box.IsEmpty()) return;
  const GLenum format = Device::Get().ColorFormat();
  Bitmap part(box.Width(), box.Height());
  BeginDrawing();
  glReadPixels(box.left, box.top, box.Width(), box.Height(), format, GL_UNSIGNED_BYTE, part.Pixels().data());
  part = change(part);
  Device::Get().EditTexture(Handle());
  glTexSubImage2D(GL_TEXTURE_2D, 0, box.left, box.top, part.Width(), part.Height(), format, GL_UNSIGNED_BYTE,
                  part.Pixels().data());
}

void RenderTexture::CopyToWindow(PixelSize windowSize) {
  BeginDrawing();
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  // A window counts its rows from the bottom.
  glBlitFramebuffer(0, 0, Width(), Height(), 0, windowSize.height, windowSize.width, 0, GL_COLOR_BUFFER_BIT,
                    windowSize == Size() ? GL_NEAREST : GL_LINEAR);
}

unsigned RenderTexture::Upload(unsigned handle) {
  if (handle) return handle;
  handle = Device::Get().NewColorTexture(Size());

  // It may be read for the first time while another target is being drawn into.
  GLint previous = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &previous);
  const bool wasClipping = glIsEnabled(GL_SCISSOR_TEST);
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_.Make());
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
  FillBoundFramebuffer(Color::Clear());
  plainColor_ = Color::Clear();
  if (!Packed().IsEmpty()) {
    // The last context was lost.
    Device::Get().WriteColorTexture(handle, 0, 0, TakePixels(), Alpha::Premultiplied);
    plainColor_.reset();
  }
  glBindFramebuffer(GL_FRAMEBUFFER, previous);
  if (wasClipping) glEnable(GL_SCISSOR_TEST);
  return handle;
}

std::shared_ptr<DepthSurface> RenderTexture::HeldDepth() const {
  const std::shared_ptr<DepthSurface> depth = depth_.lock();
  return depth && depth->BelongsTo(this) ? depth : nullptr;
}

void RenderTexture::DrawOver(Texture& source, Material* material) {
  const Ref<Material> used = material ? material : Make<Material>(Shader::Load("copy"));
  const bool shrinksMuch = source.Width() > 2 * Width() && source.Height() > 2 * Height();
  source.Bind(Device::kPictureUnit, shrinksMuch ? Sampling::Mipmapped : Sampling::Bilinear);
  Program* program = used->Use();
  if (!program) return;
  program->Set("_MainTex", Device::kPictureUnit);
  BeginDrawing();
  Device::Get().Apply(DrawState::Flat(used->State().blend));
  Device::Get().DrawWholeTarget();
}

}  // namespace engine
