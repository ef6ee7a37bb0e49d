/*
 * These tests lay out real strings in real fonts and check where the characters end up. The
 * fixture's helpers build on each other: Shape parses the tags and shapes the text, Lay places the
 * result in a box, and Width measures a text that then sets the width of a box. Seen turns a
 * layout back into strings, one per line in visual order, which makes wrapping, cutting and
 * reordering easy to compare. Later tests look at single glyphs, caret places and the distance
 * fields from which glyphs are drawn.
 */
#include "engine/draw/text/TextLayout.h"

#include <gmock/gmock.h>

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

using Lines = std::vector<std::string>;

// With this language a phrase that mixes scripts is ordered from the right, even if it begins with
// Latin letters.
const TextLanguage kArabic{"ar", true};

class TextLayoutTest : public testing::Test {
 protected:
  static ShapedText Shape(std::string_view text, const TextLanguage& language = {}) {
    return {RichText::Tagged(text), *Typeface::Find("regular"), language};
  }
  static TextLayout Lay(std::string_view text, const TextFormat& format = {}, const TextLanguage& language = {}) {
    return {Shape(text, language), format};
  }
  // Boxes are derived from measured text, so the expectations hold for whatever widths the letters
  // of the font have.
  static float Width(std::string_view text, const TextFormat& format = {}) {
    return MeasureText(Shape(text), format).x;
  }

  /// Each line's characters as they stand from left to right, without the blanks at its edges.
  static Lines Seen(const TextLayout& layout) {
    Lines lines;
    for (const TextLayout::Line& line : layout.lines) {
      // The line's characters are copied, since sorting them in place would disturb the layout;
      // first and end are a half-open range in reading order.
      std::vector characters(layout.characters.begin() + line.first, layout.characters.begin() + line.end);
      // Left plus right is twice the centre, so this sorts by centres. The stable sort keeps
      // characters with the same centre in the order of the text.
      std::ranges::stable_sort(characters, {}, [](const auto& character) { return character.left + character.right; });
      std::u32string codes;
      for (const auto& character : characters) codes += character.code;
      lines.emplace_back(Trim(Encode(codes)));
    }
    return lines;
  }

  // This turns round single code points, so it suits words without combining marks: a mark would
  // land before its letter.
  static std::string Reversed(std::string_view text) {
    const std::u32string codes = Decode(text);
    return Encode(std::u32string(codes.rbegin(), codes.rend()));
  }

  App app;
};

TEST_F(TextLayoutTest, WrapsWhereAReaderExpects) {
  struct Case {
    std::string_view text, widest;
    Lines lines;
  };
  // The box is as wide as the second text, which often ends inside a word to show that the break
  // moves back to a better place. "a but" fits exactly, yet "but" moves down with the "!", which
  // may not begin a line. A box narrower than one letter still takes one letter per line. Thai,
  // Lao, Khmer and Burmese have no blanks between words, so their breaks must come from knowledge
  // of the words.
  const Case cases[] = {
      {"one two three", "one two", {"one two", "three"}},
      {"one   two", "one", {"one", "two"}},
      {"one\n\ntwo", "one two", {"one", "", "two"}},
      {"semi-final", "semi-fi", {"semi-", "final"}},
      {"now -250", "now -2", {"now", "-250"}},
      {"win <nobr>2 500</nobr> now", "win 2 50", {"win", "2 500", "now"}},
      {"a but !", "a but", {"a", "but !"}},
      {"0000000", "000", {"000", "000", "0"}},
      {"WW", "i", {"W", "W"}},
      {"ทีมเสือไทย", "ทีมเสือไ", {"ทีมเสือ", "ไทย"}},
      {"ທີມເສືອລາວ", "ທີມເສືອລ", {"ທີມເສືອ", "ລາວ"}},
      {"ក្រុមខ្លា", "ក្រុមខ", {"ក្រុម", "ខ្លា"}},
      {"မြန်မာအသင်း", "မြန်မာအ", {"မြန်မာ", "အသင်း"}},
      {"ทีม<nobr>เสือไทย</nobr>", "ทีมเสือไ", {"ทีม", "เสือไทย"}},
  };
  for (const Case& c : cases)
    EXPECT_EQ(Seen(Lay(c.text, {.box = {Width(c.widest), 0}, .wrap = true})), c.lines) << c.text;
}

