#pragma once

#include "engine/assets/Template.h"
#include "engine/ui/Canvas.h"
#include "game/identity/logo/LogoViewBase.h"

namespace vexa {

/// A logo view that draws into a texture, and only when it is told to.
class LogoOffscreenView : public LogoViewBase {
  COMPONENT(LogoOffscreenView)

 public:
  /// A constructed view with a text holder of its own, both below `parent` and far from all that is seen.
  static Ref<LogoOffscreenView> Create(const Template& viewTemplate, const Template& textTemplate, Object& parent,
                                       std::shared_ptr<LogoAssetManagement> assets, const LogoSettings& settings);

  void Construct(Ref<LogoTextSetup> textSetup, std::shared_ptr<LogoAssetManagement> assets,
                 const LogoSettings& settings) override;
  /// Draws the name, and then the whole logo.
  void Capture();
  /// Captures, and returns a copy that the next capture leaves alone; none after `CleanUp`.
  Ref<Texture> TakePicture();
  /// None after `CleanUp`.
  Ref<RenderTexture> GetRenderTexture() const;
  void CleanUp();

 private:
  Needed<Camera> _camera;
  Needed<Canvas> _canvasScaler;
  Ref<Camera> _textCamera;
};

}  // namespace vexa
