#pragma once

#include "engine/draw/Camera.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// Holds a logo's name, flat and in greys, in front of a camera of its own. A `CanvasMesh` bends that camera's picture.
class LogoTextSetup : public Component {
  COMPONENT(LogoTextSetup)

 public:
  void SetText(Ref<Font> font, const std::string& txt, int index);
  void SetTextOnly(const std::string& txt);
  const std::string& GetText() const { return _text->Text(); }
  int GetFontIndex() const { return fontIndex; }

  /// It draws in every frame, unless its object is turned off.
  Ref<Camera> TextCamera() const { return RT_Cam; }
  Ref<Texture> TextImage() const;

 private:
  void Wake() override;
  void FitName();

  Needed<Label> _text;
  Needed<Camera> RT_Cam;
  /// Lies behind the name, and is as large as that plus `plateMargin`.
  Needed<Object> plate;
  Vec2 plateMargin{0};
  /// The picture's size, and how much of it the name may take.
  Vec2 imageSize{0}, room{0};
  /// A long name gets this much narrower before it also gets lower.
  float narrowest = 1;

  int fontIndex = 0;
};

}  // namespace vexa