TEST_F(TextLayoutTest, EvenLinesLeaveNoWordAlone) {
  // Filling each line in turn would leave "soon" alone on the second line, so "very" moves down to
  // join it. Line breaks in the text stay where they are, and a word too wide for the box is still
  // split at the full width.
  const struct {
    std::string_view text, widest;
    Lines lines;
  } cases[] = {{"we will be back very soon", "we will be back very", {"we will be back", "very soon"}},
               {"a word that stands for itself alone",
                "a word that stands for itself",
                {"a word that stands", "for itself alone"}},
               {"one\ntwo three", "one two three", {"one", "two three"}},
               {"a semifinalist", "semifinali", {"a", "semifinali", "st"}}};
  for (const auto& [text, widest, lines] : cases)
    EXPECT_EQ(Seen(Lay(text, {.box = {Width(widest), 0}, .wrap = true, .evenLines = true})), lines) << text;
  // The box is one line high, as the default font size is 24. What is cut is then filled up to the
  // ellipsis, rather than shortened to "we will be back" as an even first line would be.
  const Vec2 oneLine(Width("we will be back very…") + 2, 24);
  EXPECT_EQ(Seen(Lay("we will be back very soon", {.box = oneLine, .wrap = true, .ellipsis = true, .evenLines = true})),
            Lines{"we will be back very…"});
}

TEST_F(TextLayoutTest, AnEllipsisTakesThePlaceOfWhatDoesNotFit) {
  const auto cut = [](std::string_view text, Vec2 box, bool wrap) {
    return Seen(Lay(text, {.box = box, .wrap = wrap, .ellipsis = true}));
  };
  EXPECT_EQ(cut("Night Owls", {Width("Night Owls"), 24}, false), Lines{"Night Owls"});
  // The spare units in this and later widths keep rounding from deciding whether the ellipsis
  // fits.
  EXPECT_EQ(cut("Night Owls", {Width("Night O…") + 2, 24}, false), Lines{"Night O…"});
  // The blank before the ellipsis is dropped. A box only 5 high, too low for any line, still shows
  // its first one.
  EXPECT_EQ(cut("Night Owls", {Width("Night …") + 1, 5}, false), Lines{"Night…"});
  // A height of 60 has room for two lines, so the second takes the ellipsis in place of the third.
  EXPECT_EQ(cut("000 111 222", {Width("000…") + 1, 60}, true), (Lines{"000", "111…"}));
  // When not even one letter fits, the ellipsis stands alone although it is wider than the box.
  EXPECT_EQ(cut("Owls", {1, 24}, false), Lines{"…"});
  // Arabic runs to the left, so the end of the line, and with it the ellipsis, is at the left
  // edge.
  EXPECT_THAT(cut("فريق الصقور الذهبية", {90, 24}, false).at(0), testing::StartsWith("…"));
}

TEST_F(TextLayoutTest, AnEllipsisSparesAKeptEnding) {
  // The room is measured with the ending included, so the name has to give way by exactly as much
  // as ", 23" needs.
  const float room = Width("Mira H…, 23") + 1;
  const auto cut = [&](std::string_view name, const TextLanguage& language = {}) {
    const TextLayout layout =
        Lay(std::string(name) + "<keep>, 23</keep>", {.box = {room, 24}, .ellipsis = true}, language);
    EXPECT_LE(layout.size.x, room) << name;
    return Seen(layout).at(0);
  };
  EXPECT_EQ(cut("Mira Holmberg"), "Mira H…, 23");
  EXPECT_EQ(cut("Mi Ho"), "Mi Ho, 23");
  // From left to right this reads as the ending, the ellipsis, then the name backwards: the name
  // begins at the right edge and the kept ending still follows it in reading order.
  EXPECT_THAT(cut("سالم الصقور الذهبية"), testing::AllOf(testing::StartsWith("23 ,…"), testing::EndsWith("ملاس")));
  // The first letter and the language put the line in right-to-left order, but the Latin name
  // inside it still runs to the right, and the ellipsis and ending stay attached to its right end.
  EXPECT_THAT(cut("س Mira Holmberg", kArabic), testing::EndsWith("…, 23 س")) << "a phrase keeps its direction";
}

