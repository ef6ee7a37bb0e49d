#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/draw/text/RichText.h"
#include "engine/draw/text/Typeface.h"

namespace engine {

/// What setting text must know of the reader's language.
struct TextLanguage {
  std::string code = "en";   ///< Decides on capitals: in "tr" that of "i" is "İ".
  bool rightToLeft = false;  ///< The direction of paragraphs that hold letters of both.
};

/// Turns the text into capitals. Some characters become several: "ß" is "SS".
void Capitalize(RichText& text, const TextLanguage& language);

/// A text whose characters have their glyphs, directions and chances of a line break: all that holds at any font size
/// and in any box.
struct ShapedText {
  ShapedText(RichText text, const Typeface& typeface, const TextLanguage& language);

  struct Character {
    char32_t code;
    int style;
    const Typeface* typeface = nullptr;
    int firstGlyph = 0, glyphCount = 0;
    float advance = 0;       ///< In em.
    std::uint8_t level = 0;  ///< Its depth of embedding; odd ones run right to left.
    bool inRightToLeftParagraph = false;
    /// Whether a caret may stand before it: not between a letter and its marks, nor within a merged syllable.
    bool startsCluster = true;
    bool startsHiddenWord = false;  ///< In a script that sets no spaces.
    bool mayStartLine = false;
  };

  const Typeface* typeface;
  std::vector<Character> characters;  ///< In the order in which they are read.
  std::vector<TextStyle> styles;
  std::vector<ShapedGlyph> glyphs;  ///< Their `x` counts from their character's left edge.
};

/// Spaces and line ends: what a line may end with and not be the wider for it.
bool IsBlank(char32_t code);

}  // namespace engine
