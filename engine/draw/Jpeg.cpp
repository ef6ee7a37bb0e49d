#include "engine/draw/Jpeg.h"

#include <turbojpeg.h>

#include <memory>

namespace engine {

std::optional<Bitmap> DecodeJpeg(std::string_view bytes, int largestSide) {
  const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
  const std::unique_ptr<void, decltype(&tjDestroy)> decoder(tjInitDecompress(), tjDestroy);
  int width = 0, height = 0, subsampling = 0, colours = 0;
  if (tjDecompressHeader3(decoder.get(), data, bytes.size(), &width, &height, &subsampling, &colours) != 0)
    return std::nullopt;
  if (width > largestSide || height > largestSide) return std::nullopt;

  // Half a picture is only a warning to the library, and a small file can ask for thousands of passes.
  constexpr int kFlags = TJFLAG_STOPONWARNING | TJFLAG_LIMITSCANS;
  Bitmap bitmap(width, height);
  auto* pixels = reinterpret_cast<unsigned char*>(bitmap.Pixels().data());
  if (tjDecompress2(decoder.get(), data, bytes.size(), pixels, width, 0, height, TJPF_RGBA, kFlags) != 0)
    return std::nullopt;
  return bitmap;
}

}  // namespace engine
