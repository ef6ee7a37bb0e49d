/*
 * Checks how a Label turns its text into characters, sizes and vertices, and when it does so
 * again. Measurements and meshes are read straight from the label, with a step of the App only
 * where something has to happen over a frame; the tests about pixels and captures also need a
 * canvas and a camera. The translator and the language are set on the Label class, not on a single
 * label.
 */
#include "engine/ui/Label.h"

#include <gtest/gtest.h>

#include "engine/core/App.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/text/GlyphAtlas.h"
#include "engine/draw/text/TextLayout.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FitToContent.h"

namespace engine {
namespace {

class LabelTest : public testing::Test {
 protected:
  static Ref<Label> NewLabel(std::string text, const Ref<Object>& parent = {}) {
    const Ref<Label> label = Object::Create("label", parent)->Add<Label>();
    label->SetText(std::move(text));
    return label;
  }

  // Joins the parts in the order of the mesh. Each quad has four vertices, so quad n starts at
  // index 4 * n.
  static std::vector<GraphicVertex> Vertices(Label& label) {
    std::vector<GraphicVertex> all;
    for (const GraphicPart& part : label.CurrentMesh())
      all.insert(all.end(), part.vertices.begin(), part.vertices.end());
    return all;
  }

  App app;
};

TEST_F(LabelTest, TranslatesATemplatesTextOnceAndNeverWhatCodeSets) {
  int calls = 0;
  // The running number in each translation shows which call made it, and whether a term went
  // through twice.
  Label::SetTranslator([&](const std::string& term) { return "[" + term + std::to_string(++calls) + "]"; });
  const std::unique_ptr<Object> prototype = Object::CreatePrototype("text");
  // Written through the field, as a template does it, and not through SetText; only such a text is
  // a term to translate.
  ParseInto(Label::StaticType().FindField("text")->In(*prototype->Add<Label>()), "Term");

  const Ref<Label> untouched = prototype->Clone()->Get<Label>();
  const Ref<Label> written = prototype->Clone()->Get<Label>();
  written->SetText("Term");
  app.Step();
  EXPECT_GT(untouched->PreferredWidth(), written->PreferredWidth());
  EXPECT_EQ(untouched->Text(), "[Term1]");
  // A copy of text set by code stays untranslated, so the count is still 1. The copy of the other
  // label starts from "Term" again, not from "[Term1]", and so gets number 2.
  EXPECT_EQ(written->GetObject().Clone()->Get<Label>()->Text(), "Term");
  EXPECT_EQ(calls, 1);
  EXPECT_EQ(untouched->GetObject().Clone()->Get<Label>()->Text(), "[Term2]");

  // As a clip does it.
  ParseInto(Label::StaticType().FindField("text")->In(*untouched), "Other");
  untouched->FieldsChanged();
  EXPECT_EQ(untouched->Text(), "[Other3]");
}

TEST_F(LabelTest, PlainTextStaysPlainInACopyAndUntilTheNextText) {
  const Ref<Label> label = NewLabel("<b>x");
  EXPECT_EQ(label->CharacterCount(), 1);
  label->SetPlainText("<b>x");
  EXPECT_EQ(label->CharacterCount(), 4);
  EXPECT_EQ(label->GetObject().Clone()->Get<Label>()->TextWithoutTags(), "<b>x");
  // The string is the same as before and only the way to read it differs, so this must not pass
  // for no change.
  label->SetText("<b>x");
  EXPECT_EQ(label->TextWithoutTags(), "x");
}

TEST_F(LabelTest, ANameTakesEnglishCapitalsInEveryLanguage) {
  // Turkish writes the capital of i as a dotted İ, so the second letter of "Mirage" tells whose
  // rule was used.
  Label::SetLanguage("tr", false);
  const Ref<Label> label = NewLabel("Mirage");
  label->SetCaps(true);
  EXPECT_EQ(label->GetLayout().characters.at(1).code, U'İ');
  label->SetEnglishCaps(true);
  EXPECT_EQ(label->GetLayout().characters.at(1).code, U'I');
}

TEST_F(LabelTest, MeasuresAtOnceWhileInactive) {
  const Ref<Label> label = NewLabel("one two");
  label->SetActive(false);
  label->SetWrap(true);
  // No step is run in this test, so every figure has to be worked out when it is asked for. One
  // unit less than the full width no longer holds both words, which makes two lines.
  const float width = label->PreferredWidth(), line = label->PreferredHeight();
  EXPECT_FLOAT_EQ(label->PreferredHeightAt(width - 1), 2 * line);

  label->GetObject().SetWidth(width);
  EXPECT_EQ(label->RenderedSize(), Vec2(width, line));
  label->GetObject().SetWidth(width - 1);
  EXPECT_FLOAT_EQ(label->RenderedSize().y, 2 * line);
  label->SetFontSize(48);
  EXPECT_FLOAT_EQ(label->PreferredWidth(), 2 * width);
}

TEST_F(LabelTest, TellsItsLayoutWhenItsTextNeedsMoreRoom) {
  const Ref<Label> label = NewLabel("one");
  label->SetWrap(true);
  label->GetObject().SetWidth(60);
  label->GetObject().Add<FitToContent>()->SetFits(Vertical, true);
  app.Step();
  const float line = label->GetObject().Height();
  EXPECT_GT(line, 24);

  // A width of 60 holds no two of these words side by side, so the object has to grow to three
  // lines.
  label->SetText("one two three");
  app.Step();
  EXPECT_FLOAT_EQ(label->GetObject().Height(), 3 * line);
}

TEST_F(LabelTest, EditedCharactersAreDrawnAndHoldUntilTheLabelChanges) {
  // Each of these has to lay the characters out afresh and so discard the edits made to them.
  const std::pair<const char*, void (*)(Label&)> changes[] = {
      {"text", [](Label& label) { label.SetText("a c"); }},
      {"style", [](Label& label) { label.SetFontMaterial(FontMaterial::Inactive); }},
      {"colour", [](Label& label) { label.SetColor({0, 1, 0, 1}); }},
      {"size", [](Label& label) { label.GetObject().SetWidth(200); }},
      {"forced", [](Label& label) { label.ForceMeshUpdate(); }},
  };
  for (const auto& [name, change] : changes) {
    const Ref<Label> label = NewLabel("a b");
    const std::vector<GraphicVertex> before = Vertices(*label);
    const std::span<CharacterQuad> characters = label->Characters();
    ASSERT_EQ(characters.size(), 3u);
    EXPECT_FALSE(characters[1].visible);
    for (Vec3& corner : characters[2].corners) corner.y += 100;
    characters[2].colors[0] = characters[2].colors[1] = {1, 0, 0, 1};

    // The same text, hiding, a step and showing again are no changes to the label, so the edits
    // must outlast them.
    label->SetText("a b");
    label->SetActive(false);
    app.Step();
    label->SetActive(true);
    const std::vector<GraphicVertex> after = Vertices(*label);
    ASSERT_EQ(after.size(), 8u);
    // The space has no quad, so vertices 0 to 3 are "a" and 4 to 7 are "b", which was raised by
    // 100. Its first two corners were made red, so only 4 and 5 have no green.
    for (int i = 0; i < 8; ++i) {
      EXPECT_NEAR(glm::distance(after[i].position, before[i].position + Vec3(0, i < 4 ? 0 : 100, 0)), 0, 0.01) << i;
      EXPECT_EQ(after[i].color.g, i == 4 || i == 5 ? 0 : 255) << i;
    }
    EXPECT_LT(after[5].position.x, after[6].position.x) << "the first two corners are the left edge";

    change(*label);
    EXPECT_LT(Vertices(*label).at(4).position.y, 50) << name;
  }
}

TEST_F(LabelTest, TagColoursShadowAndPicturesFadeWithTheLabel) {
  const Ref<Label> label = NewLabel("<color=red><s>a</s></color><sprite=1><sprite=999>");
  label->SetFontMaterial(FontMaterial::Shadow);
  label->SetOutline(1, Color::Black());
  label->SetColor({0, 0, 1, 0.5f});
  const std::vector<GraphicVertex> vertices = Vertices(*label);
  ASSERT_EQ(vertices.size(), 5u * 4) << "shadow, outline, letter, rule, and the one picture that exists";
  for (const GraphicVertex& vertex : vertices) EXPECT_LE(vertex.color.a, 128);
  // Vertex 8 begins the letter, which takes its red from the tag over the label's blue but half
  // its opacity from the label: 0.5 of 255, rounded to 128. Vertex 16 begins the picture, which
  // takes only the opacity and stays white.
  EXPECT_EQ(vertices[8].color, (Pixel{255, 0, 0, 128}));
  EXPECT_EQ(vertices[16].color, (Pixel{255, 255, 255, 128}));
}

TEST_F(LabelTest, DrawsLettersOfTrueWeightOnASharpBaselineWhereverItStands) {
  const Ref<Object> canvas = Object::Create("canvas");
  canvas->Add<Canvas>()->SetCamera(Object::Create("camera")->Add<Camera>());
  const Ref<Label> label = NewLabel("I", canvas);
  label->SetColor({1, 0, 0, 1});
  for (const float size : {14.f, 40.f, 96.f}) {
    label->SetFontSize(size);
    // Deliberately off the whole pixels: unless the letter is moved onto them, its lower edge
    // blurs over two rows.
    label->GetObject().SetAnchoredPosition({0.3f, 0.45f});
    const CharacterQuad letter = label->Characters()[0];
    const Bitmap picture = Screen::Picture();
    // Adds up the red above the background as parts of a pixel, so soft edges count too: 0.5 + 3 +
    // 0.5 is a stem 4 wide.
    const auto inkInRow = [&](int y) {
      float ink = 0;
      for (int x = 0; x < picture.Width(); ++x) ink += (picture.At(x, y).r - picture.At(0, 0).r) / 255.f;
      return ink;
    };
    // The label's y grows upwards from the middle and rows count downwards. In a picture 720 high,
    // a lower edge at -10 gives row 370, the first one below the letter.
    const int baseline = picture.Height() / 2 - std::lround(letter.corners[0].y);
    const float stem = letter.corners[3].x - letter.corners[0].x;
    EXPECT_NEAR(inkInRow(baseline - 5), stem + 0.15f, 0.2f) << size;
    EXPECT_GT(inkInRow(baseline - 1), 0.85f * stem) << size;
    EXPECT_LT(inkInRow(baseline), 0.15f * stem) << size;
  }
}

TEST_F(LabelTest, GlyphsThatAreNotBakedArriveAFewAFrame) {
  const std::string greek = "αβγδεζηθικλμνξοπρστυφχψωΓΔΘΛΞΠΣΦΨΩ";
  const Ref<Label> label = NewLabel(greek);
  // There must be more letters than kMadePerFrame, or none would be left to arrive, yet few enough
  // for one step to bring the rest. Length counts characters, not bytes.
  EXPECT_EQ(std::ssize(Vertices(*label)), 4 * GlyphAtlas::kMadePerFrame);
  app.Step();
  EXPECT_EQ(std::ssize(Vertices(*label)), 4 * Length(greek));
}

TEST_F(LabelTest, ACaptureLacksNoGlyphThatIsNotBaked) {
  const std::string greek = "αβγδεζηθικλμνξοπρστυφχψωΓΔΘΛΞΠΣΦΨΩ";
  const Ref<Object> root = Object::Create("canvas");
  const Ref<Camera> camera = root->Add<Camera>();
  root->Add<Canvas>();
  const Ref<Label> label = NewLabel(greek, root);
  // This uses up what the frame may make. Render has to supply the rest itself, as no step follows
  // in which it could arrive.
  EXPECT_LT(std::ssize(Vertices(*label)), 4 * Length(greek));
  camera->Render();
  EXPECT_EQ(std::ssize(Vertices(*label)), 4 * Length(greek));
}

}  // namespace
}  // namespace engine
