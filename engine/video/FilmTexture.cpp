/*
 * Holds the newest picture in memory and sends it to the GPU when `Upload` is next called, so
 * several pictures set in between cost one transfer.
 */
#include "engine/video/FilmTexture.h"

#include <GLES3/gl3.h>

#include <utility>

namespace engine {

void FilmTexture::SetPicture(Bitmap picture) {
  picture_ = std::move(picture);
  isUploaded_ = false;
  ContentChanged();
}

unsigned FilmTexture::Upload(unsigned handle) {
  // A handle of 0 has no storage yet, so it goes on even if the picture was sent before.
  if (std::exchange(isUploaded_, true) && handle) return handle;
  Device& device = Device::Get();
  const bool isNew = handle == 0;
  if (isNew) glGenTextures(1, &handle);
  device.EditTexture(handle);
  if (isNew) glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, Width(), Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, Width(), Height(), GL_RGBA, GL_UNSIGNED_BYTE, picture_.Pixels().data());
  return handle;
}

}  // namespace engine
