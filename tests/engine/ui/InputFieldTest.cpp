/*
 * Feeds touches, keys and typed text to an InputField and checks its text, events, selection, and
 * where its characters and caret are drawn. The fixture puts one field in the middle of a canvas;
 * its helpers queue events with Input::Push and then step the App, which hands them on. Keys reach
 * a field only while it has the focus, so a test calls Tap or Focus before the script it wants
 * heard.
 */
#include "engine/ui/InputField.h"

#include <gtest/gtest.h>

#include "engine/assets/Template.h"
#include "engine/core/App.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/platform/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CaretGraphic.h"
#include "engine/ui/Label.h"

namespace engine {
namespace {

using Texts = std::vector<std::string>;

constexpr Vec2 kMiddle{640, 360};
// Half of the field's width of 200, so its edges are at -100 and 100 from its middle.
constexpr float kHalfWidth = 100;

class InputFieldTest : public testing::Test {
 protected:
  InputFieldTest() {
    const Ref<Object> canvas = Object::Create("canvas");
    canvas->Add<Canvas>()->SetCamera(Object::Create("camera")->Add<Camera>());
    field = Template::Parse(R"(
      <image name="field" size="200 64">
        <InputField/>
        <text name="placeholder" fill="0" text="Name"/>
        <text name="textLabel" fill="0" align="top-left"/>
      </image>)")
                ->Instantiate<InputField>(canvas);
    field->onValueChanged.Add(field.Get(), [this](const std::string& text) { changes.push_back(text); });
    field->onEndEdit.Add(field.Get(), [this](const std::string& text) { ends.push_back(text); });
    app.Step();
  }

  void Touch(InputEvent::Kind kind, Vec2 at) {
    Input::Push({.kind = kind, .position = at});
    app.Step();
  }
  void Tap(Vec2 at) {
    Touch(InputEvent::Kind::FingerDown, at);
    Touch(InputEvent::Kind::FingerUp, at);
  }

  /// Words such as "left", "shift+end" and "control+v" are keys; one that begins with a quote is typed.
  void Play(std::string_view script) {
    for (const std::string_view word : Words(script)) {
      // Without a plus, rfind gives npos, and npos + 1 wraps to 0, so "left" stays whole while
      // "shift+end" gives "end".
      const std::string key(word.substr(word.rfind('+') + 1));
      if (word.starts_with('\''))
        Input::Push({.kind = InputEvent::Kind::Text, .text = std::string(word.substr(1))});
      else
        Input::Push({.kind = InputEvent::Kind::KeyDown,
                     .key = key,
                     .shift = Contains(word, "shift+"),
                     .control = Contains(word, "control+")});
    }
    // The whole script is handled in one step, so each event has to build on what the one before
    // it left.
    app.Step();
  }

  /// Where a character is drawn, from the middle of the field.
  Rect Drawn(int character) {
    // Corners 0 and 2 are the lower left and the upper right, which serve as the least and
    // greatest point.
    const CharacterQuad quad = field->TextLabel()->Characters()[character];
    return {quad.corners[0], quad.corners[2]};
  }

