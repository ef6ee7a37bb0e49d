/*
 * Replaces a texture by one of another size, by nearest pixel or by resampling.
 */
#include "game/identity/older/TextureScaler.h"

namespace vexa {
namespace {

Bitmap Nearest(const Bitmap& source, int width, int height) {
  Bitmap result(width, height);
  // Samples at pixel centres, in whole numbers: from 4 wide to 2, x = 0 reads column 4 / 4 = 1 and
  // x = 1 reads 12 / 4 = 3.
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      result.At(x, y) =
          source.At((2 * x + 1) * source.Width() / (2 * width), (2 * y + 1) * source.Height() / (2 * height));
  return result;
}

}  // namespace

void TextureScaler::scale(Ref<Texture>& tex, int width, int height, FilterMode mode) {
  const Bitmap source = tex->ReadPixels();
  tex = Make<Texture>(mode == FilterMode::Point ? Nearest(source, width, height) : source.Resampled(width, height));
}

}  // namespace vexa
