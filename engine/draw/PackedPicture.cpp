#include "engine/draw/PackedPicture.h"

#include <fstream>

#include "engine/draw/Jpeg.h"

namespace engine {
namespace {

std::string ReadStart(const std::filesystem::path& file, std::size_t length) {
  std::string bytes(length, '\0');
  std::ifstream stream(file, std::ios::binary);
  bytes.resize(stream.read(bytes.data(), static_cast<std::streamsize>(length)).gcount());
  return bytes;
}

}  // namespace

PackedPicture PackedPicture::FromFile(std::filesystem::path file) {
  PackedPicture picture;
  picture.file_ = std::move(file);
  return picture;
}

PackedPicture PackedPicture::FromBytes(std::string bytes) {
  PackedPicture picture;
  bytes.shrink_to_fit();
  picture.bytes_ = std::make_shared<const std::string>(std::move(bytes));
  return picture;
}

std::optional<PixelSize> PackedPicture::PngSize() const {
  return bytes_ ? Bitmap::PngSize(*bytes_) : Bitmap::PngSize(ReadStart(file_, Bitmap::kPngHeaderLength));
}

std::optional<Bitmap> PackedPicture::Unpack(int largestSide) const {
  if (bytes_) return PngSize() ? Bitmap::FromPng(*bytes_, largestSide) : DecodeJpeg(*bytes_, largestSide);
  std::error_code error;
  const std::uintmax_t length = std::filesystem::file_size(file_, error);
  return Bitmap::FromPng(ReadStart(file_, error ? 0 : length), largestSide);
}

std::optional<Bitmap> PackedPicture::UnpackTo(PixelSize size) const {
  std::optional<Bitmap> bitmap = Unpack();
  if (bitmap && bitmap->Size() != size) return bitmap->Resampled(size.width, size.height);
  return bitmap;
}

}  // namespace engine
