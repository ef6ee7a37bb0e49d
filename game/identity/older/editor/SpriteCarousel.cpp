/*
 * Serves four kinds of layer with one class: `_type` picks the list, the slider range and the
 * fields of the record. A choice goes to the carousel's own image and to the logo.
 */
#include "game/identity/older/editor/SpriteCarousel.h"

namespace vexa {

DESCRIBE_COMPONENT(SpriteCarousel, Carousel, _type, _image)

using enum LogoLayer;

void SpriteCarousel::Initialize() {
  Carousel::Initialize();
  if (_type == Colours) _image->GetObject().SetSize({512, 64});
  // Only shapes and illustrations have an offset in the record, so only they get a range.
  if (_type == Shapes) SetOffsetRangeFor(_logoView->ShapeHeight());
  if (_type == Illustrations) SetOffsetRangeFor(_logoView->IllustrationHeight());
}

void SpriteCarousel::DataReceived(const std::optional<LogoDataObject>& record) {
  _assetCount = _logoAssetManagement->AssetCount(_type);
  // The defaults are entry 0, no offset and scale 1.
  if (!record) return ShowChoice(0, 0, 1);
  // Bound by position, so these names must keep the order of the record's fields.
  const auto& [text, illustration, shape, gradient] = *record;
  switch (_type) {
    case Illustrations: return ShowChoice(illustration.Illustration, illustration.VerticalOffset, illustration.Scale);
    case Shapes: return ShowChoice(shape.Shape, shape.VerticalOffset, shape.Scale);
    case Patterns: return ShowChoice(shape.ShapePattern, 0, shape.PatternTiling);
    case Colours: return ShowChoice(gradient.Ramp, 0, 0);
  }
}

void SpriteCarousel::Assign() {
  _image->SetSprite(_logoAssetManagement->GetSprite(_type, _curIndex));
  _logoView->ShowEntry(_type, _curIndex);
}

}  // namespace vexa
