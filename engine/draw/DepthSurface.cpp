#include "engine/draw/DepthSurface.h"

#include <GLES3/gl3.h>

#include "engine/core/App.h"

namespace engine {
namespace {

constexpr std::size_t kMostSurfaces = 4;
constexpr int kMostIdleFrames = 90;

/// Four, unless the driver is one of the few that offer fewer for colours.
GLsizei SamplesOffered() {
  GLint most = 0;
  glGetInternalformativ(GL_RENDERBUFFER, GL_RGBA8, GL_SAMPLES, 1, &most);
  return most >= 4 ? 4 : 0;
}

void AttachNewBuffer(DeviceName& buffer, GLenum attachment, GLenum format, PixelSize size, GLsizei samples) {
  glBindRenderbuffer(GL_RENDERBUFFER, buffer.Make());
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.width, size.height);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer);
}

void CopyColors(GLuint from, GLuint to, PixelSize size) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
  glBlitFramebuffer(0, 0, size.width, size.height, 0, 0, size.width, size.height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

/// Spares a GPU from writing an attachment of the framebuffer that is bound for reading to memory, which costs battery.
void Drop(GLenum attachment) { glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, 1, &attachment); }

}  // namespace

struct DepthSurface::Pool : Entity {
  Pool() {
    App::Current().At(Phase::Platform).Add(this, [this] {
      for (const std::shared_ptr<DepthSurface>& surface : surfaces) surface->GiveBack();
      std::erase_if(surfaces, [](const auto& surface) { return ++surface->idleFrames_ > kMostIdleFrames; });
    });
  }

  std::vector<std::shared_ptr<DepthSurface>> surfaces;  ///< The one lent last stands last.
};

std::shared_ptr<DepthSurface> DepthSurface::Borrow(const void* user, PixelSize size, bool multisampled) {
  auto& surfaces = PerApp<Pool>().surfaces;
  const auto fitting = std::ranges::find_if(surfaces, [&](const std::shared_ptr<DepthSurface>& surface) {
    const bool isLost = !surface->framebuffer_;
    return !isLost && !surface->user_ && surface->size_ == size && surface->multisampled_ == multisampled;
  });
  if (fitting != surfaces.end()) {
    std::rotate(fitting, fitting + 1, surfaces.end());
  } else {
    if (surfaces.size() == kMostSurfaces) surfaces.erase(surfaces.begin());
    surfaces.push_back(std::make_shared<DepthSurface>(size, multisampled));
  }
  surfaces.back()->user_ = user;
  surfaces.back()->idleFrames_ = 0;
  return surfaces.back();
}

DepthSurface::DepthSurface(PixelSize size, bool multisampled) : size_(size), multisampled_(multisampled) {
  const GLsizei samples = multisampled ? SamplesOffered() : 0;
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_.Make());
  AttachNewBuffer(depth_, GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24, size, samples);
  if (!multisampled) return;
  AttachNewBuffer(samples_, GL_COLOR_ATTACHMENT0, GL_RGBA8, size, samples);
  glBindFramebuffer(GL_FRAMEBUFFER, averageFramebuffer_.Make());
  AttachNewBuffer(averages_, GL_COLOR_ATTACHMENT0, GL_RGBA8, size, 0);
}

void DepthSurface::Bind(unsigned texture) {
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
  if (!multisampled_) glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
}

void DepthSurface::Finish(unsigned framebuffer) {
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
  if (!user_) Drop(GL_DEPTH_ATTACHMENT);
  if (!multisampled_) return;
  glDisable(GL_SCISSOR_TEST);
  CopyColors(framebuffer_, averageFramebuffer_, size_);
  Drop(GL_COLOR_ATTACHMENT0);
  CopyColors(averageFramebuffer_, framebuffer, size_);
}

}  // namespace engine
