#pragma once

#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Pixel.h"

namespace engine {

struct PixelSize {
  int width = 0;
  int height = 0;

  bool operator==(const PixelSize&) const = default;
};

/// A picture in main memory: rows from the top, straight alpha.
class Bitmap {
 public:
  /// The longest side that is decoded unless the caller says otherwise.
  static constexpr int kLargestSide = 4096;
  /// How much of a file PngSize() needs.
  static constexpr std::size_t kPngHeaderLength = 24;

  Bitmap() = default;
  Bitmap(int width, int height, Pixel fill = {});

  /// The size that a PNG's header states; none for anything that isn't a PNG.
  static std::optional<PixelSize> PngSize(std::string_view bytes);
  /// None when the bytes are no whole PNG or a side is longer than `largestSide`, which is checked before decoding.
  static std::optional<Bitmap> FromPng(std::string_view bytes, int largestSide = kLargestSide);
  /// Throws when the bitmap is empty.
  std::string ToPng() const;
  /// Throws when the file can't be written.
  void SavePng(const std::filesystem::path& file) const;

  int Width() const { return size_.width; }
  int Height() const { return size_.height; }
  PixelSize Size() const { return size_; }

  /// Counted from the top left; throws outside the picture.
  Pixel& At(int x, int y) { return pixels_[IndexOf(x, y)]; }
  Pixel At(int x, int y) const { return pixels_[IndexOf(x, y)]; }
  std::span<Pixel> Pixels() { return pixels_; }
  std::span<const Pixel> Pixels() const { return pixels_; }
  bool IsOpaque() const;

  /// The picture at another size: averaged where it shrinks, interpolated where it grows. Transparent pixels lend no
  /// colour to their neighbours.
  Bitmap Resampled(int width, int height) const;
  /// A region, given by its top left corner; throws when it reaches outside.
  Bitmap Cropped(int x, int y, int width, int height) const;

  bool operator==(const Bitmap&) const = default;

 private:
  std::size_t IndexOf(int x, int y) const;
  Bitmap Halved() const;

  PixelSize size_;
  std::vector<Pixel> pixels_;
};

}  // namespace engine
