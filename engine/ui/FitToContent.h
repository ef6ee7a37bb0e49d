#pragma once

#include "engine/ui/LayoutController.h"

namespace engine {

/// Gives its object the width or height that its label, image or layout group would like. It grows from its pivot.
class FitToContent : public LayoutController {
  COMPONENT(FitToContent)

 public:
  bool Fits(Dimension dimension) const { return dimension == Horizontal ? width_ : height_; }
  void SetFits(Dimension dimension, bool fits);

 private:
  friend class LayoutQueue;

  void Fit(Dimension dimension);

  bool width_ = false;
  bool height_ = false;
};

}  // namespace engine