  // Declared first and so destroyed last, after the App, because the field's listeners write to
  // them.
  Texts changes, ends;
  App app;
  Ref<InputField> field;
};

TEST_F(InputFieldTest, KeysEditTheText) {
  struct Case {
    std::string_view script, text;
    // 0 sets no limit.
    int limit = 0;
    bool multiLine = false;
  };
  // An arrow key on a selection only drops it, hence "abcdX" after shift+home. In right-to-left
  // text, right goes towards the start. Letters keep their marks: the second backspace of the
  // first Thai case takes a whole syllable. A limit counts characters, not bytes, and cuts off
  // what is too much; replacing the selected d makes room for X but not for Y.
  const Case cases[] = {
      {"'Łódź backspace left 'X", "ŁóXd"},
      {"'abc home delete backspace end delete", "bc"},
      {"'abcd left shift+left shift+left 'X", "aXd"},
      {"'abcd shift+home right 'X", "abcdX"},
      {"'abc control+a backspace", ""},
      {"'abc shift+left control+x home control+v control+v", "ccab"},
      {"'abc control+a control+c end control+c control+v", "abcabc"},
      {"'صقر right 'X", "صقXر"},
      {"'ที่นี่ left 'X backspace backspace", "นี่"},
      {"'ทีมที่ home right 'X delete", "ทีXที่"},
      {"'हिन्दी backspace 'X left shift+left 'Y", "हिYX"},
      {"'कष left '\u094D '\u0930", "क्रष"},
      {"'שׁוּ right 'X", "שׁXוּ"},
      {"'жжж 'ёёё 'x", "жжжё", 4},
      {"'abcd shift+left 'XY", "abcX", 4},
      {"'00 return '1111 up 'X down home 'Y", "00X\nY1111", 0, true},
      {"'ab return 'cd up end 'X", "abX\ncd", 0, true},
  };
  Tap(kMiddle);
  for (const Case& c : cases) {
    // The focus from the single tap lasts through all cases, while text, limit and lines are set
    // anew for each.
    field->SetText("");
    field->SetCharacterLimit(c.limit);
    field->SetMultiLine(c.multiLine);
    Play(c.script);
    EXPECT_EQ(field->Text(), c.text) << c.script;
  }
}

TEST_F(InputFieldTest, TellsEachRealChangeAndTheEndOfTheEdit) {
  // No field has the focus yet, so this goes nowhere.
  Play("'lost");
  field->SetText("a");
  field->SetText("a");
  Tap(kMiddle);
  EXPECT_TRUE(InputField::AnyHasFocus());
  // The second delete finds nothing behind the caret and stays silent. Return ends the edit, so
  // what is typed after it is lost.
  Play("'b left delete delete 'c return 'lost");
  EXPECT_EQ(changes, (Texts{"a", "ab", "a", "ac"}));
  EXPECT_FALSE(InputField::AnyHasFocus());

  Tap(kMiddle);
  Play("'d");
  Tap({10, 10});
  EXPECT_EQ(ends, (Texts{"ac", "acd"}));
}

TEST_F(InputFieldTest, ReturnClicksTheButtonThatItNamesAndEscapeDoesNot) {
  const Ref<Object> form = Template::Parse(R"(
      <object>
        <image name="field"><InputField submitButton="send"/><text name="textLabel"/></image>
        <object name="send"><Button/></object>
      </object>)")
                               ->Instantiate(field->GetObject().Parent());
  const Ref<Button> send = form->GetBelow<Button>();
  Texts sent;
  send->onClick.Add(send.Get(), [&] { sent.push_back(form->GetBelow<InputField>()->Text()); });
  // Escape keeps the "a" but sends nothing. Return sends "ab", and the third script sends "ab"
  // again before its "c", which comes too late to be typed.
  for (const char* script : {"'a escape", "'b return", "return 'c"}) {
    form->GetBelow<InputField>()->Focus();
    Play(script);
  }
  send->SetInteractable(false);
  form->GetBelow<InputField>()->Focus();
  Play("return");
  EXPECT_EQ(sent, (Texts{"ab", "ab"}));
}

TEST_F(InputFieldTest, PastedTextIsTamedAndShownWithoutReadingTags) {
  EXPECT_TRUE(field->Placeholder()->IsEnabled());
  // The line break, two characters here, becomes one space, the control character is dropped, and
  // the tag stays as visible characters.
  Input::SetClipboard("<b>a\r\nb\x01");
  Tap(kMiddle);
  Play("control+v");
  EXPECT_EQ(field->TextLabel()->TextWithoutTags(), "<b>a b");
  EXPECT_FALSE(field->Placeholder()->IsEnabled());
}

TEST_F(InputFieldTest, AListenerMayRewriteTheTextWhileThePlayerTypes) {
  // SetText calls this listener again, which ends there because the text is already in capitals.
  // The caret must keep its place through it: were it sent to the end, "c" would land behind "D".
  field->onValueChanged.Add(field.Get(), [this](const std::string& text) { field->SetText(ToUpper(text)); });
  Tap(kMiddle);
  Play("'a 'd left 'b 'c");
  EXPECT_EQ(field->Text(), "ABCD");
}

TEST_F(InputFieldTest, LongTextScrollsWithTheCaretAndTheFingerStillFindsItsCharacter) {
  Tap(kMiddle);
  Play("'0123456789012345678901234567abcd");
  EXPECT_LT(Drawn(0).max.x, -kHalfWidth);
  EXPECT_NEAR(Drawn(31).max.x, kHalfWidth, 6);

  // After 28 digits, characters 28 to 30 are "abc". The text has scrolled by now, so finding them
  // by touch must take the scrolling into account.
  const Vec2 from = kMiddle + Vec2(Drawn(28).min.x, 0), to = kMiddle + Vec2(Drawn(30).max.x, 0);
  Touch(InputEvent::Kind::FingerDown, from);
  Touch(InputEvent::Kind::FingerMove, to);
  Touch(InputEvent::Kind::FingerUp, to);
  EXPECT_EQ(field->SelectedText(), "abc");

  Play("escape");
  EXPECT_NEAR(Drawn(0).min.x, -kHalfWidth, 3);
}

TEST_F(InputFieldTest, TheCaretBlinksWithinTheFieldOnlyWhileItHasTheFocus) {
  field->SetMultiLine(true);
  // The caret stands behind 80 spaces, further than the field reaches, and is held at the right
  // edge.
  field->SetText("a" + std::string(80, ' '));
  field->Focus();
  app.Step();
  const Ref<CaretGraphic> caret = field->GetObject().GetBelow<CaretGraphic>();
  EXPECT_FLOAT_EQ(caret->CurrentMesh().at(0).vertices.at(2).position.x, kHalfWidth);
  app.Run(0.7);
  EXPECT_TRUE(caret->CurrentMesh().empty());
  // A key shows the caret again at once, even in the dark part of its blink.
  Play("left");
  EXPECT_FALSE(caret->CurrentMesh().empty());
  Play("escape");
  EXPECT_TRUE(caret->CurrentMesh().empty());
}

TEST_F(InputFieldTest, ManyLinesScrollUpwards) {
  field->SetMultiLine(true);
  Tap(kMiddle);
  Play("'a return 'b return 'c return 'd");
  // Line breaks count as characters, so 0 is "a" and 6 is "d". The field is 64 high: "a" has gone
  // above its top at 32, while "d" stays above its bottom at -32.
  EXPECT_GT(Drawn(0).min.y, 32);
  EXPECT_GT(Drawn(6).min.y, -32);
}

}  // namespace
}  // namespace engine
