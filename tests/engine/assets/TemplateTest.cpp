/*
 * Checks how XML templates are parsed, copied and bound to the fields, events and methods of
 * components. Small components described by macros offer fields of several kinds, and Board
 * records the calls it gets. The fixture writes styles and the template Parts/Card before each
 * test; tests then build pages from inline XML and compare the resulting objects, or read the
 * faults from the exception or the log.
 */
#include "engine/assets/Template.h"

#include <gmock/gmock.h>

#include "engine/assets/Styles.h"
#include "engine/assets/XmlFile.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "tests/engine/support/AssetTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

ENUM(Mood, Calm, Wild);

class Swatch : public Component {
  COMPONENT(Swatch)

 public:
  std::string caption;
  Color color;
  std::optional<Color> glow;
  std::vector<Color> ramp;
  int count = 0;
  Mood mood = Mood::Calm;
  Optional<Template> row;
};
DESCRIBE_COMPONENT(Swatch, Component, caption, color, glow, ramp, count, mood, row)

class Knob : public Component {
  COMPONENT(Knob)

 public:
  Event<> onTap;
  Event<int> onTurn;
};
DESCRIBE_COMPONENT(Knob, Component, onTap, onTurn)

struct Shelf {
  std::string title;
  Needed<Swatch> sample;
  std::vector<int> sizes;
};
DESCRIBE(Shelf, title, sample, sizes)

struct Corner {
  float radius = 0;
  Optional<Object> pin;
};
DESCRIBE(Corner, radius, pin)

class Board : public Component {
  COMPONENT(Board)

 public:
  void Ping() { calls.push_back("Ping"); }
  void Pick(int index) { calls.push_back("Pick " + std::to_string(index)); }
  void Say(const std::string& text) { calls.push_back("Say " + text); }

  Optional<Swatch> head;
  Optional<Object> holder;
  // Filled from objects named "dots 0", "dots 1" and so on up to the first gap, or from a list of
  // paths in the attribute.
  std::vector<Optional<Swatch>> dots;
  // Binding leaves a plain Ref alone, and setting it in XML is a fault.
  Ref<Swatch> current;
  Corner corner;
  std::vector<Shelf> shelves;
  std::map<Mood, Color> tints;
  std::vector<std::string> lines;
  std::vector<std::string> calls;
};
// An event can only call a method that is listed here. The record in calls is left out, as it
// belongs to the tests.
DESCRIBE_COMPONENT(Board, Component, head, holder, dots, current, corner, shelves, tints, lines, Ping, Pick, Say)

class Demanding : public Component {
  COMPONENT(Demanding)

 public:
  // Without a path, an object named "face" or a Swatch on the same object will do; finding neither
  // is a fault.
  Needed<Swatch> face;
};
DESCRIBE_COMPONENT(Demanding, Component, face)

class TemplateTest : public AssetTest {
 protected:
  // The colour "faint" is accent at half opacity, and a style shares its name. The style "title"
  // takes caption and colour from body but sets its own count.
  TemplateTest() {
    Write("styles.xml", R"(<styles>
      <color name="accent" value="#FF0000"/>
      <color name="faint" value="accent 0.5"/>
      <style name="body" caption="body" count="1" color="accent"/>
      <style name="title" based="body" count="2"/>
      <style name="faint" color="faint"/>
    </styles>)");
    Write("Parts/Card.xml", R"(<object name="Card" size="200 100">
      <Board/> <Knob onTap="Board.Ping"/>
      <object name="head"><Swatch caption="card" count="7"/></object>
      <object name="frame" fill="0"><object name="content" layer="9"/></object>
    </object>)");
  }

  /// A copy under a parent of 1000 × 500. The template is gone by then, so a reference into it would read as none.
  Ref<Object> Build(const std::string& xml) {
    const Ref<Object> parent = Object::Create("parent");
    parent->SetSize({1000, 500});
    return Template::Parse(xml)->Instantiate(parent);
  }

  // Parses under the name T, so faults begin with "T.xml". Text that parses gives "none", which a
  // failed comparison then shows.
  static std::string FaultsOf(const std::string& xml) {
    try {
      Template::Parse(xml, "T");
      return "none";
    } catch (const BrokenAsset& broken) {
      return broken.what();
    }
  }
};

