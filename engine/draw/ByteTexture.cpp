#include "engine/draw/ByteTexture.h"

#include <GLES3/gl3.h>

#include <stdexcept>

namespace engine {
namespace {

GLuint NewZeroTexture(PixelSize size) {
  Device& device = Device::Get();
  GLuint texture = 0;
  glGenTextures(1, &texture);
  device.EditTexture(texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, size.width, size.height, 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
  const std::vector<std::uint8_t> zeros(size.width);
  for (int y = 0; y < size.height; ++y)
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, y, size.width, 1, GL_RED, GL_UNSIGNED_BYTE, zeros.data());
  return texture;
}

}  // namespace

ByteTexture::ByteTexture(int width, int height) : Texture(PixelSize{width, height}) {}

void ByteTexture::Write(int x, int y, int width, int height, std::span<const std::uint8_t> bytes) {
  const bool fits = std::min({x, y, width, height}) >= 0 && width <= Width() - x && height <= Height() - y;
  if (!fits || std::ssize(bytes) < width * height) throw std::out_of_range("the bytes don't fit the texture");
  bytes_.resize(std::max<std::size_t>(bytes_.size(), (y + height) * Width()));
  for (int row = 0; row < height; ++row)
    std::copy_n(bytes.begin() + row * width, width, bytes_.begin() + (y + row) * Width() + x);
  firstChangedRow_ = std::min(firstChangedRow_, y);
  endOfChangedRows_ = std::max(endOfChangedRows_, y + height);
  ContentChanged();
}

Bitmap ByteTexture::ReadPixels() {
  Bitmap bitmap(Width(), Height(), {0, 0, 0, 255});
  std::ranges::transform(bytes_, bitmap.Pixels().begin(), [](std::uint8_t byte) { return Pixel{byte, 0, 0, 255}; });
  return bitmap;
}

unsigned ByteTexture::Upload(unsigned handle) {
  if (!handle) {
    handle = NewZeroTexture(Size());
    firstChangedRow_ = 0;
    endOfChangedRows_ = static_cast<int>(std::ssize(bytes_) / Width());
  }
  if (firstChangedRow_ >= endOfChangedRows_) return handle;
  Device::Get().EditTexture(handle);
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, firstChangedRow_, Width(), endOfChangedRows_ - firstChangedRow_, GL_RED,
                  GL_UNSIGNED_BYTE, &bytes_[firstChangedRow_ * Width()]);
  firstChangedRow_ = Height();
  endOfChangedRows_ = 0;
  return handle;
}

}  // namespace engine
