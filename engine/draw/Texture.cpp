#include "engine/draw/Texture.h"

#include <GLES3/gl3.h>

#include <atomic>
#include <fstream>
#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

std::string ReadStart(const std::filesystem::path& file, std::size_t length) {
  std::string bytes(length, '\0');
  std::ifstream stream(file, std::ios::binary);
  bytes.resize(stream.read(bytes.data(), static_cast<std::streamsize>(length)).gcount());
  return bytes;
}

Bitmap Decode(const std::filesystem::path& file, PixelSize size) {
  ++Device::Counted().picturesDecoded;
  std::error_code error;
  const std::uintmax_t length = std::filesystem::file_size(file, error);
  std::optional<Bitmap> bitmap = Bitmap::FromPng(ReadStart(file, error ? 0 : length));
  if (bitmap && bitmap->Size() == size) return std::move(*bitmap);
  Log::Error("The picture " + file.string() + " is damaged");
  return {size.width, size.height};
}

std::string NewIdentity() {
  static std::atomic<std::int64_t> count;
  return std::to_string(++count);
}

}  // namespace

Ref<Texture> Texture::Load(std::string_view path) {
  return Assets::Cached<Texture>(path, [&]() -> Ref<Texture> {
    const std::optional<std::filesystem::path> file = Assets::Locate(std::string(path) + ".png");
    if (!file) return nullptr;
    const std::optional<PixelSize> size = Bitmap::PngSize(ReadStart(*file, Bitmap::kPngHeaderLength));
    if (!size || std::max(size->width, size->height) > Bitmap::kLargestSide)
      throw std::runtime_error(file->string() + " is no PNG, or too large");
    return Make<Texture>(*file, *size);
  });
}

Ref<Texture> Texture::FromPng(std::string_view bytes, int largestSide) {
  std::optional<Bitmap> bitmap = Bitmap::FromPng(bytes, largestSide);
  return bitmap ? Make<Texture>(std::move(*bitmap)) : nullptr;
}

Texture::Texture(PixelSize size) : size_(size) {
  if (size.width <= 0 || size.height <= 0) throw std::invalid_argument("a texture needs at least one pixel");
}

Texture::Texture(Bitmap bitmap) : Texture(bitmap.Size()) {
  identity_ = NewIdentity();
  bitmap_ = std::move(bitmap);
}

Texture::Texture(std::filesystem::path file, PixelSize size) : Texture(size) {
  name_ = file.stem().string();
  identity_ = file.string();
  file_ = std::move(file);
}

Texture::~Texture() {
  if (handle_) glDeleteTextures(1, &handle_);
}

void Texture::KeepAlphaSeparate() {
  if (alpha_ == Alpha::Separate || identity_.empty()) return;
  alpha_ = Alpha::Separate;
  if (handle_) glDeleteTextures(1, &handle_);
  handle_ = 0;
  ContentChanged();
}

Bitmap Texture::ReadPixels() { return bitmap_ ? *bitmap_ : Decode(file_, size_); }

float Texture::AlphaAt(Vec2 uv) {
  if (!bitmap_ || identity_.empty()) bitmap_ = ReadPixels();
  const auto index = [](float share, int length) {
    return std::min(static_cast<int>(Clamp01(share) * static_cast<float>(length)), length - 1);
  };
  return ToColor(bitmap_->At(index(uv.x, Width()), index(uv.y, Height()))).a;
}

bool Texture::IsOpaque() {
  Handle();
  return isOpaque_;
}

void Texture::Bind(int unit, Sampling sampling) {
  Device& device = Device::Get();
  const unsigned handle = Handle();
  if (sampling == Sampling::Mipmapped && !hasMipmaps_) {
    device.EditTexture(handle);
    glGenerateMipmap(GL_TEXTURE_2D);
    hasMipmaps_ = true;
  }
  device.BindTexture(unit, handle, sampling, wrap_);
}

unsigned Texture::Handle() { return handle_ = Upload(handle_); }

unsigned Texture::Upload(unsigned handle) {
  if (handle) return handle;
  const Bitmap bitmap = ReadPixels();
  isOpaque_ = bitmap.IsOpaque();
  Device& device = Device::Get();
  handle = device.NewColorTexture(size_);
  device.WriteColorTexture(handle, 0, 0, bitmap, alpha_);
  return handle;
}

}  // namespace engine
