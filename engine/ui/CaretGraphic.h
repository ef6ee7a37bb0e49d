#pragma once

#include <vector>

#include "engine/ui/Graphic.h"

namespace engine {

/// An input field's caret or selection: plain boxes in the graphic's colour.
class CaretGraphic : public Graphic {
  COMPONENT(CaretGraphic)

 public:
  CaretGraphic() { SetTakesInput(false); }

  /// From the lower left corner of the object's rectangle.
  void SetBoxes(std::vector<Rect> boxes);

 private:
  void BuildMesh(GraphicMesh& mesh) override;

  std::vector<Rect> boxes_;
};

}  // namespace engine
