#include "engine/draw/text/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <span>

namespace engine {
namespace {

constexpr float kSlack = 0.01f;  // a box made from a measured size must hold the text in spite of rounding
constexpr float kSpriteAdvance = 1.1f, kLeastTabAdvance = 0.25f;  // em
constexpr float kSmallestCharacter = 0.01f, kLargestCharacter = 2000;
constexpr float kShrinkStep = 0.5f;
constexpr std::size_t kMostEvenLines = 3;
constexpr int kEvenLinesSearches = 6;
constexpr char32_t kEllipsis = U'…';

/// A line before it is placed.
struct Row {
  int first = 0, end = 0;
  int inkEnd = 0;  ///< The blanks from here on hang outside the row's width.
  float width = 0;
  float ascent = 0, descent = 0, leading = 0;
  bool splitsWord = false, hasEllipsis = false;
  int endingFirst = 0, endingEnd = 0;  ///< What stands behind the ellipsis.

  int EllipsisPlace() const { return end - first; }
  /// With the ellipsis.
  int Length() const { return end - first + (hasEllipsis ? 1 + endingEnd - endingFirst : 0); }
};

/// Breaks a text into rows at one font size.
class Typesetter {
 public:
  Typesetter(const ShapedText& text, const TextFormat& format, float fontSize)
      : Typesetter(text, format, fontSize, format.box.x) {}
  /// Wraps at `column`, which may be narrower than the box.
  Typesetter(const ShapedText& text, const TextFormat& format, float fontSize, float column)
      : text_(text), format_(format), fontSize_(fontSize), column_(column) {
    do rows_.push_back(RowFrom(rows_.empty() ? 0 : rows_.back().end));
    while (rows_.back().end < Count() || EndsInNewline(rows_.back()));
  }

  Vec2 Size() const { return {std::ranges::max(rows_, {}, &Row::width).width, HeightOf(rows_.size())}; }

  std::size_t RowCount() const { return rows_.size(); }
  bool SplitsWord() const { return std::ranges::any_of(rows_, &Row::splitsWord); }

  bool Fits() const {
    const auto fits = [&](const Row& row) { return !row.splitsWord && !IsTooWide(row.width); };
    return std::ranges::all_of(rows_, fits) && !IsTooHigh(rows_.size());
  }

  void CutToBox() {
    std::size_t kept = 1;
    while (kept < rows_.size() && !IsTooHigh(kept + 1)) ++kept;
    const bool dropsText = kept < rows_.size() && rows_[kept].first < Count();
    rows_.resize(kept);
    for (Row& row : rows_)
      if (IsTooWide(row.width) || (dropsText && &row == &rows_.back())) Shorten(row);
  }

  void PlaceInto(TextLayout& layout) const {
    layout.fontSize = fontSize_;
    layout.size = Size();
    layout.characters.reserve(Count());
    layout.glyphs.reserve(text_.glyphs.size());
    float top = layout.size.y + (format_.box.y - layout.size.y) * format_.alignment.y;
    for (std::size_t i = 0; i < rows_.size(); ++i) {
      if (i > 0) top -= GapAbove(i);
      PlaceRow(rows_[i], top, layout);
      top -= rows_[i].ascent + rows_[i].descent;
    }
  }

 private:
  int Count() const { return text_.characters.size(); }
  char32_t Code(int index) const { return text_.characters[index].code; }
  const TextStyle& Style(int index) const { return text_.styles[text_.characters[index].style]; }
  float SizeOf(int index) const {
    return std::clamp(Style(index).size.Resolve(fontSize_), kSmallestCharacter, kLargestCharacter);
  }
  bool EndsInNewline(const Row& row) const { return row.end > row.first && Code(row.end - 1) == '\n'; }
  bool IsRightToLeft(const Row& row) const {
    return row.first < Count() && text_.characters[row.first].inRightToLeftParagraph;
  }

  /// The room that a character takes when the row before it is `pen` wide.
  float Advance(int index, float pen) const {
    const ShapedText::Character& character = text_.characters[index];
    const TextStyle& style = Style(index);
    if (character.code == RichText::kTab)
      return std::max(style.tab.Resolve(fontSize_, format_.box.x) - pen, kLeastTabAdvance * SizeOf(index));
    if (character.code == RichText::kSprite) return kSpriteAdvance * SizeOf(index);
    if (character.advance == 0) return 0;
    const bool spaced = !character.typeface->IsCursive() && index + 1 < Count();
    const float own = style.cellWidth ? style.cellWidth->Resolve(fontSize_) : character.advance * SizeOf(index);
    return own + (spaced ? format_.letterSpacing : 0);
  }

