#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/Texture.h"

namespace engine {

/// A texture of one byte a pixel that is filled piece by piece, such as a sheet of letters. Shaders read the byte as
/// red. It starts as zeros; writing touches no GL.
class ByteTexture : public Texture {
 public:
  ByteTexture(int width, int height);

  /// Writes rows of `width` bytes, the top one first, with their top left corner at (x, y). Throws when they don't fit.
  void Write(int x, int y, int width, int height, std::span<const std::uint8_t> bytes);

  /// Opaque shades of red.
  Bitmap ReadPixels() override;

 private:
  unsigned Upload(unsigned handle) override;

  std::vector<std::uint8_t> bytes_;  ///< Down to the last row that was written.
  int firstChangedRow_ = 0;
  int endOfChangedRows_ = 0;
};

}  // namespace engine
