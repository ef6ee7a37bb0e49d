/*
 * Turns laid-out text into textured quads. `LabelMesh::Build` runs a `Builder` over the glyphs
 * once for each coat, first shadow, then outline, then the letters, and adds inline pictures last.
 * Each quad passes through `AddQuad`, which colours it and, when the caller has edited characters,
 * carries it from the box that `LabelMesh::Characters` gives to the edited corners. Measures in em
 * become units when multiplied by the character's size.
 */
#include "engine/ui/LabelMesh.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/core/App.h"
#include "engine/draw/ByteTexture.h"
#include "engine/draw/Material.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/text/GlyphAtlas.h"

namespace engine {
namespace {

// In em.
constexpr float kSpread = float(DistanceField::kSpread) / DistanceField::kTexelsPerEm;
constexpr float kWidestOutline = 0.1f;
constexpr float kShadowDrop = 0.06f, kShadowBlur = 0.09f;
constexpr float kStrikeHeight = 0.3f, kStrikeThickness = 0.07f;
constexpr float kThinnestStrike = 1.4f;  // units; a thinner line falls between the pixels of a small screen
constexpr float kMiddleOfCapitals = 0.355f, kSpriteSize = 1.05f;

constexpr float kItalicSlant = 0.2f;
constexpr float kEdgeRoom = 0.75f;  // units around the ink, for the pixels that its edge touches
constexpr Color kShadowColor{0, 0, 0, 0.6f};

struct TextMaterial {
  Ref<Material> material = Make<Material>(Shader::Load("text"));
};

/// One coat of paint over all letters. Coats go one after the other, so that no outline covers a neighbour.
struct Coat {
  std::optional<Color> color;  ///< None: each character's own.
  float growth = 0;            ///< units
  float blur = 0, drop = 0;    ///< em
};

using Corners = std::array<Vec2, 4>;

// Clockwise from the lower left. `Between` and `AddQuad` rely on this order, also for the corners
// of a `CharacterQuad`.
Corners CornersOf(Rect box) { return {box.min, {box.min.x, box.max.y}, box.max, {box.max.x, box.min.y}}; }

/// The value at (u, v) between four at the corners.
template <class T>
T Between(const std::array<T, 4>& values, Vec2 at) {
  // Goes along the bottom edge from 0 to 3 and along the top from 1 to 2, then between the two. It
  // is unclamped because outlines and shadows reach outside the box, where `at` is below 0 or
  // above 1.
  return LerpUnclamped(LerpUnclamped(values[0], values[3], at.x), LerpUnclamped(values[1], values[2], at.x), at.y);
}

/// Baselines lie on whole units, where the feet of the letters are sharp.
Vec2 PenOf(const LabelMesh& label, const TextLayout::Character& character) {
  return {label.origin.x + character.left, std::round(label.origin.y + character.baseline)};
}

Vec2 OriginOf(const LabelMesh& label, const TextLayout::Glyph& glyph) {
  const TextLayout::Character& character = label.layout.characters[glyph.character];
  // Only the pen is rounded and the glyph keeps its offset from it, so marks move together with
  // their letter. With the label's origin at 0.3 and a baseline at 10.4 the pen goes to 11, and a
  // glyph 2 above the baseline to 13.
  return PenOf(label, character) + glyph.origin - Vec2(character.left, character.baseline);
}

Rect InkOf(const ShapedGlyph& shape) { return {{shape.left, shape.bottom}, {shape.right, shape.top}}; }

Rect SpriteBox(const LabelMesh& label, const TextLayout::Character& character, Vec2 proportions) {
  // The longer side becomes 1.05 em and the other keeps its proportion: a 2 by 1 picture at size
  // 20 is 21 by 10.5.
  const Vec2 half = proportions / std::max(proportions.x, proportions.y) * (kSpriteSize * character.size / 2);
  const Vec2 middle =
      PenOf(label, character) + Vec2((character.right - character.left) / 2, kMiddleOfCapitals * character.size);
  return {middle - half, middle + half};
}

/// A tag's colour takes the place of the label's, but fades with it. Pictures keep their own colours.
Color ColorOf(const LabelMesh& label, const TextLayout::Character& character) {
  const std::optional<Color>& tagged = label.styles[character.style].color;
  const float alpha = label.color.a * (tagged ? tagged->a : 1);
  return (character.code == RichText::kSprite ? Color::White() : tagged.value_or(label.color)).WithAlpha(alpha);
}

class Builder {
 public:
  Builder(const LabelMesh& label, GraphicMesh& mesh, std::span<const CharacterQuad> edited)
      : label_(label), mesh_(mesh), edited_(edited) {
    // `edited` must then have an entry for each character of the layout, as `AddQuad` uses one
    // index for both lists.
    if (!edited.empty()) unedited_ = label.Characters();
  }

