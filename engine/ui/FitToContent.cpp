#include "engine/ui/FitToContent.h"

namespace engine {

DESCRIBE_COMPONENT(FitToContent, LayoutController, width_, height_)

void FitToContent::SetFits(Dimension dimension, bool fits) {
  (dimension == Horizontal ? width_ : height_) = fits;
  Invalidate();
}

void FitToContent::Fit(Dimension dimension) {
  if (Fits(dimension)) Resize(GetObject(), dimension, SizeWish::Of(GetObject(), dimension).preferred);
}

}  // namespace engine
