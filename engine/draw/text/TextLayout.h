#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/text/ShapedText.h"

namespace engine {

/// How a text is set in its box. A box without width or height doesn't limit the text that way.
struct TextFormat {
  Vec2 box{0};
  Vec2 alignment{0, 1};  ///< From (0, 0), bottom left, to (1, 1), top right.
  float fontSize = 24;
  float minFontSize = 0;  ///< When above 0, the text shrinks down to this to fit the box.
  float letterSpacing = 0, lineSpacing = 0;
  bool wrap = false, ellipsis = false;
  /// Whether two or three wrapped lines become about as long as each other, so that no word stands alone on the last.
  bool evenLines = false;
};

/// The width and height that `text` takes at the full font size, whatever the box's height.
Vec2 MeasureText(const ShapedText& text, const TextFormat& format);

/// A text broken into lines and placed. Coordinates count from the box's lower left corner.
struct TextLayout {
  TextLayout(const ShapedText& text, const TextFormat& format);

  struct Character {
    char32_t code;
    int style;
    float left = 0, right = 0;  ///< Its share of the line.
    float baseline = 0;
    float size;
    bool rightToLeft;
    bool startsCluster;
  };
  struct Glyph {
    const Typeface* typeface;
    ShapedGlyph shape;
    int character;
    Vec2 origin;
  };
  struct Line {
    int first, end;  ///< Its characters, with the blanks and the "\n" at its end.
    float start;     ///< The edge at which reading begins.
    float bottom, top;
    bool rightToLeft;
  };

  /// The line that holds the caret before character `index`.
  const Line& LineOf(int index) const;
  /// The x of the caret before character `index`, which may also be the number of characters.
  float CaretX(int index) const;
  /// The caret index nearest to a point.
  int IndexAt(Vec2 point) const;
  /// The next caret index before (-1) or behind (1) `index`, past a letter with all its marks.
  int IndexBeside(int index, int direction) const;

  std::vector<Character> characters;  ///< In reading order; without those that an ellipsis replaces, with the ellipsis.
  std::vector<Glyph> glyphs;          ///< Those with ink, in the order of their characters.
  std::vector<Line> lines;            ///< At least one.
  Vec2 size{0};
  float fontSize;  ///< After shrinking.

 private:
  bool HoldsCaret(int index) const;
};

}  // namespace engine