// The rectangle's local min and max in the world, packed as x, y, x, y. They aren't sorted: in a
// mirrored or turned object min may lie to the right of max.
Vec4 Corners(const Object& object) {
  return {Vec2(object.PointToWorld({object.LocalRect().min, 0})),
          Vec2(object.PointToWorld({object.LocalRect().max, 0}))};
}

TEST_F(TemplateTest, PlacesObjects) {
  // The parent spans -500 to 500 across and -250 to 250 up, so a place of "10 -20" and a size of
  // 100 by 40 give x from 10 - 50 = -40 to 60. Without a pivot of its own an object takes the
  // anchor's: top-left puts its top-left corner at (-490, 230). Fill counts left, top, right,
  // bottom, so "1 2 3 4" ends at 500 - 3 = 497 and 250 - 2 = 248. Scale leaves those edges in
  // place, though a negative one swaps min and max.
  const std::pair<std::string, Vec4> cases[] = {
      {R"(<object at="10 -20" size="100 40"/>)", {-40, -40, 60, 0}},
      {R"(<object size="100 40" at="10 -20" anchor="top-left"/>)", {-490, 190, -390, 230}},
      {R"(<object pivot="center" anchor="bottom-right" size="40"/>)", {480, -270, 520, -230}},
      {R"(<object anchor="top-stretch" size="-20 50"/>)", {-490, 200, 490, 250}},
      {R"(<object anchor="right-stretch" size="50 0"/>)", {450, -250, 500, 250}},
      {R"(<object anchor="0 0 0.5 1"/>)", {-500, -250, 0, 250}},
      {R"(<object fill="10"/>)", {-490, -240, 490, 240}},
      {R"(<object fill="10 20"/>)", {-490, -230, 490, 230}},
      {R"(<object fill="1 2 3 4" pivot="0 1"/>)", {-499, -246, 497, 248}},
      {R"(<object fill="0" at="5 0"/>)", {-495, -250, 505, 250}},
      {R"(<object fill="1 2 3 4" pivot="0 1" scale="2 0.5"/>)", {-499, -246, 497, 248}},
      {R"(<object fill="1 2 3 4" scale="-2 1"/>)", {497, -246, -499, 248}},
      {R"(<object size="100 40" scale="2 -1"/>)", {-100, 20, 100, -20}},
      {R"(<object size="100 40" rotation="90"/>)", {20, -50, -20, 50}},
      {R"(<use template="Parts/Card" at="0 50"/>)", {-100, 0, 100, 100}},
      {R"(<use template="Parts/Card" anchor="top-stretch"/>)", {-500, 150, 500, 250}},
      {R"(<use template="Parts/Card" fill="0"/>)", {-500, -250, 500, 250}},
      {R"(<use template="Parts/Cover" size="20 10"/>)", {-10, -5, 10, 5}},
  };
  Write("Parts/Cover.xml", R"(<object fill="0"/>)");
  for (const auto& [xml, corners] : cases) EXPECT_LT(glm::distance(Corners(*Build(xml)), corners), 1e-3) << xml;
}

TEST_F(TemplateTest, BindsReferencesByNameToTheNearestOfThisFile) {
  const Ref<Object> page = Build(R"(<object>
    <Board/> <Demanding/> <Swatch caption="own"/>
    <use template="Parts/Card" name="holder"/>
    <object><object><object><object name="head"><Swatch caption="deep"/></object></object></object></object>
    <object><object name="dots 1" active="false"><Swatch/></object><object name="pin"/>
      <object><object name="head"><Swatch caption="near"/></object></object></object>
    <object name="dots 0"><Swatch/></object> <object name="dots 3"><Swatch/></object>
    <object name="current"><Swatch/></object>
  </object>)");
  const Ref<Board> board = page->Get<Board>();
  // "near" lies three levels down and "deep" four, so it wins although it comes later in the file.
  // Card's own head is only two down, but belongs to another template.
  EXPECT_EQ(board->head->caption, "near");
  EXPECT_EQ(board->holder, page->Child(0));
  EXPECT_EQ(board->holder->Get<Board>()->head->caption, "card");
  // Ordered by number, not by place in the file, and an inactive object counts. "dots 3" is left
  // out because there is no "dots 2".
  EXPECT_THAT(board->dots,
              ElementsAre(page->FindBelow("dots 0")->Get<Swatch>(), page->FindBelow("dots 1")->Get<Swatch>()));
  EXPECT_EQ(board->corner.pin, page->FindBelow("pin"));
  EXPECT_FALSE(board->current);
  EXPECT_EQ(page->Get<Demanding>()->face->caption, "own");
}

