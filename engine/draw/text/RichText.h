#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

/// A length written in a tag. It may depend on the label, which isn't known yet when the tags are read.
struct TextLength {
  float units = 0;
  float ofFontSize = 0;
  float ofWidth = 0;

  float Resolve(float fontSize, float width = 0) const { return units + ofFontSize * fontSize + ofWidth * width; }
};

/// What the tags around a character make of it.
struct TextStyle {
  TextLength size{.ofFontSize = 1};
  TextLength raise;                     ///< `<voffset>`
  std::optional<TextLength> cellWidth;  ///< `<mspace>`
  std::optional<Color> color;
  bool bold = false, italic = false, struck = false, noBreak = false;
  bool kept = false;  ///< `<keep>`
  int sprite = -1;    ///< The number of a `RichText::kSprite`.
  TextLength tab;     ///< Where a `RichText::kTab` leads.
};

/// A text with its tags read: the characters to show, each with its style.
struct RichText {
  static constexpr char32_t kSprite = U'\uFFFC';  ///< Stands for `<sprite=…>`.
  static constexpr char32_t kTab = U'\t';         ///< Stands for `<pos=…>`.

  /// Reads the tags of `text`; what is no known tag with a sound value stays as text.
  static RichText Tagged(std::string_view text);
  /// Takes `text` as it stands.
  static RichText Plain(std::string_view text);

  struct Character {
    char32_t code;
    int style;
  };
  std::vector<Character> characters;
  std::vector<TextStyle> styles;
};

/// Makes a player's or a server's text safe to splice into a tagged one: it shows as written, and opens no tag.
std::string EscapeTags(std::string_view text);

/// What a reader sees of a tagged text: no tags, no pictures, `<br>` as "\n" and `<pos>` as a space.
std::string StripTags(std::string_view text);

}  // namespace engine