TEST_F(TextLayoutTest, ShrinksToTheLargestSizeThatFits) {
  // The width at size 40 is the measure: 0.755 of it would allow size 30.2, and the result is the
  // whole number 30.
  const float wide = Width("Tournament", {.fontSize = 40});
  const auto size = [](Vec2 box, bool wrap) {
    return Lay("Tournament", {.box = box, .fontSize = 40, .minFontSize = 14, .wrap = wrap}).fontSize;
  };
  // The font size is an upper limit, so a box twice as wide doesn't make the text grow.
  EXPECT_EQ(size({wide * 2, 100}, false), 40);
  EXPECT_EQ(size({wide * 0.755f, 100}, false), 30);
  EXPECT_EQ(size({wide * 0.755f, 100}, true), 30) << "a word shrinks before it is split";
  // Here the height decides: a line of size 22 just fits a box 22 high.
  EXPECT_EQ(size({wide, 22}, false), 22);
  // Below the minimum the text stops shrinking and runs over the box instead.
  EXPECT_EQ(size({10, 100}, false), 14);
}

TEST_F(TextLayoutTest, AlignsEachLineInTheBox) {
  const TextLayout centred = Lay("long line \nx", {.box = {300, 100}, .alignment = {0.5f, 0.5f}});
  // Character 8 is the "e" that ends "line"; the blank after it must not count. Left plus right
  // equal to 300 means a centre at 150.
  EXPECT_NEAR(centred.characters.front().left + centred.characters[8].right, 300, 0.01);
  EXPECT_NEAR(centred.characters.back().left + centred.characters.back().right, 300, 0.01);
  // Heights rise upwards, and two lines of equal height meet at the middle of the box, at 50.
  EXPECT_NEAR(centred.lines[0].bottom, 50, 0.01);

  for (const float side : {0.5f, 1.f}) {
    const TextLayout countdown = Lay("18h ", {.box = {300, 100}, .alignment = {side, 0.5f}});
    // Character 2 is the "h", so the right margin is measured from the last visible letter, not
    // from the blank after it.
    const float left = countdown.characters[0].left, right = 300 - countdown.characters[2].right;
    EXPECT_NEAR(right, side == 1 ? 0 : left, 0.01) << "the blank isn't seen";
  }
  // The box has exactly the width of the text with its blank. Centring without the blank would
  // push the "N" half a blank to the right.
  const TextLayout before = Lay("Name: ", {.box = {Width("Name: "), 100}, .alignment = {0.5f, 0.5f}});
  EXPECT_NEAR(before.characters[0].left, 0, 0.01) << "but keeps its distance from what follows the box";

  // An alignment of 1 and 0 is the bottom right corner, so the last line rests on 0 and the
  // spacing opens a gap of 7 above it.
  const TextLayout cornered = Lay("a\nbb", {.box = {300, 100}, .alignment = {1, 0}, .lineSpacing = 7});
  EXPECT_NEAR(cornered.characters.back().right, 300, 0.01);
  EXPECT_NEAR(cornered.lines[1].bottom, 0, 0.01);
  EXPECT_NEAR(cornered.lines[0].bottom - cornered.lines[1].top, 7, 0.01);
}

TEST_F(TextLayoutTest, TagsAndSpacingMoveCharacters) {
  // Three characters of half an em each, at the default size of 24, give 3 * 12 = 36.
  EXPECT_FLOAT_EQ(Width("<mspace=0.5em>Wi1</mspace>"), 36);
  EXPECT_FLOAT_EQ(Width("<size=200%>word"), 2 * Width("word"));
  EXPECT_GT(Width("<b>winner"), Width("winner"));
  // Six letters have five gaps of 3, which makes 15; nothing is added after the last letter.
  EXPECT_NEAR(Width("office", {.letterSpacing = 3}), Width("office") + 15, 0.01);
  // Arabic letters join, and spacing would tear them apart, so it is ignored there.
  EXPECT_FLOAT_EQ(Width("فريق", {.letterSpacing = 3}), Width("فريق"));
  // The place is a share of the box: 65% of 200 is 130.
  EXPECT_NEAR(Lay("3 days<pos=65%>+", {.box = {200, 0}}).characters.back().left, 130, 0.01);
  const TextLayout raised = Lay("a<voffset=0.5em>b");
  EXPECT_NEAR(raised.characters[1].baseline - raised.characters[0].baseline, 12, 0.01);
}

