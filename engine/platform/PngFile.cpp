/*
 * Runs PNG packing and unpacking as `Worker` jobs. The first function given to `Worker::Run` does
 * the slow work on data it owns, and the second takes its result to the texture or the disk.
 * Writing and packing share `PackAnd`, while reading goes through `Decode` and `Unpack`.
 */
#include "engine/platform/PngFile.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/platform/Files.h"

namespace engine {
namespace {

bool Store(const std::string& path, const std::string& bytes) {
  try {
    Files::Write(path, bytes);
    return true;
  } catch (const std::runtime_error& refusal) {
    Log::Warning(refusal.what());
    return false;
  }
}

/// The result is what `finish` makes of the bytes.
template <class Finish>
Job<bool> PackAnd(Ref<Texture> picture, Finish finish) {
  // The pixels and the content number are both taken before the job starts, so they belong to the
  // same picture.
  return Worker::Run([pixels = picture->ReadPixels()] { return pixels.ToPng(); },
                     [picture, content = picture->ContentNumber(), finish](const std::string& bytes) {
                       // It may have been drawn anew meanwhile.
                       if (picture && picture->ContentNumber() == content)
                         picture->TakePacked(PackedPicture::FromBytes(bytes));
                       // This runs even if the texture has changed since, so a file gets the
                       // picture as it was at the call.
                       return finish(bytes);
                     });
}

struct Unpacked {
  PackedPicture packed;
  std::optional<Bitmap> pixels;
};

Unpacked Unpack(PackedPicture packed, int largestSide, int keptSide) {
  std::optional<Bitmap> pixels = packed.Unpack(largestSide);
  // A picture that couldn't be unpacked counts as side 0, so it leaves by the early return with no
  // pixels.
  const int side = pixels ? std::max(pixels->Width(), pixels->Height()) : 0;
  if (side <= keptSide) return {std::move(packed), std::move(pixels)};
  // Multiplying first keeps the precision: 4000 x 1000 with `keptSide` 1000 gives 1000 x 250. A
  // very thin picture would round down to 0, hence the minimum of 1.
  const auto shrunk = [&](int length) { return std::max(length * keptSide / side, 1); };
  pixels = pixels->Resampled(shrunk(pixels->Width()), shrunk(pixels->Height()));
  // Braces evaluate from left to right, so the PNG is made before the pixels are moved away.
  return {PackedPicture::FromBytes(pixels->ToPng()), std::move(pixels)};
}

}  // namespace

Job<Ref<Texture>> PngFile::Read(std::string_view path, int largestSide) {
  // The file is read during the call, and only the decoding is left to the job. A file that can't
  // be read goes on as no bytes.
  return Decode(Files::Read(path).value_or(""), largestSide);
}

Job<Ref<Texture>> PngFile::Decode(std::string bytes, int largestSide, int keptSide) {
  const PackedPicture given = PackedPicture::FromBytes(std::move(bytes));
  return Worker::Run([=] { return Unpack(given, largestSide, keptSide); },
                     [](Unpacked picture) -> Ref<Texture> {
                       if (!picture.pixels) return nullptr;
                       return Make<Texture>(std::move(picture.packed), std::move(*picture.pixels));
                     });
}

Job<bool> PngFile::Write(std::string path, Bitmap picture) {
  return Worker::Run([picture = std::move(picture)] { return picture.ToPng(); },
                     [path](const std::string& bytes) { return Store(path, bytes); });
}

Job<bool> PngFile::Write(std::string path, Ref<Texture> picture) {
  return PackAnd(std::move(picture), [path](const std::string& bytes) { return Store(path, bytes); });
}

Job<bool> PngFile::Pack(Ref<Texture> picture) {
  return PackAnd(std::move(picture), [](const std::string&) { return true; });
}

Job<bool> PngFile::Prefetch(Ref<Texture> texture) {
  if (!texture || !texture->NeedsUnpacking()) return {};
  return Worker::Run([packed = texture->Packed(), size = texture->Size()] { return packed.UnpackTo(size); },
                     [texture](std::optional<Bitmap> pixels) {
                       if (texture && pixels) texture->TakeUnpacked(std::move(*pixels));
                       return true;
                     });
}

}  // namespace engine