TEST_F(TemplateTest, OnlyAnOpenUseLendsItsObjectsToFields) {
  const Ref<Object> card = Build(R"(<use template="Parts/Card" open="true"><Demanding face="head"/></use>)");
  EXPECT_EQ(card->Get<Demanding>()->face->caption, "card");
  // An open use lets the outer Board find Card's head, whose count is 7. A closed one hides it,
  // and an Optional field then stays empty without a fault.
  EXPECT_EQ(Build(R"(<object><Board/><use template="Parts/Card" open="true"/></object>)")->Get<Board>()->head->count,
            7);
  EXPECT_FALSE(Build(R"(<object><Board/><use template="Parts/Card" open="false"/></object>)")->Get<Board>()->head);
}

TEST_F(TemplateTest, BindsReferencesByPath) {
  // Paths start at the object that holds the Board. "far" is found by name although it lies below
  // a sibling, and "card/head" reaches into a closed use, which a search by field name does not.
  const std::pair<std::string, std::string> cases[] = {{".", "own"},          {"../side", "side"}, {"far", "far"},
                                                       {"card/head", "card"}, {"..", "root"},      {"", "none"}};
  for (const auto& [path, caption] : cases) {
    const Ref<Object> page = Build(R"(<object> <Swatch caption="root"/>
      <object> <Board head=")" + path +
                                   R"("/> <Swatch caption="own"/> <object name="head"><Swatch/></object> </object>
      <object name="side"> <Swatch caption="side"/>
        <object name="far"><Swatch caption="far"/></object> <use template="Parts/Card" name="card"/>
      </object></object>)");
    // Child 0 is the object with the Board, as the root's Swatch is a component and not a child.
    const Ref<Swatch> head = page->Child(0)->Get<Board>()->head;
    EXPECT_EQ(head ? head->caption : "none", caption) << path;
  }
}

TEST_F(TemplateTest, ReadsRecordsListsAndMaps) {
  // Board names objects that come after it, so paths may point forward. A list in an attribute is
  // split at commas, while an item element keeps them: "one, two" is a single entry.
  const Ref<Object> page = Build(R"(<object>
    <Board dots="b, a" enabled="false">
      <corner radius="4"/>
      <shelves> <item title="top" sample="a" sizes="1, 2"/> <item sample="b"/> </shelves>
      <tints> <item key="Wild" value="faint"/> </tints>
      <lines> <item value="one, two"/> </lines>
    </Board>
    <object name="a"><Swatch row="Parts/Card" glow="accent 0.25" ramp="accent, #0000FF"/></object>
    <object name="b"><Swatch/></object>
  </object>)");
  const Ref<Board> board = page->Get<Board>();
  const Ref<Swatch> a = page->Find("a")->Get<Swatch>(), b = page->Find("b")->Get<Swatch>();
  EXPECT_FALSE(board->IsEnabled());
  EXPECT_THAT(board->dots, ElementsAre(b, a));
  EXPECT_EQ(board->corner.radius, 4);
  ASSERT_EQ(board->shelves.size(), 2u);
  EXPECT_THAT(board->shelves[0].sizes, ElementsAre(1, 2));
  EXPECT_EQ(board->shelves[1].sample, b);
  EXPECT_EQ(board->tints.at(Mood::Wild), Color(1, 0, 0, 0.5f));
  EXPECT_THAT(board->lines, ElementsAre("one, two"));
  EXPECT_EQ(a->row, Template::Load("Parts/Card"));
  EXPECT_EQ(a->glow, Color(1, 0, 0, 0.25f));
  EXPECT_THAT(a->ramp, ElementsAre(Color(1, 0, 0, 1), Color(0, 0, 1, 1)));
}

