/*
 * Holds a picture in up to three forms, packed bytes, bitmap and device texture, and makes one
 * from another on demand. Drawing goes through Bind(), Handle() and Upload(), which unpacks if it
 * must and drops the bitmap again when packed bytes can bring it back. NoteUse() reports to the
 * memory budget what could be freed, and Evict() frees it. An empty identity marks changing
 * content, which by default stays out of the budget.
 */
#include "engine/draw/Texture.h"

#include <GLES3/gl3.h>

#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

Bitmap Decode(const PackedPicture& packed, PixelSize size) {
  ++Device::Counted().picturesDecoded;
  if (std::optional<Bitmap> bitmap = packed.UnpackTo(size)) return std::move(*bitmap);
  Log::Error("The picture " + packed.File().string() + " is damaged");
  // A blank bitmap of the expected size lets callers go on as with a whole picture.
  return {size.width, size.height};
}

std::string NewIdentity() { return std::to_string(NewNumber()); }

}  // namespace

Ref<Texture> Texture::Load(std::string_view path) {
  return Assets::Cached<Texture>(path, [&]() -> Ref<Texture> {
    const std::optional<std::filesystem::path> file = Assets::Locate(std::string(path) + ".png");
    if (!file) return nullptr;
    const PackedPicture packed = PackedPicture::FromFile(*file);
    const std::optional<PixelSize> size = packed.PngSize();
    if (!size || std::max(size->width, size->height) > Bitmap::kLargestSide)
      throw std::runtime_error(file->string() + " is no PNG, or too large");
    return Make<Texture>(packed, *size);
  });
}

Ref<Texture> Texture::FromPng(std::string_view bytes, int largestSide) {
  const PackedPicture packed = PackedPicture::FromBytes(std::string(bytes));
  // Unpacked right here to find damaged bytes; the pixels are passed on so that the first drawing
  // needn't unpack them again.
  std::optional<Bitmap> bitmap = packed.Unpack(largestSide);
  return bitmap ? Make<Texture>(packed, std::move(*bitmap)) : nullptr;
}

Texture::Texture(PixelSize size) : size_(size) {
  if (size.width <= 0 || size.height <= 0) throw std::invalid_argument("a texture needs at least one pixel");
}

Texture::Texture(Bitmap bitmap) : Texture(bitmap.Size()) {
  identity_ = NewIdentity();
  bitmap_ = std::move(bitmap);
}

Texture::Texture(PackedPicture packed, PixelSize size) : Texture(size) {
  name_ = packed.File().stem().string();
  // A file's path stays the same when it is loaded again; bytes without a file get a fresh number.
  identity_ = packed.File().empty() ? NewIdentity() : packed.File().string();
  packed_ = std::move(packed);
}

Texture::Texture(PackedPicture packed, Bitmap pixels) : Texture(std::move(packed), pixels.Size()) {
  TakeUnpacked(std::move(pixels));
}

Texture::~Texture() { LeaveDevice(); }

void Texture::KeepAlphaSeparate() {
  if (alpha_ == Alpha::Separate || identity_.empty()) return;
  alpha_ = Alpha::Separate;
  contentNumber_ = NewNumber();
  // The device's copy was written with premultiplied alpha, so the next use has to upload it anew.
  LeaveDevice();
}

Ref<Texture> Texture::Reduced(int leastSide) {
  PixelSize size = size_;
  // With a leastSide of 200, 1024 x 512 goes to 512 x 256 and then 256 x 128, where half of 256
  // would be too small. An odd side ends it too.
  while (std::max(size.width, size.height) / 2 >= leastSide && size.width % 2 == 0 && size.height % 2 == 0)
    size = {size.width / 2, size.height / 2};
  // Halving weighs colours by their alpha, which must be opacity for that.
  if (size == size_ || packed_.IsEmpty() || alpha_ == Alpha::Separate) return this;

  if (!reduced_ || reduced_->size_ != size) {
    reduced_ = Make<Texture>(packed_, size);
    reduced_->identity_ = Format("{0} at {1}", identity_, size.width);
  }
  reduced_->wrap_ = wrap_;
  // Pixels that were unpacked and never drawn, as a download's are, have come for this.
  if (bitmap_ && !handle_) {
    if (reduced_->NeedsUnpacking()) reduced_->TakeUnpacked(bitmap_->Resampled(size.width, size.height));
    bitmap_.reset();
    share_.Withdraw();
  }
  return reduced_;
}