  bool AddLetters(const Coat& coat) {
    // A glyph that the atlas lacks is skipped while the rest is still added; the result tells the
    // caller about it.
    bool complete = true;
    for (const TextLayout::Glyph& glyph : label_.layout.glyphs) {
      if (const GlyphAtlas::Slot* slot = atlas_.Find(*glyph.typeface, glyph.shape.id))
        AddGlyph(glyph, *slot, coat);
      else
        complete = false;
    }
    for (const TextLayout::Line& line : label_.layout.lines) {
      // Blanks at the end of a line get no rule, so a struck line stops at its last visible
      // character.
      int end = line.end;
      while (end > line.first && IsBlank(label_.layout.characters[end - 1].code)) --end;
      for (int i = line.first; i < end; ++i) AddStrike(i, coat);
    }
    return complete;
  }

  void AddSprite(int index) {
    const TextLayout::Character& character = label_.layout.characters[index];
    if (character.code != RichText::kSprite) return;
    const Ref<Sprite> sprite = Sprite::Load("Icons/inline/" + std::to_string(label_.styles[character.style].sprite));
    if (!sprite) return;
    const Corners corners = CornersOf(SpriteBox(label_, character, sprite->Size()));
    AddQuad(PartFor(sprite->GetTexture().Get(), nullptr), index, corners, {0, 1}, {1, 0}, {});
  }

 private:
  void AddGlyph(const TextLayout::Glyph& glyph, const GlyphAtlas::Slot& slot, const Coat& coat) {
    const TextLayout::Character& character = label_.layout.characters[glyph.character];
    const float growth = std::min(coat.growth / character.size, kWidestOutline);
    // Keeps growth + blur / 2 within 0.1 em. At size 24 an outline of 1.2 is a growth of 0.05 and
    // leaves the shadow's blur of 0.09 whole; an outline of 2.4 takes all 0.1 and leaves no blur.
    const float blur = std::min(coat.blur, 2 * (kWidestOutline - growth));
    // The cap keeps the quad within the spread of the distance field around the ink.
    const float margin = std::min(growth + blur / 2 + kEdgeRoom / character.size, kSpread);
    const Rect ink{InkOf(glyph.shape).min - margin, InkOf(glyph.shape).max + margin};

    const float slant = label_.styles[character.style].italic ? kItalicSlant : 0;
    const Vec2 origin = OriginOf(label_, glyph);
    Corners corners = CornersOf(ink);
    // The slant leans about the middle of the capitals, so italics don't drift sideways: the top
    // goes right, the baseline 0.071 em left. The drop moves the corners but not the texture
    // coordinates.
    for (Vec2& corner : corners)
      corner = origin + (corner + Vec2(slant * (corner.y - kMiddleOfCapitals), -coat.drop)) * character.size;

    // From em around the glyph's origin to a place in the sheet; y is negated because em count
    // upwards and texels downwards.
    const auto uv = [&](Vec2 em) {
      return (slot.origin + Vec2(em.x, -em.y) * float(DistanceField::kTexelsPerEm)) / float(GlyphAtlas::kSheetSize);
    };
    const Vec4 parameters = Vec4(growth, blur, 0, 0) * float(DistanceField::kTexelsPerEm);
    GraphicPart& part = PartFor(slot.sheet.Get(), material_);
    GraphicVertex* vertices = AddQuad(part, glyph.character, corners, uv(ink.min), uv(ink.max), coat.color);
    for (int i = 0; i < 4; ++i) vertices[i].parameters = parameters;
  }

  void AddStrike(int index, const Coat& coat) {
    const TextLayout::Character& character = label_.layout.characters[index];
    // Shadow and outline coats have a colour, so a rule is added just once, with the letters
    // themselves.
    if (!label_.styles[character.style].struck || coat.color) return;
    // At size 24 this is 1.68, rounded to 2; at size 12 it rounds to 1, and the least thickness of
    // 1.4 wins.
    const float thickness = std::max(std::round(kStrikeThickness * character.size), kThinnestStrike);
    const Vec2 from = PenOf(label_, character) + Vec2(0, std::round(kStrikeHeight * character.size - thickness / 2));
    const Rect rule{from, from + Vec2(character.right - character.left, thickness)};
    const Vec2 uv = atlas_.Solid().origin / float(GlyphAtlas::kSheetSize);
    AddQuad(PartFor(atlas_.Solid().sheet.Get(), material_), index, CornersOf(rule), uv, uv, {});
  }

