#pragma once

#include <string>

#include "engine/draw/Texture.h"
#include "engine/platform/Worker.h"

namespace engine {

/// Packs and unpacks PNGs beside the frame loop. Paths are those of `Files`. The textures keep their packed bytes, so
/// they may leave memory while they aren't drawn, and outlast their files.
class PngFile {
 public:
  /// None for a file that is missing or no whole picture, or has a side that is too long.
  static Job<Ref<Texture>> Read(std::string_view path, int largestSide = Bitmap::kLargestSide);
  /// The same for bytes at hand, which may also be a JPEG. A side above `keptSide` is shrunk to that, for good.
  static Job<Ref<Texture>> Decode(std::string bytes, int largestSide = Bitmap::kLargestSide,
                                  int keptSide = Bitmap::kLargestSide);
  /// The file is there when the job is done. False, with a warning, when the disk refuses.
  static Job<bool> Write(std::string path, Bitmap picture);
  /// The same for a texture that was drawn by the app, which is packed by that.
  static Job<bool> Write(std::string path, Ref<Texture> picture);
  /// Has a texture that was drawn by the app keep its picture packed.
  static Job<bool> Pack(Ref<Texture> picture);

  /// Unpacks a texture ahead of its drawing, unless it is in memory or none. The result is whether it had to.
  static Job<bool> Prefetch(Ref<Texture> texture);
};

}  // namespace engine
