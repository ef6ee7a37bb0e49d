/*
 * Turns a laid-out logo into a texture on request. `Create` makes the view and its text holder and
 * hands both to `Construct`, which gives the camera a target and turns both cameras off, so that
 * from then on they draw only when `Capture` tells them to. The camera's target also serves as the
 * sign that the view can still draw: once it is dropped, captures do nothing and there is no
 * picture.
 */
#include "game/identity/logo/LogoOffscreenView.h"

#include "engine/draw/RenderTexture.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoOffscreenView, LogoViewBase, _camera, _canvasScaler)

Ref<LogoOffscreenView> LogoOffscreenView::Create(const Template& viewTemplate, const Template& textTemplate,
                                                 Object& parent, std::shared_ptr<LogoAssetManagement> assets,
                                                 const LogoSettings& settings) {
  const Vec3 farAway(2000, 0, 0);
  const auto view = viewTemplate.Instantiate<LogoOffscreenView>(&parent, farAway, viewTemplate.Prototype().Rotation());
  const auto text = textTemplate.Instantiate<LogoTextSetup>(&parent, farAway, textTemplate.Prototype().Rotation());
  view->Construct(text, std::move(assets), settings);
  return view;
}

void LogoOffscreenView::Construct(Ref<LogoTextSetup> textSetup, std::shared_ptr<LogoAssetManagement> assets,
                                  const LogoSettings& settings) {
  // Taken first, because the next call moves `textSetup` away.
  _textCamera = textSetup->TextCamera();
  LogoViewBase::Construct(std::move(textSetup), std::move(assets), settings);
  // Scales the records' units to pixels. With the default sizes that is 512 / 600, about 0.853, so
  // an offset of 60 moves a layer by about 51 pixels.
  _canvasScaler->SetScaleFactor(static_cast<float>(settings.LogoSize()) / settings.LogoPreviewSize());
  _camera->SetTarget(Make<RenderTexture>(settings.LogoSize(), settings.LogoSize()));
  _camera->SetActive(false);
  _textCamera->SetActive(false);
}

void LogoOffscreenView::Capture() {
  if (!GetRenderTexture()) return;
  // The logo shows the name camera's picture, so drawing in the other order would put the previous
  // name on it.
  _textCamera->Render();
  _camera->Render();
}

Ref<Texture> LogoOffscreenView::TakePicture() {
  if (!GetRenderTexture()) return nullptr;
  Capture();
  return Make<Texture>(GetRenderTexture()->ReadPixels());
}

Ref<RenderTexture> LogoOffscreenView::GetRenderTexture() const { return _camera->Target(); }

void LogoOffscreenView::CleanUp() { _camera->SetTarget(nullptr); }

}  // namespace vexa
