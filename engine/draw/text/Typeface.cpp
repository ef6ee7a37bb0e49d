#include "engine/draw/text/Typeface.h"

#include <hb.h>

#include <iterator>
#include <stdexcept>

#include "engine/assets/Assets.h"

namespace engine {

struct Typeface::Entry {
  std::string_view name, bold;
  std::string_view arabic;  ///< Its fallback for Arabic letters; empty for the fallbacks themselves.
  float leading = 0;        ///< For marks above and below the letters, which would touch the neighbouring lines.
  bool cursive = false;
  float scale = 1;  ///< For letters so high and deep that they would run into what stands above and below them.
};

namespace {

constexpr std::size_t kMostRememberedRuns = 4096;
/// That a letter keeps. No language needs as many, and the time to place them grows with their square.
constexpr int kMostMarks = 8;

// Figures line up. Joined pairs such as "fi" are off, so that each Latin character can be spaced and moved alone.
constexpr hb_feature_t kFeatures[] = {
    {HB_TAG('t', 'n', 'u', 'm'), 1, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
    {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
};

/// None if the build didn't make it.
hb_blob_t* MapFontFile(std::string_view name, std::string_view ending) {
  const auto file = Assets::Locate("Fonts/" + std::string(name) + std::string(ending));
  return file ? hb_blob_create_from_file_or_fail(file->c_str()) : nullptr;
}

hb_blob_t* MapFont(std::string_view name) {
  if (hb_blob_t* blob = MapFontFile(name, ".ttf")) return blob;
  throw std::runtime_error("The build's font " + std::string(name) + " is missing");
}

/// The fallbacks for foreign names have none: their fields are made when first drawn.
hb_blob_t* MapBakedFields(std::string_view name) {
  hb_blob_t* blob = MapFontFile(name, ".fields");
  return blob ? blob : hb_blob_get_empty();
}

std::string_view Content(hb_blob_t* blob) {
  unsigned size = 0;
  const char* data = hb_blob_get_data(blob, &size);
  return {data, size};
}

bool IsMark(char32_t character) {
  switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK: return true;
    default: return false;
  }
}

bool IsSkinTone(char32_t character) { return character >= 0x1F3FB && character <= 0x1F3FF; }

struct Block {
  char32_t first, last;
  std::string_view typeface;
};

/// Which fallback to ask for which letters, so that only those in use are loaded. "symbols" serves all others.
constexpr Block kBlocks[] = {
    {0x0530, 0x058F, "armenian"},   {0x0590, 0x05FF, "hebrew"},   {0x0900, 0x097F, "devanagari"},
    {0x0980, 0x09FF, "bengali"},    {0x0A00, 0x0A7F, "gurmukhi"}, {0x0A80, 0x0AFF, "gujarati"},
    {0x0B80, 0x0BFF, "tamil"},      {0x0C00, 0x0C7F, "telugu"},   {0x0C80, 0x0CFF, "kannada"},
    {0x0D00, 0x0D7F, "malayalam"},  {0x0D80, 0x0DFF, "sinhala"},  {0x0E00, 0x0E7F, "thai"},
    {0x0E80, 0x0EFF, "lao"},        {0x1000, 0x109F, "myanmar"},  {0x10A0, 0x10FF, "georgian"},
    {0x1200, 0x139F, "ethiopic"},   {0xAB00, 0xAB2F, "ethiopic"}, {0x1780, 0x17FF, "khmer"},
    {0x1100, 0x11FF, "korean"},      // the parts of Korean syllables
    {0x19E0, 0x19FF, "khmer"},       // dates
    {0x1C90, 0x1CBF, "georgian"},    // capitals
    {0x1CD0, 0x1CFF, "devanagari"},  // accents
    {0x2D00, 0x2D2F, "georgian"},    // older letters
    {0x2D80, 0x2DDF, "ethiopic"},    // further syllables
    {0x2E80, 0x312F, "chinese"},     // radicals, punctuation, Japanese syllables
    {0x3130, 0x318F, "korean"},      // letters standing alone
    {0x3190, 0x9FFF, "chinese"},     // Chinese characters
    {0xA8E0, 0xA8FF, "devanagari"},  // accents
    {0xA960, 0xA97F, "korean"},      // older parts
    {0xA9E0, 0xA9FF, "myanmar"},     // further letters
    {0xAA60, 0xAA7F, "myanmar"},     // further letters
    {0xAC00, 0xD7FF, "korean"},      // syllables
    {0xF900, 0xFAFF, "chinese"},     // other forms of characters
    {0xFB13, 0xFB17, "armenian"},    // joined letters
    {0xFB1D, 0xFB4F, "hebrew"},      // letters with their marks
    {0xFE30, 0xFE4F, "chinese"},     // upright punctuation
    {0xFF00, 0xFFEF, "chinese"},     // wide Latin
    {0x20000, 0x3FFFF, "chinese"},   // rare characters
};

std::string_view FallbackFor(char32_t character) {
  for (const Block& block : kBlocks)
    if (character >= block.first && character <= block.last) return block.typeface;
  return "symbols";
}

bool IsArabic(char32_t character) {
  return (character >= 0x600 && character <= 0x8FF) || (character >= 0xFB50 && character <= 0xFDFF) ||
         (character >= 0xFE70 && character <= 0xFEFF);
}

}  // namespace

const Typeface* Typeface::Load(std::string_view name) {
  static constexpr Entry kEntries[] = {
      {"regular", "bold", "arabic"},
      {"medium", "bold", "arabic"},
      {"bold", "bold", "arabic-bold"},
      {"condensed", "condensed-bold", "arabic"},
      {"condensed-bold", "condensed-bold", "arabic-bold"},
      {"arabic", "arabic-bold", "", 0.3f, true},
      {"arabic-bold", "arabic-bold", "", 0.3f, true},
      {"armenian", "armenian", ""},
      {"bengali", "bengali", "", 0.15f},
      {"chinese", "chinese", ""},
      {"devanagari", "devanagari", "", 0.15f},
      {"ethiopic", "ethiopic", ""},
      {"georgian", "georgian", ""},
      {"gujarati", "gujarati", "", 0.15f},
      {"gurmukhi", "gurmukhi", "", 0.15f},
      {"hebrew", "hebrew", ""},
      {"kannada", "kannada", "", 0.2f},
      {"khmer", "khmer", "", 0.4f},
      {"korean", "korean", ""},
      {"lao", "lao", "", 0.4f},
      {"malayalam", "malayalam", "", 0.1f},
      {"myanmar", "myanmar", "", 0.3f, false, 0.8125f},
      {"sinhala", "sinhala", "", 0.15f},
      {"symbols", "symbols", ""},
      {"tamil", "tamil", "", 0.1f},
      {"telugu", "telugu", "", 0.2f},
      {"thai", "thai", "", 0.3f},
  };
  static std::unique_ptr<Typeface> loaded[std::size(kEntries)];
  for (std::size_t i = 0; i < std::size(kEntries); ++i) {
    if (kEntries[i].name != name) continue;
    if (!loaded[i]) loaded[i].reset(new Typeface(kEntries[i]));
    return loaded[i].get();
  }
  return nullptr;
}

const Typeface* Typeface::Find(std::string_view name) {
  const Typeface* typeface = Load(name);
  return typeface && !typeface->entry_.arabic.empty() ? typeface : nullptr;
}

Typeface::Typeface(const Entry& entry)
    : entry_(entry), file_(MapFont(entry.name)), bakedFields_(MapBakedFields(entry.name)) {
  hb_face_t* face = hb_face_create(file_, 0);
  font_ = hb_font_create(face);
  buffer_ = hb_buffer_create();
  emPerUnit_ = entry.scale / hb_face_get_upem(face);
  hb_face_destroy(face);

  hb_font_extents_t extents;
  hb_font_get_h_extents(font_, &extents);
  ascent_ = extents.ascender * emPerUnit_;
  descent_ = -extents.descender * emPerUnit_;
}

Typeface::~Typeface() {
  fieldMaker_.reset();
  hb_buffer_destroy(buffer_);
  hb_font_destroy(font_);
  hb_blob_destroy(bakedFields_);
  hb_blob_destroy(file_);
}

const Typeface& Typeface::Bold() const { return *Load(entry_.bold); }

const Typeface& Typeface::For(char32_t character) const {
  if (character < 0x7F || entry_.arabic.empty() || Has(character)) return *this;
  const Typeface& fallback = *Load(IsArabic(character) ? entry_.arabic : FallbackFor(character));
  return fallback.Has(character) ? fallback : *this;
}

float Typeface::Leading() const { return entry_.leading; }

bool Typeface::IsCursive() const { return entry_.cursive; }

bool Typeface::Has(char32_t character) const {
  hb_codepoint_t glyph;
  return hb_font_get_nominal_glyph(font_, character, &glyph);
}

const std::vector<ShapedGlyph>& Typeface::Shape(const std::u32string& run, bool rightToLeft) const {
  auto& remembered = shapedRuns_[rightToLeft];
  if (const auto found = remembered.find(run); found != remembered.end()) return found->second;
  if (remembered.size() >= kMostRememberedRuns) remembered.clear();
  return remembered.emplace(run, ShapeAnew(run, rightToLeft)).first->second;
}

std::vector<ShapedGlyph> Typeface::ShapeAnew(const std::u32string& run, bool rightToLeft) const {
  hb_buffer_clear_contents(buffer_);
  hb_buffer_set_content_type(buffer_, HB_BUFFER_CONTENT_TYPE_UNICODE);
  int marks = 0;
  for (unsigned i = 0; i < run.size(); ++i) {
    marks = IsMark(run[i]) ? marks + 1 : 0;
    // Pictures are drawn as outlines, which have no skin to colour.
    if (marks <= kMostMarks && !IsSkinTone(run[i])) hb_buffer_add(buffer_, run[i], i);
  }
  hb_buffer_set_direction(buffer_, rightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
  // Left unset, the language would be the machine's, and texts would look different from one to the next.
  hb_buffer_set_language(buffer_, hb_language_from_string("und", -1));
  hb_buffer_guess_segment_properties(buffer_);
  hb_shape(font_, buffer_, kFeatures, std::size(kFeatures));

  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer_, &count);
  const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer_, nullptr);
  std::vector<ShapedGlyph> glyphs(count);
  for (unsigned i = 0; i < count; ++i) {
    hb_glyph_extents_t ink{};
    hb_font_get_glyph_extents(font_, infos[i].codepoint, &ink);
    glyphs[i] = {.id = infos[i].codepoint,
                 .character = int(infos[i].cluster),
                 .advance = positions[i].x_advance * emPerUnit_,
                 .x = positions[i].x_offset * emPerUnit_,
                 .y = positions[i].y_offset * emPerUnit_,
                 .left = ink.x_bearing * emPerUnit_,
                 .bottom = (ink.y_bearing + ink.height) * emPerUnit_,
                 .right = (ink.x_bearing + ink.width) * emPerUnit_,
                 .top = ink.y_bearing * emPerUnit_};
  }
  return glyphs;
}

DistanceField Typeface::BakedField(unsigned glyph) const { return UnpackField(Content(bakedFields_), glyph); }

DistanceField Typeface::MakeField(unsigned glyph) const {
  if (!fieldMaker_) fieldMaker_ = std::make_unique<DistanceFieldMaker>(Content(file_));
  return fieldMaker_->Make(glyph, 1, entry_.scale);
}

}  // namespace engine