TEST_F(TextLayoutTest, FiguresAreEquallyWideInEveryFont) {
  for (const char* name : {"regular", "medium", "bold", "condensed", "condensed-bold"}) {
    const auto width = [&](const char* text) {
      return MeasureText({RichText::Plain(text), *Typeface::Find(name), {}}, {}).x;
    };
    // Equal widths keep a running counter or a column of numbers from shifting as its figures
    // change.
    for (const char* figures : {"1111", "7471", "2019"}) EXPECT_NEAR(width(figures), width("0000"), 0.01) << name;
  }
}

TEST_F(TextLayoutTest, OrdersMixedDirectionsByTheReadersLanguage) {
  const std::string won = "فاز", round = "جولة";
  struct Case {
    std::string text;
    TextLanguage language;
    std::string seen;
  };
  // Numbers and Latin words keep their own order inside a right-to-left line, while closing
  // punctuation moves to its left end. Without a right-to-left language, a phrase holding Latin
  // words runs to the right even if Arabic comes first, and a purely Arabic one still runs to the
  // left. The last case holds direction control characters; they become zero-width spaces, so they
  // can't turn round what follows.
  const Case cases[] = {
      {won + " 16 " + round, kArabic, Reversed(round) + " 16 " + Reversed(won)},
      {won + " Night Owls!", kArabic, "!Night Owls " + Reversed(won)},
      {"Owls " + won + ".", kArabic, "." + Reversed(won) + " Owls"},
      {won + " won 2,500.", {}, Reversed(won) + " won 2,500."},
      {won + ".", {}, "." + Reversed(won)},
      {"Night Owls!", kArabic, "Night Owls!"},
      {"evil\u202E\u2067 won 16", {}, "evil\u200B\u200B won 16"},
  };
  for (const Case& c : cases) EXPECT_EQ(Seen(Lay(c.text, {}, c.language)), Lines{c.seen}) << c.text;
}

TEST_F(TextLayoutTest, ArabicColumnsStandWhereOthersDo) {
  const TextLayout alone = Lay("فاز", {.box = {200, 0}}, kArabic);
  const TextLayout columns = Lay("فاز<pos=65%>5", {.box = {200, 0}}, kArabic);
  // The column tag must not shift the text before it: the first letter stays where it is without a
  // column.
  EXPECT_EQ(columns.characters[0].right, alone.characters[0].right);
  // The place is counted from the left edge here too, so columns line up across languages.
  EXPECT_NEAR(columns.characters.back().left, 130, 0.01);
}

TEST_F(TextLayoutTest, WrappedArabicBeginsAtTheTopRight) {
  const float width = Width("فاز Night") + 2;
  const TextLayout layout = Lay("فاز Night Owls في", {.box = {width, 0}, .wrap = true}, kArabic);
  // Lines are broken in reading order and only then reordered, so the first line holds the first
  // two words, with the Arabic one at the right.
  EXPECT_EQ(Seen(layout), (Lines{"Night " + Reversed("فاز"), Reversed("في") + " Owls"}));
  EXPECT_NEAR(layout.characters.front().right, width, 0.01);
}

TEST_F(TextLayoutTest, ArabicLettersJoinAlsoAcrossAChangeOfColour) {
  // The glyph ids tell the forms of a letter apart, as a joined letter has another glyph than one
  // standing alone.
  const auto glyphs = [](std::string_view text) {
    std::vector<unsigned> ids;
    for (const TextLayout::Glyph& glyph : Lay(text).glyphs) ids.push_back(glyph.shape.id);
    return ids;
  };
  EXPECT_NE(glyphs("ععع"), glyphs("ع ع ع"));
  // A tag changes the style but must not split the shaping, or the letters on both sides would
  // take their unjoined forms.
  EXPECT_EQ(glyphs("ع<color=red>ع</color>ع"), glyphs("ععع"));
}

