#pragma once

#include "engine/ui/InputField.h"
#include "game/identity/older/editor/Carousel.h"

namespace vexa {

/// Edits the name: its text, its font and the outline that it is bent onto.
class FontCarousel : public Carousel {
  COMPONENT(FontCarousel)

 public:
  void Initialize() override;
  void UpdateDeformation(int index);

 private:
  void DataReceived(const std::optional<LogoDataObject>& record) override;
  void Assign() override;
  void UpdatePosition(float offset) override { _logoView->OffsetText(offset); }
  void UpdateScale(float scale) override { _logoView->ScaleText(scale); }
  void UpdatePreview();

  Needed<InputField> _inputField;
  /// Holds a button for each outline, with a child "chosenMark".
  Needed<Object> _curves;

  int _curDeformation = 0;
};

}  // namespace vexa
