#include "engine/draw/Device.h"

#include <GLES3/gl3.h>
// The extensions' header needs the types of the one above.
#include <GLES2/gl2ext.h>

#include <bit>
#include <string_view>
#include <utility>

#include "engine/core/App.h"
#include "engine/draw/MemoryBudget.h"
#include "engine/draw/Program.h"
#include "engine/draw/Screen.h"
#include "engine/platform/Window.h"

namespace engine {
namespace {

constexpr int kEditingUnit = 15;
/// A picture goes to the device in strips, so that no second copy of it is ever made.
constexpr int kPixelsAtOnce = 1 << 15;

// These two work on whole words, so that they run on vectors.
void Premultiply(std::span<Pixel> pixels) {
  for (Pixel& pixel : pixels) {
    const auto bits = std::bit_cast<std::uint32_t>(pixel);
    const auto channel = [&](int shift) {
      return std::uint32_t{MultiplyBytes(bits >> shift & 255, bits >> 24)} << shift;
    };
    pixel = std::bit_cast<Pixel>(channel(0) | channel(8) | channel(16) | (bits & 0xFF000000));
  }
}

void SwapRedAndBlue(std::span<Pixel> pixels) {
  for (Pixel& pixel : pixels) {
    const auto bits = std::bit_cast<std::uint32_t>(pixel);
    pixel = std::bit_cast<Pixel>((bits & 0xFF00FF00) | std::rotl(bits & 0x00FF00FF, 16));
  }
}

bool DrawsInSoftware() {
  Window::NeedContext();
  return std::string_view(reinterpret_cast<const char*>(glGetString(GL_RENDERER))).starts_with("llvmpipe");
}

GLuint NewSampler(Sampling sampling, Wrap wrap) {
  GLuint sampler = 0;
  glGenSamplers(1, &sampler);
  glSamplerParameteri(sampler, GL_TEXTURE_MIN_FILTER,
                      sampling == Sampling::Mipmapped ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
  for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
    glSamplerParameteri(sampler, axis, wrap == Wrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE);
  return sampler;
}

void Switch(GLenum capability, bool on) { on ? glEnable(capability) : glDisable(capability); }

void ApplyBlend(Blend blend) {
  Switch(GL_BLEND, blend != Blend::Opaque);
  switch (blend) {
    case Blend::Opaque:
    case Blend::Alpha: return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case Blend::Additive: return glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case Blend::Multiply: return glBlendFuncSeparate(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
  }
}

}  // namespace

Device& Device::Get() {
  // Never destroyed: the context may be gone before static destructors run.
  static Device& device = *new Device;
  return device;
}

Device::Counts& Device::Counted() {
  static Counts counts;
  return counts;
}

// The software renderer has a rasteriser for plain rectangles that is twice as fast as its general one, and takes it
// only when target and texture keep blue first.
Device::Device() : isSoftware_(DrawsInSoftware()), colorFormat_(isSoftware_ ? GL_BGRA_EXT : GL_RGBA) { SetUpContext(); }

void Device::ContextWasReplaced() {
  DeviceName::ForgetAll();
  Device& device = Get();
  device.colorTextures_.clear();
  device.hasDrawn_ = false;
  device.SetUpContext();
  // Pages of pictures that were put together on the device end with this, and are filled anew.
  if (!App::IsRunning()) return;
  MemoryBudget::Current().EvictAll();
  Screen::DrawAnew();
}

void Device::SetUpContext() {
  for (const Sampling sampling : {Sampling::Bilinear, Sampling::Mipmapped})
    for (const Wrap wrap : {Wrap::Clamp, Wrap::Repeat})
      samplers_[static_cast<int>(sampling)][static_cast<int>(wrap)] = NewSampler(sampling, wrap);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glDisable(GL_DITHER);
}

void Device::Apply(const DrawState& state) {
  // The software renderer denies its quick rasteriser to what follows a clearing before the very first draw, and the
  // first picture would be a shade off all later ones.
  if (!std::exchange(hasDrawn_, true)) glFlush();
  ApplyBlend(state.blend);

  // GL writes depth only while it tests.
  Switch(GL_DEPTH_TEST, state.depthTest != DepthTest::Off || state.writesDepth);
  switch (state.depthTest) {
    case DepthTest::Off: glDepthFunc(GL_ALWAYS); break;
    case DepthTest::Visible: glDepthFunc(GL_LEQUAL); break;
    case DepthTest::Hidden: glDepthFunc(GL_GREATER); break;
  }
  glDepthMask(state.writesDepth);

  Switch(GL_CULL_FACE, state.cull != Cull::None);
  glCullFace(state.cull == Cull::Front ? GL_FRONT : GL_BACK);
}

void Device::ClipTo(const PixelBox& box) {
  glEnable(GL_SCISSOR_TEST);
  glScissor(box.left, box.top, box.Width(), box.Height());
}

Program& Device::ProgramFor(const std::string& source) {
  const auto place = programs_.try_emplace(source).first;
  if (!place->second) place->second = std::make_unique<Program>(place->first);
  return *place->second;
}

unsigned Device::NewColorTexture(PixelSize size, Sampling sampling) {
  GLuint texture = 0;
  glGenTextures(1, &texture);
  EditTexture(texture);
  // Samplers overrule this filter. It tells the driver that mipmaps will come, which would else move the whole picture.
  if (sampling == Sampling::Mipmapped) glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
  glTexImage2D(GL_TEXTURE_2D, 0, colorFormat_, size.width, size.height, 0, colorFormat_, GL_UNSIGNED_BYTE, nullptr);
  ++Counted().texturesMade;
  return texture;
}

void Device::WriteColorTexture(unsigned texture, int x, int y, const Bitmap& bitmap, Alpha alpha) {
  EditTexture(texture);
  const int width = bitmap.Width();
  const int rowsAtOnce = std::max(kPixelsAtOnce / std::max(width, 1), 1);
  std::vector<Pixel> stored;
  for (int top = 0; top < bitmap.Height(); top += rowsAtOnce) {
    const int rows = std::min(rowsAtOnce, bitmap.Height() - top);
    const std::span<const Pixel> strip = bitmap.Pixels().subspan(top * width, rows * width);
    stored.assign(strip.begin(), strip.end());
    if (alpha == Alpha::Premultiplied) Premultiply(stored);
    if (colorFormat_ == GL_BGRA_EXT) SwapRedAndBlue(stored);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y + top, width, rows, colorFormat_, GL_UNSIGNED_BYTE, stored.data());
  }
}

void Device::EditTexture(unsigned texture) {
  glActiveTexture(GL_TEXTURE0 + kEditingUnit);
  glBindTexture(GL_TEXTURE_2D, texture);
}

void Device::BindTexture(int unit, unsigned texture, Sampling sampling, Wrap wrap) {
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(GL_TEXTURE_2D, texture);
  glBindSampler(unit, samplers_[static_cast<int>(sampling)][static_cast<int>(wrap)]);
}

void Device::BindColor(int unit, Pixel color) {
  unsigned& texture = colorTextures_[std::bit_cast<std::uint32_t>(color)];
  if (!texture) {
    texture = NewColorTexture({1, 1});
    WriteColorTexture(texture, 0, 0, Bitmap(1, 1, color), Alpha::Separate);
  }
  BindTexture(unit, texture, Sampling::Bilinear, Wrap::Clamp);
}

void Device::DrawWholeTarget() {
  glBindVertexArray(0);
  glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

}  // namespace engine
