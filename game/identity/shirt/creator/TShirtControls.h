#pragma once

#include "engine/motion/Curve.h"
#include "engine/ui/Button.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Slider.h"
#include "game/identity/TShirtDataObject.h"

namespace engine {
class Image;
}

namespace vexa {

/// The controls of a shirt editor: a slider for each of a record's fifteen values, nine of them on a panel that
/// takes the others' place, and two buttons.
class TShirtControls : public Component {
  COMPONENT(TShirtControls)

 public:
  /// Wires the sliders and puts the panel away. It works on an object that is off.
  void Construct();
  /// Values beyond a slider's range are brought into it.
  void Show(const TShirtDataObject& record);
  /// A record without its three pictures.
  TShirtDataObject Read() const;
  void ToggleAdvRollout();
  /// Shows the logo's colours along the sliders that choose among them.
  void ShowColors(const Ref<Texture>& ramp);

  /// A slider has moved.
  Event<> onChanged;
  Needed<Button> randomBtn, saveBtn;
  Needed<RawImage> logoImage;

 private:
  /// Hands `visit` each slider with its field of the record. The logo's scale comes first: it limits the height.
  void EachSlider(auto& record, const auto& visit) const;
  void LimitLogoHeight();
  void SetRolledOut(bool out);

  Needed<Slider> logoScale, logoHorizontal, logoVertical;
  Needed<Slider> detailColor, shapeColor, canvasColor;
  std::vector<Needed<Image>> colorTracks;
  Needed<Slider> detailScale, detailHorizontal, detailVertical;
  Needed<Slider> shapeAScale, shapeAHorizontal, shapeAVertical;
  Needed<Slider> shapeBScale, shapeBHorizontal, shapeBVertical;
  /// Where the logo was put, which its scale may rule out for a while.
  float chosenLogoHeight = 0;
  /// How high and how low the logo may stand, over a tenth of its scale.
  Curve maxPositionCurve, minPositionCurve;
  Needed<Button> advRolloutBtn;
  /// The advanced controls, and those whose place they take.
  Needed<Object> advRolloutPanel, panels;
};

}  // namespace vexa
