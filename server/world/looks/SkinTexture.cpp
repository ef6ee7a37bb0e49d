/*
 * Paints a weapon design as a PNG in memory. PaintSkinTexture looks the name up in the catalogue,
 * Paint shares one pixel buffer among four threads, and the PNG writer, using Deflate and a fixed
 * row filter, appends its output to a string. Nothing is kept, so each request paints anew.
 */
#include "server/world/looks/SkinTexture.h"

#include <zlib.h>

#include <cstdlib>
#include <future>
#include <vector>

#include "server/world/Catalogue.h"

namespace {

/// Several times as quick as the PNG writer's own, which frees the result.
unsigned char* Deflate(unsigned char* bytes, int count, int* packedCount, int /*quality*/) {
  // The worst-case size, so the output fits; compress2 then overwrites it with the length really
  // used.
  uLongf length = compressBound(count);
  auto* packed = static_cast<unsigned char*>(std::malloc(length));
  compress2(packed, &length, bytes, count, Z_BEST_SPEED);
  *packedCount = static_cast<int>(length);
  return packed;
}

}  // namespace

#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#define STBI_WRITE_NO_STDIO
#define STBIW_ZLIB_COMPRESS Deflate
#include <stb/stb_image_write.h>

namespace server {
namespace {

constexpr int kWidth = 512, kHeight = 256;
constexpr int kChannels = 3;
// The height must divide by four, as PaintRows fills whole bands, here of 64 rows.
constexpr int kRowsAThread = kHeight / 4;

/// Each row is stored as its difference from the one above. Left to itself, the writer tries five ways on every row.
[[maybe_unused]] const int rowFilter = stbi_write_force_png_filter = 2;

void PaintRows(const SkinType& type, int firstRow, unsigned char* pixels) {
  // One step serves both axes because the picture is twice as wide as high: column 256 gives x =
  // 0, row 128 gives y = 0.
  constexpr float kPixel = 1.f / kHeight;
  unsigned char* next = pixels + firstRow * kWidth * kChannels;
  for (int row = firstRow; row < firstRow + kRowsAThread; ++row) {
    for (int column = 0; column < kWidth; ++column) {
      const Rgb colour = PatternColour(type.look, type.id, column * kPixel - 1, 0.5f - row * kPixel, kPixel);
      for (const float channel : {colour.red, colour.green, colour.blue})
        *next++ = static_cast<unsigned char>(channel * 255);
    }
  }
}

std::string Paint(const SkinType& type) {
  std::vector<unsigned char> pixels(kWidth * kHeight * kChannels);
  std::vector<std::future<void>> bands;
  // Bands don't overlap, so the threads need no lock. They borrow type and pixels, which the wait
  // below keeps alive.
  for (int row = 0; row < kHeight; row += kRowsAThread)
    bands.push_back(std::async(std::launch::async, PaintRows, std::cref(type), row, pixels.data()));
  for (std::future<void>& band : bands) band.get();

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
