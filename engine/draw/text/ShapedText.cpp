#include "engine/draw/text/ShapedText.h"

#include <fribidi.h>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/ustring.h>

#include <algorithm>
#include <memory>
#include <span>

namespace engine {
namespace {

using Character = ShapedText::Character;

std::u16string CapitalsOf(char16_t letter, const TextLanguage& language) {
  char16_t capitals[4];
  UErrorCode error = U_ZERO_ERROR;
  const int count = u_strToUpper(capitals, std::size(capitals), &letter, 1, language.code.c_str(), &error);
  return U_SUCCESS(error) ? std::u16string(capitals, count) : std::u16string(1, letter);
}

bool IsRightToLeftLetter(char32_t code) { return code >= 0x590 && FRIBIDI_IS_RTL(fribidi_get_bidi_type(code)); }

/// Going by the first letter would turn an Arabic sentence round that begins with a Latin name, and an English one
/// that begins with an Arabic name. So in a mixed paragraph the reader's language decides.
void FindDirections(std::span<Character> paragraph, const TextLanguage& language) {
  if (std::ranges::none_of(paragraph, IsRightToLeftLetter, &Character::code)) return;
  const int count = paragraph.size();
  std::vector<FriBidiChar> codes(count);
  std::vector<FriBidiCharType> types(count);
  std::vector<FriBidiBracketType> brackets(count);
  std::vector<FriBidiLevel> levels(count);
  std::ranges::transform(paragraph, codes.begin(), &Character::code);
  fribidi_get_bidi_types(codes.data(), count, types.data());
  fribidi_get_bracket_types(codes.data(), count, types.data(), brackets.data());

  const bool rightToLeft = language.rightToLeft || std::ranges::count(types, FRIBIDI_TYPE_LTR) == 0;
  FriBidiParType direction = rightToLeft ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_LTR;
  if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, levels.data())) return;
  for (int i = 0; i < count; ++i) {
    paragraph[i].level = levels[i];
    paragraph[i].inRightToLeftParagraph = rightToLeft;
  }
}

