#pragma once

#include <memory>

#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "game/identity/LogoDataObject.h"
#include "game/identity/logo/CanvasMesh.h"
#include "game/identity/logo/LogoAssetManagement.h"
#include "game/identity/logo/LogoTextSetup.h"

namespace vexa {

/// Stacks a logo's layers: shape, pattern, illustration and name, all painted in greys and coloured by one ramp.
class LogoViewBase : public Component {
  COMPONENT(LogoViewBase)

 public:
  virtual void Construct(Ref<LogoTextSetup> textSetup, std::shared_ptr<LogoAssetManagement> assets,
                         const LogoSettings& settings);
  /// Throws for an outline that doesn't exist.
  virtual void SetText(const std::string& txt, Ref<Font> font, int deformationIndex, int fontIndex);

  /// Index 0 hides a layer, but is a colour like any other.
  void SetSprite(LogoLayer kind, const Ref<Sprite>& sprite, int index);
  void SetSprite(const Ref<Sprite>& sprite, int index) { SetSprite(LogoLayer::Illustrations, sprite, index); }
  /// The same with that entry of the layer's list. Throws outside the list.
  void ShowEntry(LogoLayer kind, int index);
  /// Only illustrations and shapes move.
  void OffsetSprite(LogoLayer kind, float vertical);
  void ScaleSprite(LogoLayer kind, float scale);
  void OffsetText(float vertical) { _canvasMesh->SetVerticalOffset(vertical); }
  void ScaleText(float scale) { _canvasMesh->SetScale(scale); }

  /// Sets all layers. Throws, half done, when an index lies outside its list.
  void Show(const LogoDataObject& record);
  /// Never throws for a record: none, and one that can't be shown, become "Missing logo".
  void ShowOrPlaceholder(const std::optional<LogoDataObject>& record);

  /// The ramp that colours it now.
  Ref<Texture> ShownRamp() const;
  Ref<LogoTextSetup> TextSetup() const { return _logoTextSetup; }

 protected:
  Needed<Image> _shape, _illustration;
  /// Twice as wide as the logo and repeating, so that it still covers the shape at half its scale.
  Needed<RawImage> _pattern;
  Needed<Image> _maskImage;
  Needed<CanvasMesh> _canvasMesh;

  Ref<LogoTextSetup> _logoTextSetup;
  std::shared_ptr<LogoAssetManagement> _logoAssetManagement;
  LogoSettings _logoSettings;
  int _illustrationIndex = 0, _shapeIndex = 0, _patternIndex = 0, _colourIndex = 0;

 private:
  void SetIllustration(const Ref<Sprite>& sprite, int index);
  void SetShape(const Ref<Sprite>& sprite, int index);
  void SetPattern(const Ref<Sprite>& sprite, int index);
  void SetColour(const Ref<Sprite>& sprite, int index);
};

}  // namespace vexa