TEST_F(TemplateTest, BindsEvents) {
  // Semicolons separate the calls. What follows the method's name is its argument, so "at 10:30.
  // Go" keeps its colon and dot. In "row 1.a:Board.Pick 4" the part before the colon names the
  // object, with its space and dot.
  const Ref<Object> page = Build(R"(<object>
    <object name="outer"> <Board/>
      <object name="inner"> <Board/>
        <object name="knob">
          <Knob onTap="Board.Ping; Board.Say at 10:30. Go; row 1.a:Board.Pick 4" onTurn="Board.Pick; outer:Board.Pick 9"/>
        </object>
      </object>
    </object>
    <object name="row 1.a"><Board/></object>
    <object name="apart"><Knob onTap="Board.Pick 1"/></object>
  </object>)");
  page->FindBelow("knob")->Get<Knob>()->onTap.Raise();
  // Pick without an argument takes the event's 3, on the inner Board as the nearest above the
  // knob. The written 9 takes precedence over the 3.
  page->FindBelow("knob")->Get<Knob>()->onTurn.Raise(3);
  // There is no Board on this knob's object or above it, so the call goes to outer's, the first in
  // the page.
  page->FindBelow("apart")->Get<Knob>()->onTap.Raise();
  EXPECT_THAT(page->FindBelow("inner")->Get<Board>()->calls, ElementsAre("Ping", "Say at 10:30. Go", "Pick 3"));
  EXPECT_THAT(page->FindBelow("outer")->Get<Board>()->calls, ElementsAre("Pick 9", "Pick 1"));
  EXPECT_THAT(page->FindBelow("row 1.a")->Get<Board>()->calls, ElementsAre("Pick 4"));
}

TEST_F(TemplateTest, LaterStylesAndOwnAttributesWin) {
  // The style "title" brings count 2 and the colour accent, and "faint", coming later, replaces
  // the colour alone. The caption on the element beats the one from body, even though it is
  // written before the style.
  const Ref<Swatch> swatch = Build(R"(<object><Swatch caption="mine" style="title faint"/></object>)")->Get<Swatch>();
  EXPECT_EQ(swatch->caption, "mine");
  EXPECT_EQ(swatch->count, 2);
  EXPECT_EQ(swatch->color, Color(1, 0, 0, 0.5f));
  EXPECT_EQ(Styles::Color("accent"), Color(1, 0, 0, 1));
}

TEST_F(TemplateTest, TextAndImageCarryTheirComponents) {
  // An image or text element makes an object together with its component and shares out the
  // attributes: size goes to the object, sprite and color to the Image.
  const Ref<Object> panel = Build(R"(<image sprite="UI/panel" color="faint" size="30">
    <Swatch color="accent"/> <text name="label" text="Go" fontSize="31"><Label fontSize="32"/></text>
  </image>)");
  EXPECT_TRUE(panel->Get<Image>()->GetSprite());
  EXPECT_EQ(panel->Get<Image>()->GetColor(), Color(1, 0, 0, 0.5f));
  // The nested Label changes the one that the text element made instead of adding a second, so the
  // size becomes 32 and the text stays.
  EXPECT_EQ(panel->Find("label")->ComponentPointers().size(), 1u);
  EXPECT_EQ(panel->Find("label")->Get<Label>()->Text(), "Go");
  EXPECT_EQ(panel->Find("label")->Get<Label>()->FontSize(), 32);
}

