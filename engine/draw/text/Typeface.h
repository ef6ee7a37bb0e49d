#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/draw/text/DistanceField.h"

struct hb_blob_t;
struct hb_buffer_t;
struct hb_font_t;

namespace engine {

/// A glyph of a shaped run. Lengths are in em.
struct ShapedGlyph {
  unsigned id;
  int character;  ///< The character of the run it belongs to; one character can have several glyphs, or none.
  float advance;
  float x, y;                      ///< Where the glyph's origin lies from the pen.
  float left, bottom, right, top;  ///< The box of its ink, from that origin.
};

/// One font file. It is loaded when first asked for and then shared by all apps of the process; main thread only.
class Typeface {
 public:
  /// "regular", "medium", "bold", "condensed" or "condensed-bold"; none for any other name.
  static const Typeface* Find(std::string_view name);

  ~Typeface();

  /// What `<b>` turns this into.
  const Typeface& Bold() const;
  /// This typeface, or for a character that it lacks the fallback that has it. Each fallback is loaded when first
  /// needed.
  const Typeface& For(char32_t character) const;

  /// In em, both positive.
  float Ascent() const { return ascent_; }
  float Descent() const { return descent_; }
  /// The room in em that a line with this typeface wants between itself and its neighbours.
  float Leading() const;
  /// Whether letters join, and so must not be spaced out.
  bool IsCursive() const;

  /// The glyphs of a run of one direction, from left to right. They are remembered, and valid until the next call.
  const std::vector<ShapedGlyph>& Shape(const std::u32string& run, bool rightToLeft) const;

  /// The field that the build made for a glyph; an empty one when it made none.
  DistanceField BakedField(unsigned glyph) const;
  /// A slightly rougher field, made now.
  DistanceField MakeField(unsigned glyph) const;

 private:
  struct Entry;
  explicit Typeface(const Entry& entry);
  static const Typeface* Load(std::string_view name);
  bool Has(char32_t character) const;
  std::vector<ShapedGlyph> ShapeAnew(const std::u32string& run, bool rightToLeft) const;

  const Entry& entry_;
  hb_blob_t* file_;
  hb_blob_t* bakedFields_;
  hb_font_t* font_;
  hb_buffer_t* buffer_;
  float emPerUnit_, ascent_, descent_;
  mutable std::unordered_map<std::u32string, std::vector<ShapedGlyph>> shapedRuns_[2];  // by direction
  mutable std::unique_ptr<DistanceFieldMaker> fieldMaker_;
};

}  // namespace engine
