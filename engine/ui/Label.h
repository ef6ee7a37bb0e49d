#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/draw/text/Font.h"
#include "engine/draw/text/RichText.h"
#include "engine/ui/Alignment.h"
#include "engine/ui/CharacterQuad.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace engine {

struct LabelMesh;
struct ShapedText;
struct TextFormat;
struct TextLayout;

/// A look that code gives a label as a whole: plain, with a drop shadow, or dimmed.
ENUM(FontMaterial, Default, Shadow, Inactive);

/// Shows text in its object's rectangle; a rectangle of size 0 is a point to align to. Text is given in reading order,
/// also Arabic. Everything here works at once, on an inactive object too. docs/text.md lists the tags.
class Label : public Graphic, public LayoutSource {
  COMPONENT(Label)

 public:
  /// Until the app ends, each text that a template gave a label goes through `translate`, once, when it is first
  /// needed. Texts set by code never do.
  static void SetTranslator(std::function<std::string(const std::string&)> translate);
  /// The reader's language ("tr", "ar" …), for texts set from now on. It decides on capitals, and on the direction of
  /// a paragraph that has letters of both directions.
  static void SetLanguage(std::string code, bool rightToLeft);

  Label();
  ~Label() override;

  /// What code has set, or else the template's text, translated; with its tags, and not in capitals.
  const std::string& Text() const;
  /// The same as a reader sees it, without tags.
  std::string TextWithoutTags() const;
  /// Reads tags, unless the template says `richText="false"`. Splice foreign text in with `EscapeTags`.
  void SetText(std::string text);
  /// For a text from a player or another team: it shows as it stands.
  void SetPlainText(std::string text);

  Ref<Font> GetFont() const;
  void SetFont(Ref<Font> font);
  /// With auto size, the largest size.
  float FontSize() const { return fontSize_; }
  void SetFontSize(float size);
  /// Whether the text shrinks, down to the least font size, until it fits the rectangle.
  void SetAutoSize(bool autoSize);
  void SetMinFontSize(float size);

  Alignment Align() const { return align_; }
  void SetAlign(Alignment align);
  void SetCaps(bool caps);
  /// For names that are the same in every language: their capitals are English ones.
  void SetEnglishCaps(bool englishCaps);
  void SetWrap(bool wrap);
  /// Whether two or three wrapped lines become about as long as each other.
  void SetEvenLines(bool even);
  /// Whether what doesn't fit the rectangle gives way to "…". Otherwise it sticks out.
  void SetEllipsis(bool ellipsis);

  FontMaterial GetFontMaterial() const;
  void SetFontMaterial(FontMaterial material);
  /// `width` is in units; more than a tenth of the font size isn't drawn.
  void SetOutline(float width, Color color);
  float OutlineWidth() const { return outline_; }

  /// The width of the text without wrapping, at the full font size.
  float PreferredWidth() override;
  /// Its height at the present width.
  float PreferredHeight() override;
  float PreferredHeightAt(float width);
  /// The size of the text as it is drawn: wrapped, shrunk and cut.
  Vec2 RenderedSize();
  float RenderedFontSize();

  /// Puts every character back to its own place and colour.
  void ForceMeshUpdate();
  /// One for each character shown, spaces too, in reading order. Ask anew in each frame in which you change them.
  /// Changes are drawn, and hold until `ForceMeshUpdate` or until text, style, colour or size changes.
  std::span<CharacterQuad> Characters();
  int CharacterCount();

  /// Lines, characters and carets, from the rectangle's lower left corner.
  const TextLayout& GetLayout();
  /// Moves the text within the rectangle, as an input field scrolls it.
  void SetTextOffset(Vec2 offset);

  void FieldsChanged() override;

 private:
  /// What a change spoils; each includes those before it.
  enum class Stale { Mesh, Layout, Size, Shape };

  // Layouts ask only a label that is enabled.
  void Enable() override { Layout::Invalidate(GetObject()); }
  void Disable() override { Layout::Invalidate(GetObject()); }
  void BuildMesh(GraphicMesh& mesh) override;
  void ColorChanged() override { Invalidate(Stale::Mesh); }
  void SizeChanged() override { Invalidate(Stale::Layout); }

  template <class T>
  void Change(T& field, T value, Stale stale);
  void Invalidate(Stale stale);
  void Write(std::string text, bool plain);
  bool ReadsTags() const { return richText_ && !writtenIsPlain_; }
  const ShapedText& Shaped();
  TextFormat Format(Vec2 box) const;
  LabelMesh Mesh();

  std::string text_;
  Optional<Font> font_;
  float fontSize_ = 24;
  float minFontSize_ = 12;
  bool autoSize_ = false;
  Alignment align_ = Alignment::Center;
  bool richText_ = true;
  bool caps_ = false;
  bool englishCaps_ = false;
  bool wrap_ = false;
  bool evenLines_ = true;
  bool ellipsis_ = false;
  /// Units added between letters, and between lines.
  float letterSpacing_ = 0;
  float lineSpacing_ = 0;
  bool shadow_ = false;
  bool dimmed_ = false;
  float outline_ = 0;
  Color outlineColor_ = Color::Black();
  // What code has set. Described, so that copies carry it.
  std::optional<std::string> written_;
  bool writtenIsPlain_ = false;

  Vec2 textOffset_{0};
  mutable std::optional<std::string> translated_;
  std::unique_ptr<ShapedText> shaped_;
  std::unique_ptr<TextLayout> layout_;
  std::optional<float> preferredWidth_;
  std::vector<CharacterQuad> characters_;
};

}  // namespace engine
