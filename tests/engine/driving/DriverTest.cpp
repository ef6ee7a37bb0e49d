/*
 * These tests run driving scripts against a small page and check what a player could read and
 * touch. Each DriverProbe writes the clicks, drags and keys it receives into its own label, so the
 * page's texts become the record of what got through. A script goes through Run, which returns
 * what its commands print, while failures come out as a DriverError. The last test checks how
 * command line options are refused.
 */
#include <sstream>

#include "engine/core/Text.h"
#include "engine/draw/Screen.h"
#include "engine/driving/CommandLine.h"
#include "engine/driving/Script.h"
#include "engine/platform/Files.h"
#include "engine/platform/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

/// Writes what reaches it into the label below it.
class DriverProbe : public Component, public ClickHandler, public DragHandler {
  COMPONENT(DriverProbe)

  void OnPointerClick(const PointerEvent&) override { Note("!"); }
  void OnEndDrag(const PointerEvent& event) override {
    // Only the vertical distance is noted, from the press to the release, positive upwards.
    Note(Format(" dragged {0}", std::lround(event.position.y - event.pressPosition.y)));
  }
  void Update() override {
    for (const InputEvent& event : Input::Events()) {
      // One probe on the page reads keys; without this check each probe would note the same
      // typing.
      if (!readsKeys) return;
      if (event.kind == InputEvent::Kind::KeyDown) Note(Format("[{0}{1}]", event.control ? "^" : "", event.key));
      Note(event.text);
    }
  }
  // The label's tags are stripped and the result is set as plain text, so "<b>Yes</b>" turns into
  // "Yes!" after a click.
  void Note(const std::string& text) { caption->SetPlainText(caption->TextWithoutTags() + text); }

  Needed<Label> caption;
  bool readsKeys = false;
};
DESCRIBE_COMPONENT(DriverProbe, Component, caption, readsKeys)

class DriverTest : public DrivenTest {
 protected:
  DriverTest() {
    // The Dialog comes last and so lies on top, spanning x from -620 to -180. It covers the first
    // "ok" entirely and "half" up to -180, its centre at -200 included, leaving only the right
    // part to a finger. "clipped" lies outside its mask, "far" beyond the screen, and the last
    // three texts are hidden in three different ways: inactive, transparent, and on a canvas
    // turned off.
    Show(R"(
      <object name="Page" fill="0">
        <image name="ok" at="-400 0" size="200 100"><DriverProbe/><text name="caption" text="Covered"/></image>
        <image name="half" at="-200 0" size="300 100"><DriverProbe/><text name="caption" text="Half"/></image>
        <image name="far" at="2000 0" size="100 100"/>
        <object name="rows" at="300 0">
          <image name="row" at="0 100" size="200 90"><DriverProbe/><text name="caption" text="1/2"/></image>
          <image name="row" size="200 90"><DriverProbe readsKeys="true"/><text name="caption" text="2/2"/></image>
        </object>
        <object at="0 300" size="50 50"><RectMask/>
          <image name="clipped" at="200 0" size="50 50"><DriverProbe/><text name="caption"/></image>
        </object>
        <text name="hidden" active="false" text="Hidden"/>
        <object name="faded"><CanvasGroup alpha="0"/><text name="note" text="Faded"/></object>
        <object name="off"><Canvas enabled="false"/><text name="unlit" text="Unlit"/></object>
        <image name="Dialog" at="-400 0" size="440 500" color="#FF0000">
          <image name="ok" at="0 -150" size="200 100"><DriverProbe/><text name="caption" text="&lt;b>Yes&lt;/b>"/></image>
        </image>
      </object>)");
    driver.WaitFrames();
  }

  std::string Run(std::string_view text) {
    std::ostringstream out;
    Script(text).Run(driver, out);
    return out.str();
  }
};

TEST_F(DriverTest, ReadsOnlyWhatAPlayerCould) {
  // A text under the Dialog is still read, but hidden, faded, unlit and empty ones are not.
  EXPECT_THAT(driver.Texts(), ElementsAre("Covered", "Half", "1/2", "2/2", "Yes"));
  // A path may skip levels, so "Page/Dialog/caption" finds the caption inside "ok". Indexes count
  // from 0 among the matches, and a text after "text:" may itself hold a slash. "ok/ok" finds
  // nothing, as neither "ok" lies inside the other.
  const std::pair<const char*, size_t> counts[] = {
      {"Page", 1},   {"ok", 2},    {"Page/Dialog/caption", 1}, {"rows/ok", 0}, {"row[1]", 1},      {"row[2]", 0},
      {"hidden", 0}, {"unlit", 0}, {"rows/text:1/2", 1},       {"ok/ok", 0},   {"row/caption", 2},
  };
  for (const auto& [path, count] : counts) EXPECT_EQ(driver.FindAll(path).size(), count) << path;
}

TEST_F(DriverTest, TapsWhereAFingerGetsThroughAtAnySizeAndRate) {
  // Each round taps once, so three rounds leave three marks. The first "ok" is covered, so the tap
  // goes to the one in the Dialog; for "half" the driver has to find a point away from its covered
  // centre. A tap on a caption reaches the probe on the row around it.
  for (const char* screen : {"", "size 2400 1080; fps 60", "size 512 384; fps 5"})
    Run(Format("{0}; tap ok; tap half; tap row[1]/caption", screen));
  EXPECT_THAT(driver.Texts(), ElementsAre("Covered", "Half!!!", "1/2", "2/2!!!", "Yes!!!"));
}

