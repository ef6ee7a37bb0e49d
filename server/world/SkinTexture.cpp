#include "server/world/SkinTexture.h"

#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#define STBI_WRITE_NO_STDIO
#include <stb/stb_image_write.h>

#include <vector>

#include "server/world/Catalogue.h"

namespace server {
namespace {

constexpr int kWidth = 512, kHeight = 256;
constexpr int kChannels = 3;

std::string Paint(const SkinType& type) {
  constexpr float kPixel = 1.f / kHeight;
  std::vector<unsigned char> pixels;
  pixels.reserve(kWidth * kHeight * kChannels);
  for (int row = 0; row < kHeight; ++row) {
    for (int column = 0; column < kWidth; ++column) {
      const Rgb colour = PatternColour(type.look, type.id, column * kPixel - 1, 0.5f - row * kPixel, kPixel);
      for (const float channel : {colour.red, colour.green, colour.blue})
        pixels.push_back(static_cast<unsigned char>(channel * 255));
    }
  }

  std::string png;
  const auto append = [](void* to, void* bytes, int count) {
    static_cast<std::string*>(to)->append(static_cast<const char*>(bytes), count);
  };
  stbi_write_png_to_func(append, &png, kWidth, kHeight, kChannels, pixels.data(), kWidth * kChannels);
  return png;
}

}  // namespace

std::optional<std::string> PaintSkinTexture(std::string_view name) {
  for (const SkinType& type : SkinTypes())
    if (name == "skins/" + type.Texture()) return Paint(type);
  return std::nullopt;
}

}  // namespace server