  float WidthOf(int first, int end) const {
    float pen = 0;
    for (int i = first; i < end; ++i) pen += Advance(i, pen);
    return pen;
  }

  bool IsTooWide(float width) const { return format_.box.x > 0 && width > format_.box.x + kSlack; }

  /// The room above the tallest letters and below the deepest may stick out: a box as high as the font size holds a
  /// line.
  bool IsTooHigh(std::size_t rowCount) const {
    const float spare = (text_.typeface->Ascent() + text_.typeface->Descent() - 1) * fontSize_;
    return format_.box.y > 0 && HeightOf(rowCount) - spare > format_.box.y + kSlack;
  }

  float GapAbove(std::size_t row) const {
    return format_.lineSpacing + (rows_[row - 1].leading + rows_[row].leading) / 2;
  }

  float HeightOf(std::size_t rowCount) const {
    float height = 0;
    for (std::size_t i = 0; i < rowCount; ++i) height += rows_[i].ascent + rows_[i].descent + (i > 0 ? GapAbove(i) : 0);
    return height;
  }

  Row RowFrom(int first) const {
    Row row{.first = first, .end = first};
    int lastChance = first;
    for (float pen = 0; row.end < Count() && !EndsInNewline(row); ++row.end) {
      if (text_.characters[row.end].mayStartLine) lastChance = row.end;
      const float advance = Advance(row.end, pen);
      pen += advance;
      if (!format_.wrap || column_ <= 0 || pen <= column_ + kSlack || advance == 0 || IsBlank(Code(row.end)) ||
          row.end == first)
        continue;
      row.splitsWord = lastChance == first;
      if (!row.splitsWord) row.end = lastChance;
      break;
    }
    // Blanks at the very end count while there is room for them: "Name: " keeps its distance from what follows it.
    const bool keepsBlanks = row.end == Count() && !EndsInNewline(row) && !IsTooWide(WidthOf(first, row.end));
    row.inkEnd = keepsBlanks ? row.end : WithoutBlanks(first, row.end);
    row.width = WidthOf(first, row.inkEnd);
    MeasureHeight(row);
    return row;
  }

  int WithoutBlanks(int first, int end) const {
    while (end > first && IsBlank(Code(end - 1))) --end;
    return end;
  }

  /// Heights come from the label's own typeface, so that a fallback doesn't move the baseline.
  void MeasureHeight(Row& row) const {
    const float ascent = text_.typeface->Ascent(), descent = text_.typeface->Descent();
    row.ascent = ascent * fontSize_;
    row.descent = descent * fontSize_;
    const int end = std::min(std::max(row.inkEnd, row.first + 1), Count());
    for (int i = row.first; i < end; ++i) {
      const float size = SizeOf(i), raise = Style(i).raise.Resolve(fontSize_);
      const float above = ascent * size + raise, below = descent * size - raise;
      row.ascent = i == row.first ? above : std::max(row.ascent, above);
      row.descent = i == row.first ? below : std::max(row.descent, below);
      row.leading = std::max(row.leading, text_.characters[i].typeface->Leading() * size);
    }
  }

  const Typeface& EllipsisTypeface(const Row& row) const {
    return Style(row.first).bold ? text_.typeface->Bold() : *text_.typeface;
  }
  ShapedGlyph EllipsisGlyph(const Row& row) const { return EllipsisTypeface(row).Shape({kEllipsis}, false).at(0); }

  /// The ellipsis looks like the row's first character.
  float EllipsisAdvance(const Row& row) const { return EllipsisGlyph(row).advance * SizeOf(row.first); }

  /// Puts an ellipsis in place of what doesn't fit before the ending that is to be kept.
  void Shorten(Row& row) const {
    row.hasEllipsis = true;
    row.endingFirst = row.endingEnd = row.inkEnd;
    while (row.endingFirst > row.first && Style(row.endingFirst - 1).kept) --row.endingFirst;
    const float behind = EllipsisAdvance(row) + WidthOf(row.endingFirst, row.endingEnd);
    int end = row.first;
    for (float pen = 0; end < row.endingFirst; ++end) {
      pen += Advance(end, pen);
      if (IsTooWide(pen + behind)) break;
    }
    row.end = row.inkEnd = WithoutBlanks(row.first, end);
    row.width = WidthOf(row.first, row.end) + behind;
  }