  GraphicPart& PartFor(Texture* texture, Material* material) {
    // Only the last part is reused: adding to an earlier one would put a later coat or picture
    // beneath what came between.
    if (!mesh_.empty() && mesh_.back().texture == texture) return mesh_.back();
    GraphicPart& part = mesh_.emplace_back();
    part.texture = texture;
    part.material = material;
    part.snapsOrigin = true;
    const std::size_t quads = material ? label_.layout.glyphs.size() : 1;
    part.vertices.reserve(4 * quads);
    part.indices.reserve(6 * quads);
    return part;
  }

  /// A character can be several quads: a letter and its dots, a shadow, a rule. All follow its four edited corners.
  GraphicVertex* AddQuad(GraphicPart& part, int index, const Corners& corners, Vec2 uvBottomLeft, Vec2 uvTopRight,
                         const std::optional<Color>& coatColor) const {
    const auto paint = [&](Color own) {
      // A coat fades with its character: a shadow of alpha 0.6 under a letter of alpha 0.5 gets
      // 0.3, before the label's opacity.
      const Color color = coatColor ? coatColor->WithAlpha(coatColor->a * own.a) : own;
      return ToPixel(color.WithAlpha(color.a * label_.opacity));
    };
    GraphicVertex* vertices =
        part.AddQuad({}, {}, uvBottomLeft, uvTopRight, paint(ColorOf(label_, label_.layout.characters[index])));
    for (int i = 0; i < 4; ++i) vertices[i].position = {corners[i], 0};
    if (edited_.empty()) return vertices;

    const Vec2 min = unedited_[index].corners[0], max = unedited_[index].corners[2];
    for (int i = 0; i < 4; ++i) {
      // Where the corner lies in the unedited box, from 0 to 1 inside it: with ink from 10 to 20,
      // a corner at 8 gives -0.2. The lower bound prevents a division by zero for a box without
      // width or height.
      const Vec2 at = (corners[i] - min) / glm::max(max - min, 1e-3f);
      vertices[i].position = Between(edited_[index].corners, at);
      // Unlike positions, colours are clamped, so that the margin around the ink doesn't overshoot
      // the edited colours.
      vertices[i].color = paint(Between(edited_[index].colors, glm::clamp(at, 0.f, 1.f)));
    }
    return vertices;
  }

  const LabelMesh& label_;
  GraphicMesh& mesh_;
  std::span<const CharacterQuad> edited_;
  std::vector<CharacterQuad> unedited_;
  GlyphAtlas& atlas_ = PerApp<GlyphAtlas>();
  Material* material_ = PerApp<TextMaterial>().material.Get();
};

}  // namespace

std::vector<CharacterQuad> LabelMesh::Characters() const {
  std::vector<std::optional<Rect>> inks(layout.characters.size());
  for (const TextLayout::Glyph& glyph : layout.glyphs) {
    const float size = layout.characters[glyph.character].size;
    const Vec2 at = OriginOf(*this, glyph);
    const Rect ink{at + InkOf(glyph.shape).min * size, at + InkOf(glyph.shape).max * size};
    // The box grows to span all glyphs of a character, so that a letter and its dots move as one.
    const Rect earlier = inks[glyph.character].value_or(ink);
    inks[glyph.character] = {glm::min(earlier.min, ink.min), glm::max(earlier.max, ink.max)};
  }

  std::vector<CharacterQuad> quads(inks.size());
  for (std::size_t i = 0; i < quads.size(); ++i) {
    const TextLayout::Character& character = layout.characters[i];
    // A square whatever the picture's proportions, so the sprite needn't be loaded here;
    // `AddSprite` fits the picture inside it.
    if (character.code == RichText::kSprite) inks[i] = SpriteBox(*this, character, Vec2(1));
    const Vec2 pen = PenOf(*this, character);
    // Stands in for a character without ink, which still needs corners and counts as not visible.
    const Rect room{pen, pen + Vec2(character.right - character.left, character.size)};
    quads[i].visible = inks[i].has_value();
    std::ranges::transform(CornersOf(inks[i].value_or(room)), quads[i].corners.begin(),
                           [](Vec2 c) { return Vec3(c, 0); });
    quads[i].colors.fill(ColorOf(*this, character));
  }
  return quads;
}

bool LabelMesh::Build(GraphicMesh& mesh, std::span<const CharacterQuad> edited) const {
  Builder builder(*this, mesh, edited);
  // The shadow grows by the outline's width too, or a wide outline would hide its edge.
  if (shadow) builder.AddLetters({kShadowColor, outline, kShadowBlur, kShadowDrop});
  if (outline > 0) builder.AddLetters({outlineColor, outline});
  const bool complete = builder.AddLetters({});
  for (int i = 0; i < std::ssize(layout.characters); ++i) builder.AddSprite(i);
  return complete;
}

}  // namespace engine
