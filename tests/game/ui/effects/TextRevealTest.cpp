/*
 * Checks effects that reveal a text character by character, by a timed fade, a slide or a
 * typewriter. Reveal builds a label with one effect inside it, and Opacities reads the alpha that
 * the effect wrote into the corner colours of each character. The tests compare these values at
 * chosen moments, also after the text is replaced or the label is switched off and on.
 */
#include "engine/ui/Label.h"
#include "game/Engine.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {
namespace {

using testing::Each;
using testing::ElementsAre;

class TextRevealTest : public DrivenTest {
 protected:
  void Reveal(const std::string& text, const std::string& effect) {
    label = Show("<text text=\"" + text + "\">" + effect + "</text>")->Get<Label>();
  }
  /// Of each character, in hundredths: at its left side unless told.
  std::vector<int> Opacities(int corner = 0) {
    std::vector<int> all;
    for (const CharacterQuad& character : label->Characters())
      all.push_back(std::lrint(character.colors[corner].a * 100));
    return all;
  }

  Ref<Label> label;
};

TEST_F(TextRevealTest, TheFirstRunShowsTheWholeTextAlsoWhenItCameAfterTheEnable) {
  for (const char* effect :
       {R"(<TextAnimateTweenEffect TweenTime="1"/>)",
        R"(<TextAnimateTweenEffect TweenTime="1" UseGradientFade="false"/>)",
        R"(<TextColorFadeTweenEffect tweenTime="1"/>)",
        R"(<TextColorFadeTweenEffect tweenTime="1" GradientFade="false"/>)", "<TextColorFadeEffect/>"}) {
    SCOPED_TRACE(effect);
    Reveal("ab", effect);
    // The effect was enabled with two characters and now has to cover twenty. Had it kept the old
    // count, the last characters would not run from 0 to 100 as checked below.
    label->SetText("abcdefghijklmnopqrst");
    EXPECT_THAT(Opacities(), Each(0));
    driver.Wait(0.3);
    EXPECT_EQ(Opacities().front(), 100);
    EXPECT_EQ(Opacities().back(), 0);
    driver.Wait(1);
    EXPECT_THAT(Opacities(), Each(100));
  }
}

TEST_F(TextRevealTest, TheSoftEdgeRunsOnFromOneCharacterToTheNext) {
  Reveal("abcdefghij", R"(<TextColorFadeTweenEffect tweenTime="12"/>)");
  driver.WaitFrames();
  EXPECT_THAT(Opacities(0), ElementsAre(100, 0, 0, 0, 0, 0, 0, 0, 0, 0));
  EXPECT_THAT(Opacities(2), Each(0));
  driver.Wait(2);
  EXPECT_THAT(Opacities(0), ElementsAre(100, 50, 0, 0, 0, 0, 0, 0, 0, 0));
  driver.Wait(4);
  EXPECT_THAT(Opacities(0), ElementsAre(100, 100, 100, 100, 70, 30, 0, 0, 0, 0));
  // The right side of each character has the value of the left side of the next: the fourth ends
  // at 70 and the fifth begins at 70. This keeps the soft edge free of jumps.
  EXPECT_THAT(Opacities(2), ElementsAre(100, 100, 100, 70, 30, 0, 0, 0, 0, 0));
}

TEST_F(TextRevealTest, CharactersSlideInBehindTheReveal) {
  // Equal letters share the same bottom line, so each height can be measured against the first
  // character.
  Reveal("HHHHHH", R"(<TextAnimateTweenEffect TweenTime="8" Offset="0 -20" UseWobbleEffect="false"/>)");
  const float baseline = label->Characters()[0].corners[0].y;
  driver.Wait(3);
  std::vector<int> heights;
  for (const CharacterQuad& character : label->Characters())
    heights.push_back(std::lrint(character.corners[0].y - baseline));
  // The height follows the opacity: at 50 percent half of the offset of -20 remains, and the
  // fourth character, just starting, has all of it. The last two have not been reached and are
  // still in their normal place, but invisible.
  EXPECT_THAT(heights, ElementsAre(0, 0, -10, -20, 0, 0));
  EXPECT_THAT(Opacities(), ElementsAre(100, 100, 50, 0, 0, 0));
}

TEST_F(TextRevealTest, ADisableStopsItAndAnEnableBeginsAnew) {
  Reveal("abcdef", R"(<TextAnimateTweenEffect TweenTime="8"/>)");
  driver.Wait(3);
  label->SetActive(false);
  driver.Wait(3);
  // The values are those of three seconds, although six have passed: a disabled effect neither
  // goes on nor jumps to its end.
  EXPECT_THAT(Opacities(), ElementsAre(100, 100, 50, 0, 0, 0));
  label->SetActive(true);
  EXPECT_THAT(Opacities(), Each(0));
  driver.Wait(1);
  // One second after the restart the first character is half visible. Had the effect resumed, more
  // of them would show.
  EXPECT_THAT(Opacities(), ElementsAre(50, 0, 0, 0, 0, 0));
}

TEST_F(TextRevealTest, TheTypewriterShowsTwoCharactersAndThenOneAFrame) {
  Reveal("abcde", "<TextColorFadeEffect/>");
  driver.WaitFrames();
  EXPECT_THAT(Opacities(), ElementsAre(100, 100, 0, 0, 0));
  // Progress is counted in frames, not seconds: two characters in the first frame and one in each
  // after it make four after three frames.
  driver.WaitFrames(2);
  EXPECT_THAT(Opacities(), ElementsAre(100, 100, 100, 100, 0));
}

}  // namespace

}  // namespace vexa
