#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/NewNumber.h"
#include "engine/core/Ref.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Device.h"
#include "engine/draw/DeviceName.h"
#include "engine/draw/MemoryBudget.h"
#include "engine/draw/PackedPicture.h"

namespace engine {

/// A picture that can be drawn. Texture coordinates start at its top left corner. A file is decoded, and anything is
/// handed to the device, only when it is drawn. Beyond the `MemoryBudget` both are undone for one that isn't drawn.
class Texture : public Resource {
 public:
  /// The PNG under assets/ with this path and no ending; none when there is no such picture.
  static Ref<Texture> Load(std::string_view path);
  /// Keeps the bytes. None when they are no whole PNG or JPEG, or a side is too long.
  static Ref<Texture> FromPng(std::string_view bytes, int largestSide = Bitmap::kLargestSide);

  /// Throws when the bitmap is empty. Having nothing packed, it keeps the bitmap for as long as it lives.
  explicit Texture(Bitmap bitmap);
  /// It is unpacked to `size`: what its header states, or less.
  Texture(PackedPicture packed, PixelSize size);
  /// For one that has been unpacked already.
  Texture(PackedPicture packed, Bitmap pixels);
  ~Texture() override;

  /// The file's name without folder and ending, unless it was set.
  const std::string& Name() const { return name_; }
  void SetName(std::string name) { name_ = std::move(name); }

  int Width() const { return size_.width; }
  int Height() const { return size_.height; }
  PixelSize Size() const { return size_; }

  Wrap GetWrap() const { return wrap_; }
  void SetWrap(Wrap wrap) { wrap_ = wrap; }
  /// For textures whose alpha isn't opacity: materials then read all four channels as the file has them.
  void KeepAlphaSeparate();

  /// For drawing it small: a texture of this picture, halved for as long as its longer side keeps `leastSide` pixels.
  /// Each halving saves three quarters of the memory. Itself when nothing is saved or it has nothing packed.
  Ref<Texture> Reduced(int leastSide);

  /// A copy of the picture, with straight alpha. A file that turns out to be damaged is logged and reads as
  /// transparent.
  virtual Bitmap ReadPixels();
  /// The opacity at a texture coordinate. The pixels stay in main memory until it is evicted.
  float AlphaAt(Vec2 uv);

  /// What tells this picture from every other for as long as the app runs, also after it was freed and loaded again.
  /// Empty for textures whose content changes.
  const std::string& Identity() const { return identity_; }
  /// Whether every pixel is known to be opaque. For those who are about to draw it: it is handed to the device.
  bool IsOpaque();

  /// For unpacking it elsewhere, ahead of its drawing.
  bool NeedsUnpacking() const { return !packed_.IsEmpty() && !bitmap_ && !handle_; }
  const PackedPicture& Packed() const { return packed_; }
  void TakeUnpacked(Bitmap pixels);
  /// For one that was made from a bitmap or drawn: with the same picture packed, it may leave memory like any other, or
  /// else comes back when the GL context was lost.
  void TakePacked(PackedPicture packed);
  /// Differs from every other texture's, and from its own before its content last changed.
  std::int64_t ContentNumber() const { return contentNumber_; }

  /// Makes the texture readable by shaders on a texture unit.
  void Bind(int unit, Sampling sampling);

 protected:
  /// For textures whose content changes; they override Upload() and ReadPixels().
  explicit Texture(PixelSize size);

  /// The device's texture, made and brought up to date first.
  unsigned Handle();
  /// Brings the device's texture up to date and returns it; `handle` is 0 the first time.
  virtual unsigned Upload(unsigned handle);
  bool IsOnDevice() const { return handle_ != 0; }
  void ContentChanged();
  /// The packed picture's pixels, which then leave main memory.
  Bitmap TakePixels();
  /// Whether the budget counts it, and may evict it.
  virtual bool CanBeHadAgain() const { return !identity_.empty(); }
  virtual void Evict();

 private:
  void LeaveDevice();
  void NoteUse();

  std::string name_;
  std::string identity_;
  PixelSize size_;
  Wrap wrap_ = Wrap::Clamp;
  Alpha alpha_ = Alpha::Premultiplied;
  PackedPicture packed_;
  std::optional<Bitmap> bitmap_;
  bool isOpaque_ = false;
  DeviceName handle_{DeviceName::Kind::Texture};
  bool hasMipmaps_ = false;
  std::int64_t contentNumber_ = NewNumber();
  Sampling lastSampling_ = Sampling::Bilinear;
  Ref<Texture> reduced_;  ///< The last that was asked for.
  MemoryBudget::Share share_{[this] { Evict(); }};
};

}  // namespace engine
