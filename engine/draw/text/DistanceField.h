#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

struct FT_LibraryRec_;
struct FT_FaceRec_;

// The build's font tool compiles this file too, so it includes nothing else of the engine.

namespace engine {

/// One glyph as the distance of each texel from its outline, which can be drawn sharply at any size.
struct DistanceField {
  static constexpr int kTexelsPerEm = 64;
  /// A texel this far outside the outline is 0, one this far inside 255. It is also the margin around the glyph.
  static constexpr int kSpread = 8;

  struct Box {
    std::int16_t left = 0, top = 0;  ///< The upper left corner, in texels from the pen, y upwards.
    std::int16_t width = 0, height = 0;
  };

  Box box;                           ///< Empty for a glyph without ink.
  std::vector<std::uint8_t> texels;  ///< Row by row from the top.
};

/// Makes the distance fields of one font file. Each thread needs its own.
class DistanceFieldMaker {
 public:
  /// `fontFile` is the file's content and must outlive the maker. Throws when it is no font.
  explicit DistanceFieldMaker(std::string_view fontFile);
  ~DistanceFieldMaker();
  DistanceFieldMaker(const DistanceFieldMaker&) = delete;
  DistanceFieldMaker& operator=(const DistanceFieldMaker&) = delete;

  /// Traces the outline in a bitmap `oversampling` (an odd number) times as fine as the field.
  DistanceField Make(unsigned glyph, int oversampling, float scale = 1);

 private:
  FT_LibraryRec_* library_ = nullptr;
  FT_FaceRec_* face_ = nullptr;
};

/// The content of a `.fields` file for these fields, whose index is their glyph.
std::vector<char> PackFields(std::span<const DistanceField> fields);

/// The field of `glyph` in the content of a `.fields` file; an empty one when the file hasn't got it.
DistanceField UnpackField(std::string_view file, unsigned glyph);

}  // namespace engine
