/*
 * These tests check how tagged text is parsed into characters, each holding an index into a list
 * of styles. StyleOf parses a text and returns the style of one letter, so a test can ask what was
 * in force at that place. StripTags gives the visible text, and Resolve turns a relative size or
 * raise into a number for a given base size.
 */
#include "engine/draw/text/RichText.h"

#include <gtest/gtest.h>

#include "engine/core/App.h"

namespace engine {
namespace {

// The first match wins, so each text probes with a letter that doesn't occur earlier among its
// visible characters.
TextStyle StyleOf(std::string_view text, char letter) {
  const RichText parsed = RichText::Tagged(text);
  for (const RichText::Character character : parsed.characters)
    if (character.code == char32_t(letter)) return parsed.styles.at(character.style);
  throw std::out_of_range("no such letter");
}

TEST(RichText, KnownTagsVanishAndAllElseIsShown) {
  App app;
  // A tag vanishes only if both its name and its value are understood; otherwise it stays in the
  // text letter for letter, as with a size of -4 or 99999.
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"a<br>b", "a\nb"},
      {"<B><i><s><nobr>x</nobr></s></i></B>", "x"},
      {"<size=80%><color=\"red\"><#6fff00><voffset=-1.6em><mspace=0.5em>x", "x"},
      {"3 days<pos=65%>+5%", "3 days +5%"},
      {"<color=accent>x", "x"},
      {"<sprite=1> 250", " 250"},
      {"</color></b>x", "x"},
      {"<<b>x", "<x"},
      {"a < b > c", "a < b > c"},
      {"<u>x</u>", "<u>x</u>"},
      {"<>", "<>"},
      {"<b", "<b"},
      {"<жирный>", "<жирный>"},
      {"<color=#12345>", "<color=#12345>"},
      {"<color=#GGGGGG>", "<color=#GGGGGG>"},
      {"<color=nosuch>", "<color=nosuch>"},
      {"<size=>", "<size=>"},
      {"<size=-4>", "<size=-4>"},
      {"<size=nan>", "<size=nan>"},
      {"<size=99999>", "<size=99999>"},
      {"<sprite=../x>", "<sprite=../x>"},
      {"<sprite=-1>", "<sprite=-1>"},
  };
  for (const auto& [text, shown] : cases) EXPECT_EQ(StripTags(text), shown) << text;
}

TEST(RichText, AClosingTagBringsBackTheOuterValue) {
  // The colour closes before the size opened inside it, so each kind of tag must keep its own
  // stack.
  const std::string_view text = "<color=red>a<#0000FF80><size=18>b<size=50%>c</size>d</color>e</size></color>f";
  EXPECT_EQ(StyleOf(text, 'a').color, (Color{1, 0, 0, 1}));
  EXPECT_EQ(StyleOf(text, 'b').color, Color::FromBytes(0, 0, 255, 128));
  EXPECT_EQ(StyleOf(text, 'e').color, (Color{1, 0, 0, 1}));
  EXPECT_EQ(StyleOf(text, 'f').color, std::nullopt);
  // A percentage counts from the base size of 40, not from the enclosing 18, which would give 9.
  EXPECT_EQ(StyleOf(text, 'c').size.Resolve(40), 20);
  EXPECT_EQ(StyleOf(text, 'd').size.Resolve(40), 18);
  EXPECT_EQ(StyleOf(text, 'f').size.Resolve(40), 40);
}

TEST(RichText, AnEmIsTheSizeInForceWhereTheTagStands) {
  // With no size tag before it, 1.5em is 1.5 * 40 = 60; after a size of 10 it is 15.
  EXPECT_EQ(StyleOf("<voffset=1.5em><size=10>x", 'x').raise.Resolve(40), 60);
  EXPECT_EQ(StyleOf("<size=10><voffset=1.5em>x", 'x').raise.Resolve(40), 15);
}

TEST(RichText, EscapedTextShowsAsWrittenAndChangesNothingAroundIt) {
  // The lone "<" is followed by "b>" in the spliced text, so unescaped it would become a bold tag.
  for (const std::string name : {"</color><size=900>", "<lt>", "<sprite=1><br>", "<", "Zoë <3"}) {
    const std::string spliced = "<color=red>" + EscapeTags(name) + "b>!</color>";
    EXPECT_EQ(StripTags(spliced), name + "b>!");
    EXPECT_EQ(StyleOf(spliced, '!').color, (Color{1, 0, 0, 1})) << name;
  }
}

}  // namespace
}  // namespace engine