TEST_F(TextLayoutTest, ALetterKeepsItsFirstEightMarks) {
  std::string text = "a";
  for (int mark = 0; mark < 60'000; ++mark) text += mark % 2 ? "\u0316" : "\u0301";
  // The letter is one byte and each of these marks two, so the first 17 bytes are the letter with
  // eight marks. The remaining 59,992 marks must add no glyphs.
  EXPECT_EQ(Lay(text + "b").glyphs.size(), Lay(text.substr(0, 17) + "b").glyphs.size());
}

TEST_F(TextLayoutTest, CapitalsFollowTheLanguage) {
  // The German "ß" becomes two letters, so the text may grow. Turkish pairs a dotted i with a
  // dotted capital and a dotless one with a dotless capital, which is why the language has to be
  // passed.
  const std::tuple<std::string_view, std::string, std::u32string> cases[] = {
      {"straße, æøå, łódź", "de", U"STRASSE, ÆØÅ, ŁÓDŹ"},
      {"lig ılık", "tr", U"LİG ILIK"},
      {"lig", "en", U"LIG"},
      {"<b>победа</b>", "ru", U"ПОБЕДА"}};
  for (const auto& [text, language, expected] : cases) {
    RichText rich = RichText::Tagged(text);
    Capitalize(rich, {language});
    std::u32string capitals;
    for (const RichText::Character character : rich.characters) capitals += character.code;
    EXPECT_EQ(Encode(capitals), Encode(expected));
  }
}

TEST_F(TextLayoutTest, EveryCaretIsFoundAgainAtItsPlace) {
  // The number is how many caret steps lead through the text. A letter and its marks are one step:
  // the Thai text has 17 code points, three of them marks, and so 14 steps. A line break is a step
  // of its own.
  const std::pair<std::string_view, int> cases[] = {{"", 0},
                                                    {"one two three\n\nfour\n", 20},
                                                    {"فريق صقر ذهبي سريع", 18},
                                                    {"ทีมเสือไทยชนะเลิศ", 14},
                                                    {"शक्ति स्त्री", 5},
                                                    {"שׁוּעָלִים", 6},
                                                    {"a\u0E48 \u094D\nb\u0301\u0E31", 4}};
  for (const auto& [text, steps] : cases) {
    const TextLayout layout = Lay(text, {.box = {90, 200}, .wrap = true});
    int taken = 0;
    // The walk ends only when stepping forward reaches the length of the text; the empty text
    // takes no step at all.
    for (int index = 0; index < Length(text); ++taken) {
      // Both ways must agree: a point 5 above the bottom of the caret's line, at its x, has to
      // lead back to the same index.
      EXPECT_EQ(layout.IndexAt({layout.CaretX(index), layout.LineOf(index).bottom + 5}), index) << text;
      const int next = layout.IndexBeside(index, 1);
      // Stepping back from the next place has to return here, or the arrow keys would stop at
      // different places in each direction.
      EXPECT_EQ(layout.IndexBeside(next, -1), index) << text;
      index = next;
    }
    EXPECT_EQ(taken, steps) << text;
  }
}

TEST_F(TextLayoutTest, TheBuildBakesAllGlyphsOfTheGamesLanguages) {
  const std::string_view text =
      "ÆØÅæøå ĄĆĘŁŃŚŹŻąćęłńśźż ĞİŞğış çñãõéèêüß¿¡œ €«»„“”…–— 0123456789 ЁЖЩЪЫЭЮЯёжщъыэюя "
      "لا الله أهلاً وسهلاً، بِطُولَة؟ ٠١٢٣ ضصثقفغعهخحج شسيبلاتنمكط ئءؤرىةوزظ";
  for (const char* name : {"regular", "medium", "bold", "condensed", "condensed-bold"})
    for (const TextLayout::Glyph& glyph : TextLayout({RichText::Plain(text), *Typeface::Find(name), {}}, {}).glyphs) {
      // Glyph 0 is what a font gives for a character it lacks.
      EXPECT_NE(glyph.shape.id, 0u) << name << ", character " << glyph.character;
      // The field is asked of the glyph's own typeface, which needn't be the one that the text was
      // shaped with.
      EXPECT_FALSE(glyph.typeface->BakedField(glyph.shape.id).texels.empty()) << name << ", " << glyph.character;
    }
}

TEST_F(TextLayoutTest, NamesMayBeWrittenInAnyLetters) {
  for (const char* name : {"regular", "condensed-bold"})
    for (const char* text : {"战队名称", "チームかな「ー」", "팀이름ㅋ", "🏆🔥😀♥", "A战팀🔥ع"}) {
      const TextLayout layout({RichText::Plain(text), *Typeface::Find(name), {}}, {});
      // Each of these texts has one glyph per code point, so nothing was dropped or merged.
      EXPECT_EQ(int(layout.glyphs.size()), Length(text)) << text;
      for (const TextLayout::Glyph& glyph : layout.glyphs) {
        EXPECT_NE(glyph.shape.id, 0u) << name << ", " << text << ", character " << glyph.character;
        EXPECT_FALSE(glyph.typeface->MakeField(glyph.shape.id).texels.empty()) << text << ", " << glyph.character;
      }
    }
  // A picture's variation mark, skin tone and joiner.
  EXPECT_FLOAT_EQ(Width("♥\uFE0F!"), Width("♥!"));
  EXPECT_FLOAT_EQ(Width("👍🏽!"), Width("👍!"));
  // The joined pair is as wide as its two pictures side by side: only the joiner itself takes no
  // room.
  EXPECT_FLOAT_EQ(Width("👩\u200D🚀"), Width("👩🚀"));
}

TEST_F(TextLayoutTest, EachScriptHasItsLettersMarksAndCapitals) {
  for (const char* text :
       {"Հայկական թիմ ՀԱՅԿԱԿԱՆ ԹԻՄ", "বাংলা শক্তি স্ত্রী", "हिन्दी क्षत्रिय र्कि", "የኢትዮጵያ ቡድን", "ქართული გუნდი ᲥᲐᲠᲗᲣᲚᲘ",
        "ગુજરાતી શક્તિ", "ਪੰਜਾਬੀ ਸ਼੍ਰੀ", "שׁוּעָלִים", "ಕನ್ನಡ ಲಕ್ಷ್ಮಿ", "ខ្លាខ្មែរស្ត្រី", "ທີມເສືອນ້ຳ", "മലയാളം ശക്തി", "မြန်မာကျားကြွက်",
        "සිංහල ශ්‍රී", "தமிழ் ஸ்ரீ", "తెలుగు శక్తి స్త్రీ", "ทีมเสือน้ำญี่ปุ่น"}) {
    // These texts are shaped without naming a language, so each script must be recognised from its
    // letters.
    const TextLayout layout = Lay(text);
    EXPECT_FALSE(layout.glyphs.empty());
    for (const TextLayout::Glyph& glyph : layout.glyphs) {
      EXPECT_NE(glyph.shape.id, 0u) << text << ", character " << glyph.character;
      EXPECT_FALSE(glyph.typeface->MakeField(glyph.shape.id).texels.empty()) << text << ", " << glyph.character;
    }
  }
}

TEST_F(TextLayoutTest, AFieldHoldsTheDistanceToTheOutline) {
  const Typeface& bold = *Typeface::Find("bold");
  // The letter is a plain upright bar, so along the middle row the nearest outline is simply its
  // left or right side.
  const ShapedGlyph bar = bold.Shape(U"I", false).at(0);
  for (const DistanceField& field : {bold.BakedField(bar.id), bold.MakeField(bar.id)})
    for (int x = 1; x + 1 < field.box.width; ++x) {
      // Half is added because a texel holds the distance at its centre.
      const float at = field.box.left + x + 0.5f;
      const float exact =
          std::min(at - bar.left * DistanceField::kTexelsPerEm, bar.right * DistanceField::kTexelsPerEm - at);
      // A byte covers the range from minus kSpread to plus kSpread: 0 is farthest outside, 127.5
      // lies on the outline and 255 gives 255 / 127.5 - 1 = 1, a full kSpread inside.
      const float stored =
          (field.texels.at(field.box.height / 2 * field.box.width + x) / 127.5f - 1) * DistanceField::kSpread;
      EXPECT_NEAR(stored, exact, 0.1) << x;
    }
}

}  // namespace
}  // namespace engine