  /// The row's places from left to right, the ellipsis among them.
  std::vector<int> VisualOrder(const Row& row) const {
    std::vector<int> order(row.Length());
    std::iota(order.begin(), order.end(), 0);
    const auto level = [&](int place) { return LevelAt(row, place); };
    int deepest = 0;
    for (const int offset : order) deepest = std::max(deepest, level(offset));
    for (; deepest > 0; --deepest)
      for (auto from = order.begin(); from != order.end();) {
        from = std::find_if(from, order.end(), [&](int offset) { return level(offset) >= deepest; });
        const auto to = std::find_if(from, order.end(), [&](int offset) { return level(offset) < deepest; });
        std::reverse(from, to);
        from = to;
      }
    return order;
  }

  /// The character at a place other than the ellipsis's.
  static int IndexAt(const Row& row, int place) {
    const int behind = place - row.EllipsisPlace();
    return behind < 0 ? row.first + place : row.endingFirst + behind - 1;
  }

  /// What hangs at a row's end runs with the paragraph, also in the middle of a phrase of the other direction.
  int LevelAt(const Row& row, int place) const {
    const int ellipsis = row.EllipsisPlace();
    if (place == ellipsis) {
      const bool isWithinPhrase = place > 0 && place + 1 < row.Length();
      return isWithinPhrase ? std::min(LevelAt(row, place - 1), LevelAt(row, place + 1)) : IsRightToLeft(row);
    }
    const int index = IndexAt(row, place);
    if (place < ellipsis && index >= row.inkEnd) return IsRightToLeft(row);
    // Like all layout, the columns that a tab makes go from left to right, unless their row is mirrored.
    if (Code(index) == RichText::kTab && !IsMirrored(row)) return 0;
    return text_.characters[index].level;
  }

  /// A wrapped right-to-left paragraph that is set flush left would be ragged where each line begins.
  bool IsMirrored(const Row& row) const {
    return format_.wrap && format_.box.x > 0 && format_.alignment.x == 0 && IsRightToLeft(row);
  }

  float LeftEdge(const Row& row) const {
    const float room = format_.box.x - row.width;
    return room * (IsMirrored(row) ? 1 : format_.alignment.x) + Overhang(row, room);
  }

  /// What is seen stands in the middle or at the right edge, without the blanks at the row's end. They keep their place
  /// in a box that is no wider than the text.
  float Overhang(const Row& row, float room) const {
    const bool isCentred = format_.alignment.x == 0.5f;
    if (format_.alignment.x == 0 || row.hasEllipsis || room <= 0 || (IsRightToLeft(row) && !isCentred)) return 0;
    const float blanks = std::min(row.width - WidthOf(row.first, WithoutBlanks(row.first, row.inkEnd)), room);
    return blanks * (IsRightToLeft(row) ? -0.5f : format_.alignment.x);
  }

  void PlaceRow(const Row& row, float top, TextLayout& layout) const {
    const int first = layout.characters.size(), ellipsis = row.EllipsisPlace();
    float length = 0;
    for (int place = 0; place < row.Length(); ++place) {
      const int like = place == ellipsis ? row.first : IndexAt(row, place);
      const float advance = place == ellipsis ? EllipsisAdvance(row) : Advance(like, length);
      const float baseline = top - row.ascent + Style(like).raise.Resolve(fontSize_);
      layout.characters.push_back({place == ellipsis ? kEllipsis : Code(like), text_.characters[like].style, 0, advance,
                                   baseline, SizeOf(like), LevelAt(row, place) % 2 == 1,
                                   text_.characters[like].startsCluster});
      length += advance;
    }
    const std::span placed = std::span(layout.characters).subspan(first);

    const float left = LeftEdge(row), right = left + row.width;
    float pen = IsRightToLeft(row) ? right - length : left;
    for (const int place : VisualOrder(row)) {
      placed[place].left = pen;
      pen = placed[place].right += pen;
    }

    for (int place = 0; place < row.Length(); ++place)
      if (place != ellipsis)
        PlaceGlyphs(IndexAt(row, place), first + place, layout);
      else
        layout.glyphs.push_back(
            {&EllipsisTypeface(row), EllipsisGlyph(row), first + place, {placed[place].left, placed[place].baseline}});
    const int end = layout.characters.size();
    const float bottom = top - row.ascent - row.descent;
    layout.lines.push_back({first, end, IsRightToLeft(row) ? right : left, bottom, top, IsRightToLeft(row)});
  }