TEST_F(DriverTest, AScriptDragsTypesWaitsAndPrints) {
  const double start = Clock::GameTime();
  Run("wait 2; wait 15 frames; pause 3600");
  // The two seconds and 15 frames add up to 2.5 s, which makes a frame 1/30 s.
  EXPECT_NEAR(Clock::GameTime() - start, 2.5, 1e-6);
  // The pause moves the wall clock by its 3600 s but leaves the game time alone.
  EXPECT_NEAR(Clock::Utc() - kStartUtc - start, 3602.5, 1e-3);

  // The first row lies 100 above the second, hence -100; the swipe gives -40 and the move by hand
  // 20. Inside quotes a semicolon and a hash are plain text, outside they end a command and begin
  // a comment. Waiting for no "hidden" succeeds at once, as an inactive object doesn't count.
  EXPECT_EQ(Run(R"(
    # a comment; tap nothing
    drag row[0] row[1]; swipe row[0] 0,-40   # another
    press 940,460; move 940,480; release
    type 'é; "#"'; key ctrl+a
    wait for "text:Half"; wait for no hidden; expect no hidden; expect Dialog says Yes
    texts rows
    tree Dialog)"),
            "1/2 dragged -100 dragged -40 dragged 20\n"
            "2/2é; \"#\"[^a]\n"
            "Dialog\n  ok\n    caption \"Yes\"\n");
}

TEST_F(DriverTest, AScriptHasTheCommandsThatItsUserAdds) {
  // The pattern is also the check: words in capitals stand for values, the part in brackets may be
  // left out, and COUNT takes only a number. The command receives the values alone, so "greet Ann
  // times 2" arrives as "Ann" and "2".
  Script::Add(
      {"greet NAME [times COUNT]", [](const Script::Call& call) { call.out << Join(call.words, "*") << '\n'; }});
  EXPECT_EQ(Run("greet Ann; greet Ann times 2"), "Ann\nAnn*2\n");
  for (const char* slip : {"greet", "greet Ann times", "greet Ann times x", "greet Ann twice 2"})
    EXPECT_THAT([&] { Run(slip); }, ThrowsMessage<DriverError>(HasSubstr("expected greet NAME [times COUNT]"))) << slip;
}

TEST_F(DriverTest, APictureShowsTheScreenAtItsSize) {
  Run(Format("size 640 360; picture '{0}/new/shot.png'", data.Path()));
  const Bitmap picture = Bitmap::FromPng(Files::Read("new/shot.png").value()).value();
  EXPECT_EQ(picture.Size(), (PixelSize{640, 360}));
  // Taking the page as 1280 by 720 drawn at half size, the Dialog fills x from 10 to 230 and y
  // from 55 to 305. The first point lies on its red, the second outside it on the empty
  // background.
  EXPECT_EQ(picture.At(120, 80), (Pixel{255, 0, 0, 255}));
  EXPECT_EQ(picture.At(120, 20), (Pixel{0, 0, 0, 255}));
}

TEST_F(DriverTest, EachFailureNamesItsLineAndItsReason) {
  const std::pair<const char*, const char*> cases[] = {
      {"tap ok\n\njump", "script:3: jump: there is no such command"},
      {"tap ok; wait soon", "script:1: wait soon: expected wait SECONDS, or wait COUNT frames"},
      {"tap ok; fps 0", "expected fps COUNT"},
      {"tap ok; type 'a", "script:1: a quote isn't closed"},
      {"\ntap rows/okay", "script:2: tap rows/okay: nothing in Showcase/Page(Clone)/rows is named \"okay\""},
      {"tap hidden", "Page(Clone)/hidden is there, but turned off"},
      {"tap ok[0]", "a finger on Showcase/Page(Clone)/ok would land on Showcase/Page(Clone)/Dialog"},
      {"tap clipped", "would land on nothing"},
      {"tap far", "far is off the screen"},
      {"tap rows/text:3", "they say: 1/2 | 2/2"},
      {"release", "no finger is down"},
      {"expect half says Whole", "it says \"Half\""},
      {"expect no Dialog", "Dialog is there"},
      {"wait for never", "after 30 s, nothing is named \"never\""},
      {"wait for no Dialog", "Dialog is still there"},
      {"picture /dev/null/shot.png", "script:1: picture"},
  };
  for (const auto& [script, message] : cases)
    EXPECT_THAT([&] { Run(script); }, ThrowsMessage<DriverError>(HasSubstr(message))) << script;
  // The scripts with a slip begin with "tap ok", which would have left "Yes!" here had any of them
  // started.
  EXPECT_EQ(driver.Text("Dialog"), "Yes") << "a script with a slip in it began to run";
}

TEST(CommandLine, RefusesWhatItCannotFollow) {
  // The arguments come without the program's name. A script given with --do is parsed right away,
  // so its mistakes are reported together with those of the options.
  const std::pair<std::vector<const char*>, const char*> cases[] = {
      {{"--shwo", "A"}, "unknown option --shwo"},
      {{"--picture"}, "--picture takes FILE"},
      {{"--size", "1280"}, "--size takes"},
      {{"--size", "0x720"}, "--size takes"},
      {{"--set", "api-url"}, "--set takes"},
      {{"--script", "/no/such/file"}, "can't read the script"},
      {{"--do", "tap"}, "--do:1: tap: expected tap PLACE"},
  };
  for (const auto& [arguments, message] : cases)
    EXPECT_THAT([&] { CommandLine::Parse(arguments); }, ThrowsMessage<std::runtime_error>(HasSubstr(message)));
}

}  // namespace
}  // namespace engine
