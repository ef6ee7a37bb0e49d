/*
 * Turns a logo record into a stack of coloured layers. `Show` goes through the layers one by one,
 * looks up each index in the shared assets and then sets offset and scale; the name goes to the
 * text holder, whose picture the canvas mesh takes in. `Construct` has to come first, since it
 * supplies the assets and the text holder. The shape, illustration and pattern share one material,
 * so a ramp set there reaches all three, while the mesh is given the ramp separately.
 */
#include "game/identity/logo/LogoViewBase.h"

#include "engine/draw/Material.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoViewBase, Component, _shape, _illustration, _pattern, _maskImage, _canvasMesh)

using enum LogoLayer;

namespace {

constexpr float kSmallestPatternScale = 0.5f;

LogoDataObject Placeholder() {
  return {.TextData = {.TeamName = "Missing logo", .Scale = 1},
          .IllustrationData = {.Scale = 1, .VerticalOffset = 1},
          .ShapeData = {.Scale = 1, .VerticalOffset = 1}};
}

}  // namespace

void LogoViewBase::Construct(Ref<LogoTextSetup> textSetup, std::shared_ptr<LogoAssetManagement> assets,
                             const LogoSettings& settings) {
  _logoTextSetup = std::move(textSetup);
  _logoAssetManagement = std::move(assets);
  _logoSettings = settings;
  // Reads the text camera's target, so the text holder's `Wake` must have run by now.
  _canvasMesh->SetTextImage(_logoTextSetup->TextImage());

  // Several views draw in one frame, each with another ramp.
  const Ref<Material> ramped = _shape->OwnMaterial();
  // Without the shared material, `SetColour` would reach the shape alone.
  _illustration->SetMaterial(ramped);
  _pattern->SetMaterial(ramped);
}

void LogoViewBase::SetText(const std::string& txt, Ref<Font> font, int deformationIndex, int fontIndex) {
  _logoTextSetup->SetText(std::move(font), txt, fontIndex);
  _canvasMesh->ChangeMesh(deformationIndex);
}

void LogoViewBase::SetSprite(LogoLayer kind, const Ref<Sprite>& sprite, int index) {
  switch (kind) {
    case Illustrations: return SetIllustration(sprite, index);
    case Shapes: return SetShape(sprite, index);
    case Patterns: return SetPattern(sprite, index);
    case Colours: return SetColour(sprite, index);
  }
}

void LogoViewBase::ShowEntry(LogoLayer kind, int index) {
  SetSprite(kind, _logoAssetManagement->GetSprite(kind, index), index);
}

void LogoViewBase::SetIllustration(const Ref<Sprite>& sprite, int index) {
  _illustrationIndex = index;
  // For index 0 the sprite isn't looked at, and the image keeps its old one while it is off.
  _illustration->SetActive(index != 0);
  if (index != 0) _illustration->SetSprite(sprite);
}

void LogoViewBase::SetShape(const Ref<Sprite>& sprite, int index) {
  _shapeIndex = index;
  _shape->SetActive(index != 0);
  if (index == 0) return;
  _shape->SetSprite(sprite);
  // The mask is found by the name of the shape's sprite, so renaming that sprite changes which
  // mask is asked for. It cuts the pattern to the new shape, and so has to change along with it.
  _maskImage->SetSprite(_logoAssetManagement->GetMask(sprite->Name()));
}

void LogoViewBase::SetPattern(const Ref<Sprite>& sprite, int index) {
  _patternIndex = index;
  // The pattern goes off with its mask, which would be drawn for nothing.
  _maskImage->SetActive(index != 0);
  if (index == 0) return;
  // The wrap mode belongs to the texture, so each pattern that comes in needs it set.
  sprite->GetTexture()->SetWrap(Wrap::Repeat);
  _pattern->SetTexture(sprite->GetTexture());
}

void LogoViewBase::SetColour(const Ref<Sprite>& sprite, int index) {
  _colourIndex = index;
  // There is no test for index 0 here, so `sprite` has to exist for every index.
  _shape->OwnMaterial()->SetTexture("_GradientMap", sprite->GetTexture());
  _canvasMesh->SetTexture(sprite->GetTexture());
}

// Asks the material and not the record, so after a fall back to the placeholder this is the
// placeholder's ramp.
Ref<Texture> LogoViewBase::ShownRamp() const { return _shape->SharedMaterial()->GetTexture("_GradientMap"); }

void LogoViewBase::OffsetSprite(LogoLayer kind, float vertical) {
  if (kind == Illustrations) _illustration->GetObject().SetAnchoredPosition({0, vertical});
  if (kind == Shapes) _shape->GetObject().SetAnchoredPosition({0, vertical});
}

void LogoViewBase::ScaleSprite(LogoLayer kind, float scale) {
  if (kind == Illustrations) _illustration->GetObject().SetLocalScale(scale);
  if (kind == Shapes) _shape->GetObject().SetLocalScale(scale);
  // Below this the pattern would no longer cover the shape. A tiling of 0.2 is therefore shown as
  // 0.5, while 1.5 stays as it is.
  if (kind == Patterns) _pattern->GetObject().SetLocalScale(std::max(kSmallestPatternScale, scale));
}

void LogoViewBase::Show(const LogoDataObject& record) {
  // These names bind by position, so they have to follow the order of the members in
  // `LogoDataObject`.
  const auto& [text, illustration, shape, gradient] = record;
  ShowEntry(Illustrations, illustration.Illustration);
  OffsetSprite(Illustrations, illustration.VerticalOffset);
  ScaleSprite(Illustrations, illustration.Scale);

  ShowEntry(Shapes, shape.Shape);
  OffsetSprite(Shapes, shape.VerticalOffset);
  ScaleSprite(Shapes, shape.Scale);

  ShowEntry(Patterns, shape.ShapePattern);
  ScaleSprite(Patterns, shape.PatternTiling);

  ShowEntry(Colours, gradient.Ramp);

  SetText(text.TeamName, _logoAssetManagement->GetFont(text.Font), text.DeformationIndex, text.Font);
  OffsetText(text.VerticalOffset);
  ScaleText(text.Scale);
}

void LogoViewBase::ShowOrPlaceholder(const std::optional<LogoDataObject>& record) {
  try {
    Show(record.value_or(Placeholder()));
  } catch (const std::exception&) {
    // Sets every layer again, so nothing remains of a record that failed halfway. The
    // placeholder's own indices have to exist in the lists, since a throw from here isn't caught.
    Show(Placeholder());
  }
}

}  // namespace vexa
