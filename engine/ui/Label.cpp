/*
 * Turns a text into letters on the canvas in stages, each kept until something makes it stale.
 * Text picks the written or the translated string, Shaped turns it into glyphs of the font,
 * GetLayout sets these into the object's rectangle, and BuildMesh makes the triangles. Setters go
 * through Change, which names how deep the change reaches, and Invalidate drops the stages from
 * there on. The translator and the language are shared by the labels.
 */
#include "engine/ui/Label.h"

#include "engine/core/App.h"
#include "engine/draw/text/GlyphAtlas.h"
#include "engine/draw/text/TextLayout.h"
#include "engine/ui/LabelMesh.h"

namespace engine {
namespace {

constexpr float kDimmedOpacity = 0.85f;

struct Reader {
  std::function<std::string(const std::string&)> translate;
  TextLanguage language;
};

}  // namespace

DESCRIBE_COMPONENT(Label, Graphic, text_, font_, fontSize_, minFontSize_, autoSize_, align_, richText_, caps_,
                   englishCaps_, wrap_, evenLines_, ellipsis_, letterSpacing_, lineSpacing_, shadow_, dimmed_, outline_,
                   outlineColor_, written_, writtenIsPlain_)

void Label::SetTranslator(std::function<std::string(const std::string&)> translate) {
  // Set it before labels are read: a label keeps its translation until FieldsChanged, and this
  // call doesn't reach into existing labels.
  PerApp<Reader>().translate = std::move(translate);
}

void Label::SetLanguage(std::string code, bool rightToLeft) {
  PerApp<Reader>().language = {std::move(code), rightToLeft};
}

// A caption that lies over its neighbour must not swallow that one's taps.
Label::Label() { SetTakesInput(false); }

Label::~Label() = default;

const std::string& Label::Text() const {
  // Written text isn't translated. Even an empty one counts and hides text_, so SetText("") shows
  // nothing.
  if (written_) return *written_;
  if (translated_) return *translated_;
  const auto& translate = PerApp<Reader>().translate;
  return translate && !text_.empty() ? translated_.emplace(translate(text_)) : text_;
}

std::string Label::TextWithoutTags() const { return ReadsTags() ? StripTags(Text()) : Text(); }

void Label::SetText(std::string text) { Write(std::move(text), false); }

void Label::SetPlainText(std::string text) { Write(std::move(text), true); }

void Label::Write(std::string text, bool plain) {
  Change(written_, std::optional(std::move(text)), Stale::Shape);
  Change(writtenIsPlain_, plain, Stale::Shape);
}

Ref<Font> Label::GetFont() const { return font_ ? Ref<Font>(font_) : Font::Load("regular"); }

void Label::SetFont(Ref<Font> font) { Change<Ref<Font>>(font_, std::move(font), Stale::Shape); }

// Shaping doesn't depend on the size, so the glyphs are kept and only measured and laid out again.
void Label::SetFontSize(float size) { Change(fontSize_, size, Stale::Size); }

void Label::SetAutoSize(bool autoSize) { Change(autoSize_, autoSize, Stale::Layout); }

void Label::SetMinFontSize(float size) { Change(minFontSize_, size, Stale::Layout); }

void Label::SetAlign(Alignment align) { Change(align_, align, Stale::Layout); }

void Label::SetCaps(bool caps) { Change(caps_, caps, Stale::Shape); }

void Label::SetEnglishCaps(bool englishCaps) { Change(englishCaps_, englishCaps, Stale::Shape); }

void Label::SetWrap(bool wrap) { Change(wrap_, wrap, Stale::Size); }

void Label::SetEvenLines(bool even) { Change(evenLines_, even, Stale::Layout); }

void Label::SetEllipsis(bool ellipsis) { Change(ellipsis_, ellipsis, Stale::Layout); }

FontMaterial Label::GetFontMaterial() const {
  // Dimmed wins over the shadow. SetFontMaterial writes both flags, so that none is left over from
  // the material before.
  if (dimmed_) return FontMaterial::Inactive;
  return shadow_ ? FontMaterial::Shadow : FontMaterial::Default;
}

void Label::SetFontMaterial(FontMaterial material) {
  Change(shadow_, material == FontMaterial::Shadow, Stale::Mesh);
  Change(dimmed_, material == FontMaterial::Inactive, Stale::Mesh);
}

void Label::SetOutline(float width, Color color) {
  Change(outline_, width, Stale::Mesh);
  Change(outlineColor_, color, Stale::Mesh);
}

void Label::SetTextOffset(Vec2 offset) { Change(textOffset_, offset, Stale::Mesh); }

float Label::PreferredWidth() {
  // Measured with an empty box and so independent of the object's width, which is why it can be
  // kept. The height depends on the width and is measured anew at each call.
  if (!preferredWidth_) preferredWidth_ = MeasureText(Shaped(), Format(Vec2(0))).x;
  return *preferredWidth_;
}

float Label::PreferredHeight() { return PreferredHeightAt(GetObject().Width()); }

float Label::PreferredHeightAt(float width) { return Text().empty() ? 0 : MeasureText(Shaped(), Format({width, 0})).y; }

Vec2 Label::RenderedSize() { return Text().empty() ? Vec2(0) : GetLayout().size; }

float Label::RenderedFontSize() { return GetLayout().fontSize; }

void Label::ForceMeshUpdate() { Invalidate(Stale::Mesh); }

std::span<CharacterQuad> Label::Characters() {
  // The caller may change these quads, so the mesh is marked stale and BuildMesh hands the changed
  // ones to Build. InvalidateMesh leaves them alone, but Invalidate clears them: after a setter
  // that changes something, the changes are lost and the span must be fetched again.
  if (characters_.empty()) characters_ = Mesh().Characters();
  InvalidateMesh();
  return characters_;
}

int Label::CharacterCount() { return GetLayout().characters.size(); }

const TextLayout& Label::GetLayout() {
  if (!layout_) layout_ = std::make_unique<TextLayout>(Shaped(), Format(GetObject().Size()));
  return *layout_;
}

void Label::FieldsChanged() {
  Graphic::FieldsChanged();
  translated_.reset();
  Invalidate(Stale::Shape);
}

void Label::BuildMesh(GraphicMesh& mesh) {
  if (Text().empty() || Mesh().Build(mesh, characters_)) return;
  // Build didn't succeed, so the label asks the atlas to call back and then has its mesh built
  // again.
  PerApp<GlyphAtlas>().retry.Add(this, [this] { InvalidateMesh(); });
}

// Setting the same value again costs nothing. InputField counts on that when it sets the text
// offset in every frame.
template <class T>
void Label::Change(T& field, T value, Stale stale) {
  if (field == value) return;
  field = std::move(value);
  Invalidate(stale);
}

void Label::Invalidate(Stale stale) {
  characters_.clear();
  InvalidateMesh();
  // The comparisons rely on the order of the enum's values. A text offset keeps the layout, an
  // alignment drops it but keeps the glyphs, and a font size also drops the preferred width and
  // tells the layouts above.
  if (stale >= Stale::Layout) layout_.reset();
  if (stale >= Stale::Shape) shaped_.reset();
  if (stale < Stale::Size) return;
  preferredWidth_.reset();
  Layout::Invalidate(GetObject());
}

const ShapedText& Label::Shaped() {
  if (shaped_) return *shaped_;
  const TextLanguage& language = PerApp<Reader>().language;
  RichText text = ReadsTags() ? RichText::Tagged(Text()) : RichText::Plain(Text());
  if (caps_) Capitalize(text, englishCaps_ ? TextLanguage() : language);
  shaped_ = std::make_unique<ShapedText>(std::move(text), GetFont()->GetTypeface(), language);
  return *shaped_;
}

TextFormat Label::Format(Vec2 box) const {
  // The alignments count through three columns, row by row from the top: value 5 is column 2 and
  // row 1, which gives (1, 0.5), the right edge at middle height.
  const int column = int(align_) % 3, row = int(align_) / 3;
  return {.box = box,
          .alignment = {column / 2.f, 1 - row / 2.f},
          .fontSize = fontSize_,
          .minFontSize = autoSize_ ? minFontSize_ : 0,
          .letterSpacing = letterSpacing_,
          .lineSpacing = lineSpacing_,
          .wrap = wrap_,
          .ellipsis = ellipsis_,
          .evenLines = evenLines_};
}

// The layout counts from the rectangle's lower left corner, the mesh from the pivot; the origin
// leads from one to the other and adds the scroll offset.
LabelMesh Label::Mesh() {
  return {.layout = GetLayout(),
          .styles = Shaped().styles,
          .origin = GetObject().LocalRect().min + textOffset_,
          .color = GetColor(),
          .opacity = dimmed_ ? kDimmedOpacity : 1,
          .outline = outline_,
          .outlineColor = outlineColor_,
          .shadow = shadow_};
}

}  // namespace engine
