#include "engine/draw/ByteTexture.h"

#include <GLES3/gl3.h>

#include <stdexcept>

namespace engine {

ByteTexture::ByteTexture(int width, int height)
    : Texture(PixelSize{width, height}), bytes_(static_cast<std::size_t>(width) * height), endOfChangedRows_(height) {}

void ByteTexture::Write(int x, int y, int width, int height, std::span<const std::uint8_t> bytes) {
  const bool fits = std::min({x, y, width, height}) >= 0 && width <= Width() - x && height <= Height() - y;
  if (!fits || std::ssize(bytes) < width * height) throw std::out_of_range("the bytes don't fit the texture");
  for (int row = 0; row < height; ++row)
    std::copy_n(bytes.begin() + row * width, width, bytes_.begin() + (y + row) * Width() + x);
  firstChangedRow_ = std::min(firstChangedRow_, y);
  endOfChangedRows_ = std::max(endOfChangedRows_, y + height);
  ContentChanged();
}

Bitmap ByteTexture::ReadPixels() {
  Bitmap bitmap(Width(), Height());
  std::ranges::transform(bytes_, bitmap.Pixels().begin(), [](std::uint8_t byte) { return Pixel{byte, 0, 0, 255}; });
  return bitmap;
}

unsigned ByteTexture::Upload(unsigned handle) {
  if (firstChangedRow_ >= endOfChangedRows_) return handle;
  Device& device = Device::Get();
  const bool isNew = handle == 0;
  if (isNew) glGenTextures(1, &handle);
  device.EditTexture(handle);
  if (isNew) glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, Width(), Height(), 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, firstChangedRow_, Width(), endOfChangedRows_ - firstChangedRow_, GL_RED,
                  GL_UNSIGNED_BYTE, &bytes_[firstChangedRow_ * Width()]);
  firstChangedRow_ = Height();
  endOfChangedRows_ = 0;
  return handle;
}

}  // namespace engine
