/*
 * Shows the logo at preview size and reads it back in two forms: a picture cropped from the
 * camera's image, and a record gathered from the objects and indexes that make up the logo. Since
 * the record comes from what is shown, a change to the view is a change to what gets saved.
 */
#include "game/identity/older/editor/LogoView.h"

#include "engine/ui/Canvas.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoView, LogoViewBase)

void LogoView::Construct(Ref<LogoTextSetup> textSetup, std::shared_ptr<LogoAssetManagement> assets,
                         const LogoSettings& settings) {
  LogoViewBase::Construct(std::move(textSetup), std::move(assets), settings);
  GetObject().SetSize(Vec2(static_cast<float>(settings.LogoPreviewSize())));
}

void LogoView::SetText(const std::string& txt, Ref<Font> font, int deformationIndex, int fontIndex) {
  LogoViewBase::SetText(txt, std::move(font), deformationIndex, fontIndex);
  // Kept for `GatherData`, which takes its other values from the parts of the base class.
  _cachedDeformationIndex = deformationIndex;
}

Rect LogoView::GetRect() const {
  const Object& view = GetObject();
  const auto onScreen = [&](Vec2 corner) {
    return Canvas::Of(view)->WorldToScreen(view.PointToWorld(Vec3(corner, 0)));
  };
  return {onScreen(view.LocalRect().min), onScreen(view.LocalRect().max)};
}

Bitmap LogoView::ReadShownPixels() const {
  const Ref<Camera> camera = Canvas::Of(GetObject())->GetCamera();
  const auto [width, height] = camera->TargetSize();
  // Cut to the camera's target, so that a view partly off the screen doesn't ask for pixels
  // outside the capture.
  const Rect shown = GetRect().Intersection({Vec2(0), Vec2(width, height)});
  const glm::ivec2 from(glm::round(shown.min)), to(glm::round(shown.max));
  // The text has a camera of its own, which must render first for the capture to hold the current
  // text.
  _logoTextSetup->TextCamera()->Render();
  // The rectangle counts from the bottom, the crop from the top: with a height of 1080 and an
  // upper edge at 800, it starts at row 280.
  return camera->Capture(width, height).Cropped(from.x, height - to.y, to.x - from.x, to.y - from.y);
}

// A hidden part is recorded as entry 0, whatever its index. Hidden parents count as well, so with
// the view itself off, illustration, shape and pattern would all come out as 0. Sizes are read
// from the x scale alone.
LogoDataObject LogoView::GatherData() const {
  const Object &illustration = _illustration->GetObject(), &shape = _shape->GetObject();
  const Object& pattern = _pattern->GetObject();
  return {.TextData = {.TeamName = _logoTextSetup->GetText(),
                       .Font = _logoTextSetup->GetFontIndex(),
                       .Scale = _canvasMesh->Scale(),
                       .VerticalOffset = _canvasMesh->VerticalOffset(),
                       .DeformationIndex = _cachedDeformationIndex},
          .IllustrationData = {.Illustration = illustration.IsActiveInTree() ? _illustrationIndex : 0,
                               .Scale = illustration.LocalScale().x,
                               .VerticalOffset = illustration.AnchoredPosition().y},
          .ShapeData = {.Shape = shape.IsActiveInTree() ? _shapeIndex : 0,
                        .Scale = shape.LocalScale().x,
                        .VerticalOffset = shape.AnchoredPosition().y,
                        .ShapePattern = pattern.IsActiveInTree() ? _patternIndex : 0,
                        .PatternTiling = pattern.LocalScale().x},
          .GradientData = {.Ramp = _colourIndex, .RampName = ShownRamp()->Name()}};
}

}  // namespace vexa