TEST_F(TemplateTest, UseChangesItsOwnCopyOnly) {
  // Elements inside a use edit Card's components or add new ones. An attribute of set may go to
  // the object, as active does, or to its component, as caption does.
  const Ref<Object> page = Build(R"(<use template="Parts/Card" layer="5" onTap="Board.Pick 1">
    <Board lines="added"/> <Demanding/>
    <set path="head" caption="changed" active="false"/>
    <set path="content"> <object name="face"><Swatch/></object> </set>
    <object name="holder"/>
  </use>)");
  const Ref<Board> board = page->Get<Board>();
  page->Get<Knob>()->onTap.Raise();
  EXPECT_EQ(page->Name(), "Text(Clone)");
  EXPECT_EQ(page->ComponentPointers().size(), 3u);
  // An event given on the use is added behind the template's own and doesn't replace it.
  EXPECT_THAT(board->calls, ElementsAre("Ping", "Pick 1"));
  EXPECT_THAT(board->lines, ElementsAre("added"));
  EXPECT_EQ(board->holder, page->Find("holder"));
  EXPECT_EQ(board->head->caption, "changed");
  EXPECT_EQ(board->head->count, 7);
  EXPECT_FALSE(board->head->IsActive());
  EXPECT_EQ(page->Get<Demanding>()->face, page->Find("frame/content/face")->Get<Swatch>());
  // A layer passes down from the root until an object sets its own: frame gets 5, while content's
  // 9 also holds for the face added beneath it.
  EXPECT_EQ(page->Find("frame")->Layer(), 5);
  EXPECT_EQ(page->Find("frame/content/face")->Layer(), 9);
  EXPECT_EQ(Template::Load("Parts/Card")->Get<Board>()->head->caption, "card");
}

TEST_F(TemplateTest, RepeatWritesTheIndexIntoNamesAndValues) {
  // Here row runs over 0 and 1, and i, the default index name, over 1 to 3. The last copy has row
  // 1 and i 3, so its number is 1 * 3 + 3 - 1 = 5 and its place is (3 - 2) * 0.5 = 0.5 by -80.
  const Ref<Object> page = Build(R"(<object> <Board/>
    <repeat count="2" index="row"> <repeat count="3" from="1">
      <object name="dots {row * 3 + i - 1}" at="{(i - 2) * 0.5} {-80 * row}"><Swatch caption="{0} {name} {i / 2}{i % 2}"/></object>
    </repeat> </repeat>
  </object>)");
  const auto& dots = page->Get<Board>()->dots;
  ASSERT_EQ(dots.size(), 6u);
  EXPECT_EQ(dots[0]->GetObject().AnchoredPosition(), Vec2(-0.5f, 0));
  EXPECT_EQ(dots[5]->GetObject().AnchoredPosition(), Vec2(0.5f, -80));
  // Braces that don't use an index stay as written. Whole numbers divide whole: 3 / 2 and 3 % 2
  // both give 1, hence 11.
  EXPECT_EQ(dots[5]->caption, "{0} {name} 11");
}

TEST_F(TemplateTest, EachFaultIsOneLineWithFileLineAndField) {
  // Messages are compared whole, so a further fault or a changed word fails the test. A faulty
  // body repeated three times is still reported once.
  const std::pair<std::string, std::string> cases[] = {
      {"<box/>", "<box>: unknown element"},
      {"<Swach/>", "<Swach>: there is no component Swach"},
      {"<Swatch size='1'/>", "size: Swatch has no such field"},
      {"<object caption='x'/>", "caption: the object has no such field"},
      {"<Swatch count='many'/>", "count: expected a whole number, found \"many\""},
      {"<Swatch\ncount='1' count='2'/>", "count: given twice"},
      {"<Swatch color='pink'/>", "color: there is no colour \"pink\""},
      {"<Swatch style='loud'/>", "style: there is no style \"loud\""},
      {"<Swatch row='Parts/Gone'/>", "row: the Template \"Parts/Gone\" is missing or broken"},
      {"<image sprite='UI/gone'/>", "sprite: the Sprite \"UI/gone\" is missing or broken"},
      {"<use template='../Parts/Card'/>", "template: the Template \"../Parts/Card\" is missing or broken"},
      {"<use template='Parts/Card'><set path='foot'/></use>", "path: there is no object \"foot\""},
      {"<object at='1'/>", "at: expected \"x y\" or \"x y z\", found \"1\""},
      {"<object fill='0' size='1 1'/>", "fill: it sets the anchors and the size, so neither can stand beside it"},
      {"<Demanding/>", "Demanding.face: found no Swatch named \"face\" below"},
      {"<Demanding/><object name='face'/>", "Demanding.face: \"face\" has no Swatch"},
      {"<Demanding face='nose'/>", "face: there is no object \"nose\""},
      {"<Board current='.'/><Swatch/>", "current: a plain Ref is internal; declare it Needed or Optional"},
      {"<Board><shelves><item/></shelves></Board>", "sample: <item> needs it"},
      {"<Knob onTap='Board.Ping'/>", "onTap: this template has no Board"},
      {"<Board/><Knob onTap='Board.Pong'/>", "onTap: Board describes no method Pong"},
      {"<Board/><Knob onTap='Board.Ping 1'/>", "onTap: Ping takes no argument"},
      {"<Board/><Knob onTap='Board.Pick x'/>", "onTap: expected a whole number, found \"x\""},
      {"<Board/><Knob onTurn='Board.Say'/>",
       "onTurn: Say takes an argument that the event doesn't bring: write one behind it"},
      {"<repeat count='3'><box/></repeat>", "<box>: unknown element"},
      {"<repeat/>", "count: <repeat> needs it"},
      {"<Swatch count=1/>", "malformed XML: Error parsing element attribute"},
  };
  for (const auto& [xml, fault] : cases) {
    const int line = 2 + std::ranges::count(xml, '\n');
    EXPECT_EQ(FaultsOf("<object>\n" + xml + "\n</object>"), Format("T.xml:{0}: {1}", line, fault));
  }
  EXPECT_EQ(FaultsOf(""), "T.xml:1: malformed XML: No document element found");
  EXPECT_EQ(FaultsOf("<Swatch/>"), "T.xml:1: <Swatch>: unknown element");
}