Bitmap Texture::ReadPixels() { return bitmap_ ? *bitmap_ : Decode(packed_, size_); }

void Texture::TakeUnpacked(Bitmap pixels) {
  // Pixels that come too late, after it was drawn or unpacked otherwise, are dropped.
  if (!NeedsUnpacking() || pixels.Size() != size_) return;
  bitmap_ = std::move(pixels);
  NoteUse();
}

void Texture::TakePacked(PackedPicture packed) {
  if (!packed_.IsEmpty()) return;
  packed_ = std::move(packed);
  // Once it is on the device, the packed picture can replace the bitmap; before that, the bitmap
  // still serves the first upload.
  if (handle_) bitmap_.reset();
  NoteUse();
}

float Texture::AlphaAt(Vec2 uv) {
  if (!bitmap_ || identity_.empty()) bitmap_ = ReadPixels();
  NoteUse();
  const auto index = [](float share, int length) {
    // A coordinate of 1 would land one past the end: at length 64 it gives 64, held to 63.
    return std::min(static_cast<int>(Clamp01(share) * static_cast<float>(length)), length - 1);
  };
  return ToColor(bitmap_->At(index(uv.x, Width()), index(uv.y, Height()))).a;
}

bool Texture::IsOpaque() {
  // Upload() is what finds out the opacity, so it has to have run.
  Handle();
  return isOpaque_;
}

void Texture::Bind(int unit, Sampling sampling) {
  Device& device = Device::Get();
  // Set before Handle(), as Upload() creates the texture with it.
  lastSampling_ = sampling;
  const unsigned handle = Handle();
  if (sampling == Sampling::Mipmapped && !hasMipmaps_) {
    device.EditTexture(handle);
    glGenerateMipmap(GL_TEXTURE_2D);
    hasMipmaps_ = true;
    NoteUse();
  }
  device.BindTexture(unit, handle, sampling, wrap_);
}

unsigned Texture::Handle() {
  if (!handle_) hasMipmaps_ = false;
  handle_.Take(Upload(handle_));
  NoteUse();
  return handle_;
}

unsigned Texture::Upload(unsigned handle) {
  if (handle) return handle;
  if (!bitmap_) bitmap_ = ReadPixels();
  // Must be read while the bitmap is still there, as it may be dropped below.
  isOpaque_ = bitmap_->IsOpaque();
  Device& device = Device::Get();
  handle = device.NewColorTexture(size_, lastSampling_);
  device.WriteColorTexture(handle, 0, 0, *bitmap_, alpha_);
  if (!packed_.IsEmpty()) bitmap_.reset();
  return handle;
}

void Texture::Evict() {
  LeaveDevice();
  // With nothing packed, the bitmap is the only source for the next upload and has to stay.
  if (!packed_.IsEmpty()) bitmap_.reset();
}

void Texture::ContentChanged() {
  hasMipmaps_ = false;
  contentNumber_ = NewNumber();
  // Both still show the old content; the device's texture is kept.
  packed_ = {};
  bitmap_.reset();
}

Bitmap Texture::TakePixels() {
  // Named with its class to get past an override in a subclass.
  Bitmap pixels = Texture::ReadPixels();
  bitmap_.reset();
  return pixels;
}

void Texture::LeaveDevice() {
  handle_.Delete();
  hasMipmaps_ = false;
}

void Texture::NoteUse() {
  if (!CanBeHadAgain()) return;
  const std::size_t oneCopy = sizeof(Pixel) * Width() * Height();
  // Each mipmap level has a quarter of the pixels of the one before, which adds up to about a
  // third more.
  const std::size_t onDevice = handle_ ? oneCopy + (hasMipmaps_ ? oneCopy / 3 : 0) : 0;
  // A bitmap without packed bytes isn't counted, since evicting wouldn't free it.
  share_.Use(onDevice + (bitmap_ && !packed_.IsEmpty() ? oneCopy : 0));
}

}  // namespace engine
