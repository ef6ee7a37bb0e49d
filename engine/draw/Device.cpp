#include "engine/draw/Device.h"

#include <GLES3/gl3.h>
// The extensions' header needs the types of the one above.
#include <GLES2/gl2ext.h>

#include <bit>
#include <string_view>
#include <utility>

#include "engine/draw/Program.h"
#include "engine/platform/Window.h"

namespace engine {
namespace {

constexpr int kEditingUnit = 15;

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
Device::Device() : isSoftware_(DrawsInSoftware()), colorFormat_(isSoftware_ ? GL_BGRA_EXT : GL_RGBA) {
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
  std::unique_ptr<Program>& program = programs_[source];
  if (!program) program = std::make_unique<Program>(source);
  return *program;
}

unsigned Device::NewColorTexture(PixelSize size) {
  GLuint texture = 0;
  glGenTextures(1, &texture);
  EditTexture(texture);
  glTexImage2D(GL_TEXTURE_2D, 0, colorFormat_, size.width, size.height, 0, colorFormat_, GL_UNSIGNED_BYTE, nullptr);
  ++Counted().texturesMade;
  return texture;
}

void Device::WriteColorTexture(unsigned texture, int x, int y, const Bitmap& bitmap, Alpha alpha) {
  std::vector<Pixel> stored(bitmap.Pixels().begin(), bitmap.Pixels().end());
  if (alpha == Alpha::Premultiplied)
    for (Pixel& pixel : stored) pixel = Premultiplied(pixel);
  if (colorFormat_ == GL_BGRA_EXT)
    for (Pixel& pixel : stored) pixel = {pixel.b, pixel.g, pixel.r, pixel.a};
  EditTexture(texture);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, bitmap.Width(), bitmap.Height(), colorFormat_, GL_UNSIGNED_BYTE,
                  stored.data());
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
