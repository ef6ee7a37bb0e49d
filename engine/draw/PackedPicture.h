#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include "engine/draw/Bitmap.h"

namespace engine {

/// What a picture can be had from again and again: a PNG that ships with the app, or a PNG or JPEG in memory. Copies
/// share the bytes, and any thread may use one.
class PackedPicture {
 public:
  /// Holds nothing.
  PackedPicture() = default;
  static PackedPicture FromFile(std::filesystem::path file);
  static PackedPicture FromBytes(std::string bytes);

  bool IsEmpty() const { return !bytes_ && file_.empty(); }
  /// Empty for bytes.
  const std::filesystem::path& File() const { return file_; }

  /// What it takes of memory.
  std::size_t ByteCount() const { return bytes_ ? bytes_->size() : 0; }
  /// What a PNG's header states; none for anything else.
  std::optional<PixelSize> PngSize() const;
  /// None when it is no whole picture or a side is too long.
  std::optional<Bitmap> Unpack(int largestSide = Bitmap::kLargestSide) const;
  /// Resampled, if it has another size.
  std::optional<Bitmap> UnpackTo(PixelSize size) const;

 private:
  std::filesystem::path file_;
  std::shared_ptr<const std::string> bytes_;
};

}  // namespace engine
