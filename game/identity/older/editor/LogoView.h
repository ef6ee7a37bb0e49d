#pragma once

#include "game/identity/logo/LogoViewBase.h"

namespace vexa {

/// The logo that the editor shows. It is also the editor's only memory: the record is read back from it.
class LogoView : public LogoViewBase {
  COMPONENT(LogoView)

 public:
  void Construct(Ref<LogoTextSetup> textSetup, std::shared_ptr<LogoAssetManagement> assets,
                 const LogoSettings& settings) override;
  void SetText(const std::string& txt, Ref<Font> font, int deformationIndex, int fontIndex) override;

  float TextHeight() const { return _canvasMesh->GetHeight(); }
  float IllustrationHeight() const { return _illustration->GetObject().Height(); }
  float ShapeHeight() const { return _shape->GetObject().Height(); }
  float ViewHeight() const { return GetObject().Height(); }
  /// In pixels from the screen's lower left.
  Rect GetRect() const;
  /// What its camera shows within that rectangle, on a transparent ground.
  Bitmap ReadShownPixels() const;

  LogoDataObject GatherData() const;

 private:
  int _cachedDeformationIndex = 0;
};

}  // namespace vexa