/// These show nothing by themselves: they tell how their neighbours join, or how the one before them looks.
bool SteersNeighbours(char32_t code) {
  return code > 0x7F && u_hasBinaryProperty(code, UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

void ChooseTypefaces(ShapedText& text) {
  const Typeface* previous = text.typeface;
  for (Character& character : text.characters) {
    const Typeface& weighted = text.styles[character.style].bold ? text.typeface->Bold() : *text.typeface;
    previous = character.typeface = SteersNeighbours(character.code) ? previous : &weighted.For(character.code);
  }
}

bool HasGlyphs(char32_t code) { return code != '\n' && code != RichText::kTab && code != RichText::kSprite; }

/// Colour and size don't end a run, so letters stay joined across them.
bool ShareRun(const Character& a, const Character& b) {
  return a.typeface == b.typeface && a.level == b.level && HasGlyphs(a.code) && HasGlyphs(b.code);
}

void ShapeRun(std::span<Character> run, std::vector<ShapedGlyph>& glyphs) {
  if (!HasGlyphs(run[0].code)) return;
  std::u32string codes(run.size(), 0);
  std::ranges::transform(run, codes.begin(), &Character::code);
  for (ShapedGlyph glyph : run[0].typeface->Shape(codes, run[0].level % 2)) {
    Character& character = run[glyph.character];
    if (character.glyphCount++ == 0) character.firstGlyph = glyphs.size();
    glyph.x += character.advance;
    character.advance += glyph.advance;
    glyphs.push_back(glyph);
  }
}

bool ShareCluster(const Character& before, const Character& after) {
  if (after.code < 0x300 || !HasGlyphs(before.code) || !HasGlyphs(after.code)) return false;
  // Joined Arabic letters are still typed and deleted one by one.
  const bool mergedIntoBefore = after.glyphCount == 0 && !after.typeface->IsCursive();
  return mergedIntoBefore || u_hasBinaryProperty(after.code, UCHAR_GRAPHEME_EXTEND);
}

bool MayBreakBetween(const Character& before, const Character& after, const std::vector<TextStyle>& styles) {
  if (!after.startsCluster || IsBlank(after.code) || (styles[before.style].noBreak && styles[after.style].noBreak))
    return false;
  const bool isDash = before.code == '-' || before.code == U'–' || before.code == U'—';
  const bool beforeFigure = after.code >= '0' && after.code <= '9';
  // French sets a space before these, and they must not begin a line.
  const bool closes = std::u32string_view(U"!?:;»%").find(after.code) != std::u32string_view::npos;
  return after.startsHiddenWord || (IsBlank(before.code) && !closes) || (isDash && !beforeFigure);
}

/// Calls `visit` with each stretch of characters in which all neighbours belong `together`.
void ForEachStretch(std::span<Character> characters, auto together, auto visit) {
  for (std::size_t first = 0, end = 1; first < characters.size(); first = end++) {
    while (end < characters.size() && together(characters[end - 1], characters[end])) ++end;
    visit(characters.subspan(first, end - first));
  }
}

/// Thai, Lao, Khmer and Burmese set no spaces between their words, so only a dictionary tells where these end.
bool HidesWordEnds(char32_t code) {
  return code >= 0xE00 && code <= 0xFFFF && u_getIntPropertyValue(code, UCHAR_LINE_BREAK) == U_LB_COMPLEX_CONTEXT;
}

bool ShareHiddenWords(const Character& a, const Character& b) { return HidesWordEnds(a.code) && HidesWordEnds(b.code); }

void FindHiddenWords(std::span<Character> phrase) {
  if (phrase.size() < 2) return;
  UErrorCode error = U_ZERO_ERROR;
  static const std::unique_ptr<UBreakIterator, decltype(&ubrk_close)> breaks(
      ubrk_open(UBRK_LINE, "", nullptr, 0, &error), ubrk_close);
  if (!breaks) return;
  std::u16string codes(phrase.size(), 0);
  std::ranges::transform(phrase, codes.begin(), [](const Character& character) { return char16_t(character.code); });
  ubrk_setText(breaks.get(), codes.data(), codes.size(), &error);
  for (int i = ubrk_next(breaks.get()); i != UBRK_DONE && i < std::ssize(phrase); i = ubrk_next(breaks.get()))
    phrase[i].startsHiddenWord = true;
}

}  // namespace

bool IsBlank(char32_t code) { return code == ' ' || code == '\n' || code == U'\u200B'; }

void Capitalize(RichText& text, const TextLanguage& language) {
  std::vector<RichText::Character> capitals;
  capitals.reserve(text.characters.size());
  for (const auto [code, style] : text.characters) {
    if (code == 'i' || (code > 0x7F && code <= 0xFFFF))
      for (const char16_t capital : CapitalsOf(static_cast<char16_t>(code), language))
        capitals.push_back({capital, style});
    else
      capitals.push_back({code >= 'a' && code <= 'z' ? code - 'a' + 'A' : code, style});
  }
  text.characters = std::move(capitals);
}

ShapedText::ShapedText(RichText text, const Typeface& typeface, const TextLanguage& language)
    : typeface(&typeface), styles(std::move(text.styles)) {
  characters.reserve(text.characters.size());
  glyphs.reserve(text.characters.size());
  for (const auto [code, style] : text.characters) characters.push_back({code, style});

  const auto shareParagraph = [](const Character& before, const Character&) { return before.code != '\n'; };
  ForEachStretch(characters, shareParagraph, [&](auto paragraph) { FindDirections(paragraph, language); });
  ChooseTypefaces(*this);
  ForEachStretch(characters, ShareRun, [&](auto run) { ShapeRun(run, glyphs); });
  ForEachStretch(characters, ShareHiddenWords, FindHiddenWords);
  for (std::size_t i = 1; i < characters.size(); ++i) {
    characters[i].startsCluster = !ShareCluster(characters[i - 1], characters[i]);
    characters[i].mayStartLine = MayBreakBetween(characters[i - 1], characters[i], styles);
  }
}

}  // namespace engine