TEST_F(TemplateTest, MissingIsQuietAndBrokenIsLoggedOnce) {
  Write("Broken.xml", "<object>\n<Swatch count='x'/>\n<Demanding face='y'/></object>");
  Write("Self.xml", "<object><use template='Self'/></object>");
  Write("Hen.xml", "<object><Swatch row='Egg'/></object>");
  Write("Egg.xml", "<use template='Hen'/>");
  // Missing leaves no log line, and Broken is logged once with both its faults. Loading Hen leads
  // to Egg, which uses Hen again, so Egg's fault comes first, while Hen is still being read.
  // Loading Egg afterwards adds nothing.
  for (const char* path : {"Missing", "Broken", "Broken", "Self", "Hen", "Egg"}) EXPECT_FALSE(Template::Load(path));
  EXPECT_THAT(TakeLog(), ElementsAre("Broken.xml:2: count: expected a whole number, found \"x\"",
                                     "Broken.xml:3: face: there is no object \"y\"",
                                     "Self.xml:1: template: Self uses itself: Self > Self",
                                     "Egg.xml:1: template: Hen uses itself: Hen > Egg > Hen",
                                     "Hen.xml:1: row: the Template \"Egg\" is missing or broken"));
}

TEST_F(TemplateTest, InstantiatingAsAnotherKindCopiesNothing) {
  const Ref<Object> parent = Object::Create("parent");
  // The kind must be on the root, but Card's only Swatch is on its child head. The check comes
  // before the copy, so the parent stays empty.
  EXPECT_THROW(Template::Load("Parts/Card")->Instantiate<Swatch>(parent), std::logic_error);
  EXPECT_EQ(parent->ChildCount(), 0);
  EXPECT_EQ(Template::Load("Parts/Card")->Instantiate<Board>(parent)->GetObject().Path(), "parent/Card(Clone)");
}

TEST_F(TemplateTest, SurveyReadsRootFieldsWithoutBuilding) {
  Write("Shown/A.xml", "<object><Knob/><Swatch mood='Wild' count='3' row='Gone'/><use template='Gone'/></object>");
  Write("Shown/Below/B.xml", "<use template='Shown/A'><Swatch count='4'/></use>");
  Write("Shown/C.xml", "<object><object><Swatch/></object></object>");
  std::vector<std::string> seen;
  Template::Survey<Swatch>("Shown", [&](const std::string& path, const Swatch& swatch) {
    seen.push_back(Format("{0} {1} {2}", path, NameOf(swatch.mood), swatch.count));
  });
  // B takes its mood from A and sets its own count. C is skipped because its Swatch sits on a
  // child. The empty log below shows that the references to Gone weren't followed.
  EXPECT_THAT(seen, ElementsAre("Shown/A Wild 3", "Shown/Below/B Wild 4"));
  EXPECT_THAT(TakeLog(), IsEmpty());
}

}  // namespace
}  // namespace engine