  void PlaceGlyphs(int index, int placedIndex, TextLayout& layout) const {
    const ShapedText::Character& character = text_.characters[index];
    const TextLayout::Character& placed = layout.characters[placedIndex];
    const auto& cellWidth = Style(index).cellWidth;
    const float inset = cellWidth ? (cellWidth->Resolve(fontSize_) - character.advance * placed.size) / 2 : 0;
    const Vec2 pen{placed.left + inset, placed.baseline};
    for (const ShapedGlyph& glyph : std::span(text_.glyphs).subspan(character.firstGlyph, character.glyphCount))
      if (glyph.right > glyph.left)
        layout.glyphs.push_back({character.typeface, glyph, placedIndex, pen + Vec2(glyph.x, glyph.y) * placed.size});
  }

  const ShapedText& text_;
  const TextFormat& format_;
  const float fontSize_;
  const float column_;
  std::vector<Row> rows_;
};

float FittingFontSize(const ShapedText& text, const TextFormat& format) {
  const bool mayShrink = format.minFontSize > 0 && format.minFontSize < format.fontSize;
  if (!mayShrink || Typesetter(text, format, format.fontSize).Fits()) return format.fontSize;
  const auto sizeAt = [&](int step) { return format.minFontSize + step * kShrinkStep; };
  int fitting = 0, tooLarge = std::ceil((format.fontSize - format.minFontSize) / kShrinkStep);
  while (tooLarge - fitting > 1) {
    const int middle = (fitting + tooLarge) / 2;
    (Typesetter(text, format, sizeAt(middle)).Fits() ? fitting : tooLarge) = middle;
  }
  return sizeAt(fitting);
}

/// The narrowest column in which the text needs no more rows than in its box.
float EvenColumn(const ShapedText& text, const TextFormat& format, float fontSize) {
  float column = format.box.x;
  if (!format.evenLines || !format.wrap || column <= 0) return column;
  const Typesetter usual(text, format, fontSize);
  if (usual.RowCount() < 2 || usual.RowCount() > kMostEvenLines || usual.SplitsWord()) return column;
  // What is cut anyway should show as much as it can.
  if (format.ellipsis && !usual.Fits()) return column;
  float tooNarrow = 0;
  for (int search = 0; search < kEvenLinesSearches; ++search) {
    const float middle = (tooNarrow + column) / 2;
    const Typesetter narrower(text, format, fontSize, middle);
    (narrower.RowCount() == usual.RowCount() && !narrower.SplitsWord() ? column : tooNarrow) = middle;
  }
  return column;
}

}  // namespace

Vec2 MeasureText(const ShapedText& text, const TextFormat& format) {
  return Typesetter(text, format, format.fontSize).Size();
}

TextLayout::TextLayout(const ShapedText& text, const TextFormat& format) {
  const float fittingSize = FittingFontSize(text, format);
  Typesetter typesetter(text, format, fittingSize, EvenColumn(text, format, fittingSize));
  if (format.ellipsis) typesetter.CutToBox();
  typesetter.PlaceInto(*this);
}

const TextLayout::Line& TextLayout::LineOf(int index) const {
  return *std::find_if(lines.begin(), lines.end() - 1, [&](const Line& line) { return index < line.end; });
}

float TextLayout::CaretX(int index) const {
  const Line& line = LineOf(index);
  if (index <= line.first || line.first == line.end) return line.start;
  const Character& before = characters[std::min(index, line.end) - 1];
  return before.rightToLeft ? before.left : before.right;
}

int TextLayout::IndexAt(Vec2 point) const {
  const Line& line = *std::find_if(lines.begin(), lines.end() - 1, [&](const Line& l) { return point.y >= l.bottom; });
  const int last = &line == &lines.back() ? line.end : line.end - 1;
  int nearest = line.first;
  for (int index = line.first; index <= last; ++index)
    if (HoldsCaret(index) && std::abs(CaretX(index) - point.x) <= std::abs(CaretX(nearest) - point.x)) nearest = index;
  return nearest;
}

int TextLayout::IndexBeside(int index, int direction) const {
  do index += direction;
  while (!HoldsCaret(index));
  return std::clamp<int>(index, 0, characters.size());
}

bool TextLayout::HoldsCaret(int index) const {
  return index <= 0 || index >= std::ssize(characters) || characters[index].startsCluster;
}

}  // namespace engine
