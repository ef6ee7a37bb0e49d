/*
 * Holds a picture as rows of RGBA pixels in one array, and reads, writes, resizes and crops it.
 * Colours aren't multiplied by alpha in storage, so resizing weights them by it; otherwise the
 * colour of invisible pixels would bleed into the edges. Resampled() leaves exact halves and
 * quarters to Halved() and does the rest with Kernels(). PNG data that can't be read gives no
 * bitmap, while failures to write and regions outside the picture throw.
 */
#include "engine/draw/Bitmap.h"

#include <png.h>

#include <bit>
#include <cmath>
#include <fstream>
#include <limits>
#include <memory>
#include <stdexcept>

namespace engine {
namespace {

std::uint32_t BigEndianAt(std::string_view bytes, std::size_t offset) {
  std::uint32_t value = 0;
  // The cast to unsigned matters: where char is signed, a byte from 0x80 on would set the higher
  // bits. The bytes 0, 0, 1, 44 give 300.
  for (const char byte : bytes.substr(offset, 4)) value = value << 8 | static_cast<std::uint8_t>(byte);
  return value;
}

/// The same PNG with nothing but the chunks that make its picture. The library would unpack all, and a text chunk that
/// swells to gigabytes can hide in any picture.
std::string WithoutFurtherChunks(std::string_view png) {
  constexpr std::size_t kSignature = 8, kLengthAndName = 8, kChecksum = 4;
  constexpr std::string_view kNeeded[] = {"IHDR", "PLTE", "IDAT", "IEND", "tRNS", "gAMA", "cHRM", "sRGB"};
  std::string kept(png.substr(0, kSignature));
  for (png.remove_prefix(kSignature); png.size() >= kLengthAndName;) {
    // The stored length counts the data alone, without name and checksum. Adding as size_t keeps a
    // huge length from wrapping in 32 bits, and substr() cuts it to what is there. A chunk has at
    // least 8 bytes here, so the loop gets on.
    const std::string_view chunk = png.substr(0, kLengthAndName + std::size_t{BigEndianAt(png, 0)} + kChecksum);
    if (std::ranges::count(kNeeded, png.substr(4, 4))) kept += chunk;
    png.remove_prefix(chunk.size());
  }
  return kept;
}

/// libpng's description of a picture, released on every way out.
struct PngImage : png_image {
  // libpng wants the version set and the rest zero before its first call.
  PngImage() : png_image{} { version = PNG_IMAGE_VERSION; }
  ~PngImage() { png_image_free(this); }
};

/// The source pixels that make one resampled pixel along one axis.
struct Kernel {
  int first = 0;
  std::vector<float> weights;
};

/// A box as wide as a target pixel averages; one that is a source pixel wide interpolates linearly.
std::vector<Kernel> Kernels(int sourceLength, int targetLength) {
  const double step = static_cast<double>(sourceLength) / targetLength;
  const double radius = std::max(step, 1.0) / 2;
  std::vector<Kernel> kernels(targetLength);
  for (int target = 0; target < targetLength; ++target) {
    // The box is cut at the picture's borders, and dividing by the cut width makes the weights add
    // up to 1. From 3 pixels to 2, the step is 1.5 and the first box runs from 0 to 1.5: weights
    // 2/3 and 1/3. The second starts at pixel 1 with 1/3 and 2/3.
    const double from = std::max((target + 0.5) * step - radius, 0.0);
    const double to = std::min<double>((target + 0.5) * step + radius, sourceLength);
    Kernel& kernel = kernels[target];
    kernel.first = static_cast<int>(from);
    for (int source = kernel.first; source < to; ++source) {
      const double overlap = std::min<double>(to, source + 1) - std::max<double>(from, source);
      kernel.weights.push_back(static_cast<float>(overlap / (to - from)));
    }
  }
  return kernels;
}

Vec4 WeightedByAlpha(Pixel pixel) { return Vec4(pixel.r, pixel.g, pixel.b, 1) * static_cast<float>(pixel.a); }

/// The pixel for a sum of `count` values of WeightedByAlpha().
Pixel Average(Vec4 sum, float count) {
  if (sum.w <= 0) return {};
  // Colour is divided by the summed alpha, and alpha by the count; 0.5 rounds, as the cast cuts
  // off. Two opaque red and two clear pixels give full red with alpha 510 / 4 + 0.5 = 128. A sum
  // without alpha has no colour to divide and returned above.
  const Vec4 value = Vec4(Vec3(sum) * (1 / sum.w), sum.w / count) + 0.5f;
  const auto byte = [](float channel) { return static_cast<std::uint8_t>(channel); };
  return {byte(value.x), byte(value.y), byte(value.z), byte(value.w)};
}

// These two work on whole words and never stop early, so that they run on vectors.
bool AreOpaque(std::span<const Pixel> pixels) {
  std::uint32_t common = ~0u;
  for (const Pixel& pixel : pixels) common &= std::bit_cast<std::uint32_t>(pixel);
  // Alpha is 255 after the ANDs only if no pixel lacked one of its bits.
  return std::bit_cast<Pixel>(common).a == 255;
}

Pixel PlainAverage(Pixel a, Pixel b, Pixel c, Pixel d) {
  constexpr std::uint32_t kEveryOther = 0x00FF00FF, kHalves = 0x00020002;
  const auto twoChannels = [&](int shift) {
    const auto of = [&](Pixel pixel) { return std::bit_cast<std::uint32_t>(pixel) >> shift & kEveryOther; };
    // Two channels share a word with 8 free bits above each, so a sum of at most 4 * 255 + 2 =
    // 1022 doesn't reach its neighbour. Adding 2 before the division by 4 rounds: 1, 1, 2, 2 give
    // 2. The mask removes bits shifted down from the upper channel.
    return ((of(a) + of(b) + of(c) + of(d) + kHalves) >> 2 & kEveryOther) << shift;
  };
  return std::bit_cast<Pixel>(twoChannels(0) | twoChannels(8));
}

}  // namespace

Bitmap::Bitmap(int width, int height, Pixel fill) : size_{width, height} {
  if (width < 0 || height < 0) throw std::invalid_argument("a bitmap's size can't be negative");
  // Zeroing is many times quicker than filling.
  pixels_.resize(static_cast<std::size_t>(width) * height);
  if (fill != Pixel{}) std::ranges::fill(pixels_, fill);
}

std::optional<PixelSize> Bitmap::PngSize(std::string_view bytes) {
  // The length is given because the literal contains zero bytes, at which it would otherwise end.
  constexpr std::string_view kStart("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16);
  if (bytes.size() < kPngHeaderLength || !bytes.starts_with(kStart)) return std::nullopt;
  const std::uint32_t width = BigEndianAt(bytes, 16);
  const std::uint32_t height = BigEndianAt(bytes, 20);
  // Larger values would turn negative in the cast to int.
  if (width == 0 || height == 0 || std::max(width, height) > std::numeric_limits<int>::max()) return std::nullopt;
  return PixelSize{static_cast<int>(width), static_cast<int>(height)};
}

std::optional<Bitmap> Bitmap::FromPng(std::string_view bytes, int largestSide) {
  const std::optional<PixelSize> size = PngSize(bytes);
  // The header alone decides this, before memory is taken for the pixels or anything is unpacked.
  if (!size || size->width > largestSide || size->height > largestSide) return std::nullopt;

  PngImage image;
  const std::string needed = WithoutFurtherChunks(bytes);
  if (!png_image_begin_read_from_memory(&image, needed.data(), needed.size())) return std::nullopt;
  image.format = PNG_FORMAT_RGBA;
  // Makes libpng take 16-bit pictures that don't state their encoding as sRGB, not as linear.
  image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
  Bitmap bitmap(size->width, size->height);
  if (!png_image_finish_read(&image, nullptr, bitmap.pixels_.data(), 0, nullptr)) return std::nullopt;
  return bitmap;
}

std::string Bitmap::ToPng() const {
  PngImage image;
  image.width = Width();
  image.height = Height();
  image.format = PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;
  // The worst case is as large as the picture itself. Left unwritten, most of that room never takes memory.
  png_alloc_size_t length = PNG_IMAGE_PNG_SIZE_MAX(image);
  const auto room = std::make_unique_for_overwrite<char[]>(length);
  if (pixels_.empty() || !png_image_write_to_memory(&image, room.get(), &length, 0, pixels_.data(), 0, nullptr))
    throw std::runtime_error("the picture can't be encoded as a PNG");
  // The call has replaced `length`, the room there was, with the bytes it wrote.
  return {room.get(), length};
}

void Bitmap::SavePng(const std::filesystem::path& file) const {
  // Encoding comes before opening, which empties the file, so a picture that can't be encoded
  // leaves an old file alone.
  const std::string bytes = ToPng();
  std::ofstream stream(file, std::ios::binary);
  // Flushing brings out errors such as a full disk here; the stream's destructor would swallow
  // them.
  if (!(stream << bytes).flush()) throw std::runtime_error("can't write " + file.string());
}

bool Bitmap::IsOpaque() const { return AreOpaque(pixels_); }

Bitmap Bitmap::Resampled(int width, int height) const {
  if (size_ == PixelSize{width, height}) return *this;
  if (size_ == PixelSize{width * 2, height * 2}) return Halved();
  if (size_ == PixelSize{width * 4, height * 4}) return Halved().Halved();
  Bitmap result(width, height);
  if (pixels_.empty() || result.pixels_.empty()) return result;

  // The columns' kernels are the same for each target row, so they are worked out once.
  const std::vector<Kernel> columns = Kernels(Width(), width);
  std::vector<Vec4> row(Width());
  Pixel* target = result.pixels_.data();
  for (const Kernel& rows : Kernels(Height(), height)) {
    std::ranges::fill(row, Vec4(0));
    const Pixel* source = &pixels_[IndexOf(0, rows.first)];
    // `source` simply runs on, since the rows of a kernel follow one another in the array. This
    // pass squeezes the rows into one; the next does the columns, and as the weights add up to 1,
    // Average() gets a count of 1.
    for (const float weight : rows.weights)
      for (Vec4& sum : row) sum += WeightedByAlpha(*source++) * weight;
    for (const Kernel& column : columns) {
      Vec4 sum(0);
      for (std::size_t i = 0; i < column.weights.size(); ++i) sum += row[column.first + i] * column.weights[i];
      *target++ = Average(sum, 1);
    }
  }
  return result;
}

// Needs even sides, because it reads pixels in blocks of two by two. Resampled() calls it only for
// exact multiples.
Bitmap Bitmap::Halved() const {
  Bitmap result(Width() / 2, Height() / 2);
  Pixel* target = result.pixels_.data();
  for (int y = 0; y < Height(); y += 2) {
    const Pixel* upper = &pixels_[IndexOf(0, y)];
    const Pixel* lower = upper + Width();
    // Both rows lie next to each other, so one span covers them. Opaque pixels have equal weights,
    // which allows the quicker average.
    if (AreOpaque({upper, lower + Width()})) {
      for (int x = 0; x < Width(); x += 2) *target++ = PlainAverage(upper[x], upper[x + 1], lower[x], lower[x + 1]);
      continue;
    }
    for (int x = 0; x < Width(); x += 2) {
      const Vec4 left = WeightedByAlpha(upper[x]) + WeightedByAlpha(lower[x]);
      *target++ = Average(left + WeightedByAlpha(upper[x + 1]) + WeightedByAlpha(lower[x + 1]), 4);
    }
  }
  return result;
}

Bitmap Bitmap::Cropped(int x, int y, int width, int height) const {
  // Subtracting instead of adding `x + width` avoids an overflow for huge sizes.
  if (x < 0 || y < 0 || width > Width() - x || height > Height() - y)
    throw std::out_of_range("the region reaches outside the picture");
  Bitmap result(width, height);
  // An empty region may start at the right or lower border, where IndexOf() would throw.
  if (result.pixels_.empty()) return result;
  for (int row = 0; row < height; ++row) std::copy_n(&pixels_[IndexOf(x, y + row)], width, &result.At(0, row));
  return result;
}

std::size_t Bitmap::IndexOf(int x, int y) const {
  if (x < 0 || y < 0 || x >= Width() || y >= Height()) throw std::out_of_range("the pixel lies outside the picture");
  // Widened before multiplying, as the product may exceed an int.
  return static_cast<std::size_t>(y) * Width() + x;
}

}  // namespace engine
