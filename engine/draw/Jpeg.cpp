#include "engine/draw/Jpeg.h"

#include <stb_image.h>

#include <cstring>
#include <limits>
#include <memory>

namespace engine {

std::optional<Bitmap> DecodeJpeg(std::string_view bytes, int largestSide) {
  // The library reads many more formats than foreign bytes should reach.
  if (!bytes.starts_with("\xFF\xD8\xFF") || bytes.size() > std::numeric_limits<int>::max()) return std::nullopt;
  const auto* data = reinterpret_cast<const stbi_uc*>(bytes.data());
  const int length = static_cast<int>(bytes.size());

  int width = 0, height = 0, channels = 0;
  if (!stbi_info_from_memory(data, length, &width, &height, &channels)) return std::nullopt;
  if (width > largestSide || height > largestSide) return std::nullopt;

  const std::unique_ptr<stbi_uc, decltype(&stbi_image_free)> pixels(
      stbi_load_from_memory(data, length, &width, &height, &channels, STBI_rgb_alpha), stbi_image_free);
  if (!pixels) return std::nullopt;
  Bitmap bitmap(width, height);
  std::memcpy(bitmap.Pixels().data(), pixels.get(), bitmap.Pixels().size_bytes());
  return bitmap;
}

}  // namespace engine
