#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/draw/Bitmap.h"
#include "engine/draw/DrawState.h"
#include "engine/draw/PixelBox.h"

namespace engine {

class Program;

/// Whether colours are multiplied by their alpha on the way to the device. Pictures are; channels that hold unrelated
/// data, such as masks, are not.
enum class Alpha { Premultiplied, Separate };

/// The GL state that all drawing shares. There is one for the process, as there is one context; asking for it makes
/// the context, so only code that is about to draw does. Game code has no use for it.
class Device {
 public:
  /// Texture units with a fixed use; a material's textures take those from kFirstMaterialUnit on.
  static constexpr int kPictureUnit = 0;
  static constexpr int kMaskUnit = 1;
  static constexpr int kFirstMaterialUnit = 2;

  /// Running totals since the process began, for tests and benchmarks.
  struct Counts {
    std::int64_t canvasBatches = 0;
    std::int64_t texturesMade = 0;
    std::int64_t picturesDecoded = 0;
  };

  static Device& Get();
  static Counts& Counted();
  /// The GL context is gone with all that was in it, and another is current. The next drawing makes it all anew. Not
  /// for the middle of a frame.
  static void ContextWasReplaced();

  /// Whether the processor draws, and every pixel counts.
  bool IsSoftware() const { return isSoftware_; }
  /// How colour textures keep their channels, as GL names it.
  unsigned ColorFormat() const { return colorFormat_; }

  void Apply(const DrawState& state);
  /// Limits drawing to a box until a target is next begun.
  void ClipTo(const PixelBox& box);

  /// Compiles each source once in the life of the process. Throws when it doesn't compile.
  Program& ProgramFor(const std::string& source);

  /// A texture of four bytes a pixel with undefined content, and with room for what `sampling` needs. The caller
  /// deletes it.
  unsigned NewColorTexture(PixelSize size, Sampling sampling = Sampling::Bilinear);
  /// Writes `bitmap` into such a texture, with its top left corner at (x, y).
  void WriteColorTexture(unsigned texture, int x, int y, const Bitmap& bitmap, Alpha alpha);
  /// Binds a texture for changing it, on a unit that no shader reads.
  void EditTexture(unsigned texture);
  void BindTexture(int unit, unsigned texture, Sampling sampling, Wrap wrap);
  /// Binds a texture that is `color` all over.
  void BindColor(int unit, Pixel color);

  /// Draws the four corners that "effect.glsl" expects.
  void DrawWholeTarget();

 private:
  Device();
  void SetUpContext();

  bool isSoftware_;
  bool hasDrawn_ = false;
  unsigned colorFormat_;
  unsigned samplers_[2][2] = {};  ///< By Sampling, then Wrap.
  std::unordered_map<std::string, std::unique_ptr<Program>> programs_;
  std::unordered_map<std::uint32_t, unsigned> colorTextures_;
};

}  // namespace engine
